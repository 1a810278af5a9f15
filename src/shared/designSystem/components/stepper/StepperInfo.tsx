/*
 * Shows steps with a dot each and a dashed line between the dots. Only the place of a step matters
 * to its badge: whether it is done is not passed on. One colour, when given, goes to dots and
 * lines alike.
 */
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { StepperContent, StepperList } from './StepperList';
import type { StepperStep } from './stepperRenderSteps';

type StepperInfoProps = ViewProps & {
  steps: readonly StepperStep[];
  /** Of all dots and lines. */
  color?: Color;
};

const DASH = 4;
const DASH_GAP = 2;

/**
 * The shift lowers the dot and its line towards the title's middle without changing the layout
 * around them.
 */
const styles = Styles.create({
  column: { alignItems: 'center', transform: [{ translateY: 8 }] },
  dot: { borderRadius: 3, height: 6, width: 6 },
  line: { alignSelf: 'center', flexGrow: 1, marginVertical: 4, minHeight: 1, width: 1 },
});

export function StepperInfoLine({ color }: { color?: Color }) {
  const dash = colorResolve(color ?? 'border', useTheme());
  // Each 6 px of the line are 4 px of colour and then 2 px of nothing, repeated down its whole
  // height.
  const dashes = `repeating-linear-gradient(to bottom, ${dash} 0 ${DASH}px, transparent ${DASH}px ${DASH + DASH_GAP}px)`;
  return <View style={[styles.line, { backgroundImage: dashes } as ViewStyle]} />;
}

export function StepperInfoBadge({
  color,
  isLast,
  style,
}: {
  color?: Color;
  isLast: boolean;
  style?: StyleProp<ViewStyle>;
}) {
  // Without a colour the dot takes iconPrimary, while the line falls back to border on its own.
  const backgroundColor = colorResolve(color ?? 'iconPrimary', useTheme());
  return (
    <View style={[styles.column, style]}>
      <View style={[styles.dot, { backgroundColor }]} />
      {!isLast && <StepperInfoLine color={color} />}
    </View>
  );
}

export const StepperInfoContent = StepperContent;

/** Instructions one after another. */
export function StepperInfo({ color, ...props }: StepperInfoProps) {
  return (
    <StepperList
      {...props}
      badge={({ isLast }) => <StepperInfoBadge color={color} isLast={isLast} />}
    />
  );
}
