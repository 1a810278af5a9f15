/*
 * Draws one step's marker with an optional dot in it, and below it the line to the next step,
 * which the last step lacks. Callers decide how the marker looks; only the line's colour follows
 * from `isDone` here, and `styleLine` may override it. The line grows to fill the column's
 * remaining height, so it reaches as far down as the column is stretched.
 */
import { View, type ViewStyle } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { Styles } from '../../core/style/Styles';
import type { StepperBadgeProps } from '../stepper/StepperCounterBadge';

const styles = Styles.create({
  column: { alignItems: 'center' },
  marker: {
    alignItems: 'center',
    borderRadius: 6,
    height: 12,
    justifyContent: 'center',
    marginVertical: 4,
    width: 12,
  },
  dot: { borderRadius: 3, height: 6, width: 6 },
  line: { alignSelf: 'center', flexGrow: 1 },
});

/** A marker of a roadmap and the line that leads on to the next one. */
export function RoadmapBadge({
  isDone,
  isLast,
  style,
  styleLine,
  styleMarker,
  dotColor,
}: Omit<StepperBadgeProps, 'isFuture'> & { styleMarker: ViewStyle; dotColor?: string }) {
  const { color } = useTheme();
  return (
    <View style={[styles.column, style]}>
      <View style={[styles.marker, styleMarker]}>
        {dotColor && <View style={[styles.dot, { backgroundColor: dotColor }]} />}
      </View>
      {!isLast && (
        <View
          style={[
            styles.line,
            { backgroundColor: isDone ? color.accentLime : color.border },
            styleLine,
          ]}
        />
      )}
    </View>
  );
}
