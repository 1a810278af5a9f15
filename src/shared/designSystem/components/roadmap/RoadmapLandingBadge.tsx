/*
 * Chooses the look of a landing roadmap's marker from the state of its step: filled for the
 * current one, outlined for a done one, a dot for a future one. RoadmapBadge does the drawing.
 */
import { useTheme } from '../../core/style/StyleScope';
import { COLOR_TRANSPARENT } from '../../core/theme/color';
import type { StepperBadgeProps } from '../stepper/StepperCounterBadge';
import { RoadmapBadge } from './RoadmapBadge';

/** Markers and connectors stand on the middle of the date beside them. */
const down = { transform: [{ translateY: 4 }] };

export function RoadmapLandingBadge({
  isDone = false,
  isFuture,
  styleLine,
  ...props
}: StepperBadgeProps) {
  const { color } = useTheme();
  // Done wins over future, so a step marked as both gets the outline and no dot.
  const isCurrent = !isDone && !isFuture;
  return (
    <RoadmapBadge
      {...props}
      dotColor={!isDone && isFuture ? color.border : undefined}
      isDone={isDone}
      styleLine={[down, styleLine]}
      styleMarker={{
        ...down,
        backgroundColor: isCurrent ? color.accentLime : undefined,
        borderColor: isDone ? color.accentLime : COLOR_TRANSPARENT,
        borderWidth: 2,
      }}
    />
  );
}
