/*
 * Lays out children in a row, centred across it, with a medium gap unless told otherwise.
 */
import { View, type ViewProps } from 'react-native';
import { SPACE, Styles } from '#/shared/designSystem';

type LineProps = ViewProps & { gap?: number; isSpread?: boolean };

/** Things side by side, level with each other. */
export function Line({ gap = SPACE.m, isSpread, style, ...props }: LineProps) {
  // The caller's style comes last, so it can override the gap and the alignment.
  return <View {...props} style={[styles.line, { gap }, isSpread && styles.spread, style]} />;
}

const styles = Styles.create({
  line: { alignItems: 'center', flexDirection: 'row' },
  spread: { justifyContent: 'space-between' },
});
