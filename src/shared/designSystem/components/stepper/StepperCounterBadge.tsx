/*
 * Draws the badge of one step and, unless it is the last, the connector after it. The state picks
 * the colours and whether a number or a check mark is shown; the caller's styles decide whether
 * the connector runs down or sideways.
 */
import Check from 'lucide-react-native/icons/check';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import type { ThemeColorName } from '../../core/theme/designSystemColor';
import { Icon } from '../icon/Icon';
import { Text } from '../text/Text';

export type StepperBadgeProps = {
  isDone?: boolean;
  isFuture: boolean;
  isLast: boolean;
  /** Of the column, or the row, of the badge and its connector. */
  style?: StyleProp<ViewStyle>;
  /** Of the connector. */
  styleLine?: StyleProp<ViewStyle>;
};

/**
 * The line grows along its parent's direction and is at least 1 thick in both, so it is visible in
 * a column and in a row.
 */
const styles = Styles.create({
  column: { alignItems: 'center' },
  badge: {
    alignItems: 'center',
    borderRadius: 14,
    borderWidth: 1,
    height: 28,
    justifyContent: 'center',
    width: 32,
  },
  line: { alignSelf: 'center', flexGrow: 1, minHeight: 1, minWidth: 1 },
});

/**
 * Gives fill and border, in this order. Done wins over future; a step that is neither is the
 * current one and gets a green border without a fill.
 */
function look(isDone: boolean | undefined, isFuture: boolean): [ThemeColorName?, ThemeColorName?] {
  if (isDone) return ['accentGreen', 'accentGreen'];
  return isFuture ? ['bgLayer3', 'bgLayer3'] : [undefined, 'accentGreen'];
}

/** The number of a step, or a check mark, and the line that leads on to the next one. */
export function StepperCounterBadge({
  index,
  isDone,
  isFuture,
  isLast,
  style,
  styleLine,
}: StepperBadgeProps & { index: number }) {
  const { color } = useTheme();
  const [fill, border] = look(isDone, isFuture);
  // A name that is undefined stays undefined here, so no colour is looked up for it.
  const colors = {
    backgroundColor: fill && color[fill],
    borderColor: border && color[border],
  };
  return (
    <View style={[styles.column, style]}>
      <View style={[styles.badge, colors]}>
        {isDone ? (
          <Icon color="accentWhite" Icon={Check} size={16} />
        ) : (
          <Text variant="h4">{index + 1}</Text>
        )}
      </View>
      {!isLast && (
        <View
          style={[
            styles.line,
            { backgroundColor: isDone ? color.accentGreen : color.border },
            styleLine,
          ]}
        />
      )}
    </View>
  );
}
