/*
 * Hands StepperList a function that makes a numbered badge from the state of each step; all other
 * props go on to the list.
 */
import type { ViewProps } from 'react-native';
import { StepperCounterBadge } from './StepperCounterBadge';
import { StepperContent, StepperList } from './StepperList';
import type { StepperStep } from './stepperRenderSteps';

type StepperCounterProps = ViewProps & { steps: readonly StepperStep[] };

/**
 * The same component as StepperContent, so a change there shows here, too.
 */
export const StepperCounterContent = StepperContent;

const connector = { marginVertical: 8 };

/** Numbered steps that turn into check marks once they are done. */
export function StepperCounter(props: StepperCounterProps) {
  return (
    <StepperList
      {...props}
      badge={(state) => <StepperCounterBadge {...state} styleLine={connector} />}
    />
  );
}
