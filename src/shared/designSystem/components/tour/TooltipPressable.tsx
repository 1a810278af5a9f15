/*
 * Joins a pressable to the tour by spreading what `useTooltipStep` returns for its four options
 * onto the Pressable.
 */
import { Pressable, type PressableProps } from '../pressable/Pressable';
import { type TooltipStepOptions, useTooltipStep } from './useTooltipStep';

type TooltipPressableProps = PressableProps & Omit<TooltipStepOptions, 'cta'>;

/** A touch target that the screen's tour explains. */
export function TooltipPressable({ name, order, text, active, ...props }: TooltipPressableProps) {
  // The caller's props come last and win over those of the same name from the tour.
  return <Pressable {...useTooltipStep({ name, order, text, active })} {...props} />;
}
