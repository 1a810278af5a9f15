/*
 * Chooses the look of a product roadmap's marker: an outline for done and future steps, and for
 * the current one a faint fill with a dot in it. RoadmapBadge does the drawing.
 */
import type { ViewStyle } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { colorWithOpacity } from '../../core/theme/color';
import type { Theme } from '../../core/theme/theme';
import type { StepperBadgeProps } from '../stepper/StepperCounterBadge';
import { RoadmapBadge } from './RoadmapBadge';

/**
 * Done is asked first for the border's colour, so a step that is both done and future looks done.
 */
function markerStyle(isDone: boolean, isFuture: boolean, { color }: Theme): ViewStyle {
  if (isDone || isFuture) {
    return { borderColor: isDone ? color.accentLime : color.border, borderWidth: 2 };
  }
  return { backgroundColor: colorWithOpacity(color.accentLime, 0.32) };
}

export function RoadmapProductBadge({ isDone = false, isFuture, ...props }: StepperBadgeProps) {
  const theme = useTheme();
  return (
    <RoadmapBadge
      {...props}
      dotColor={isDone || isFuture ? undefined : theme.color.accentLime}
      isDone={isDone}
      styleMarker={markerStyle(isDone, isFuture, theme)}
    />
  );
}
