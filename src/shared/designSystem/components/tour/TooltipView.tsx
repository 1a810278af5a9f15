/*
 * Takes the tour's options off the properties and turns them into the ref that registers the view
 * as a step.
 */
import { View, type ViewProps } from 'react-native';
import { type TooltipStepOptions, useTooltipStep } from './useTooltipStep';

type TooltipViewProps = ViewProps & TooltipStepOptions;

/** A view that the screen's tour explains. */
export function TooltipView({ name, order, text, cta, active, ...props }: TooltipViewProps) {
  return <View {...useTooltipStep({ name, order, text, cta, active })} {...props} />;
}
