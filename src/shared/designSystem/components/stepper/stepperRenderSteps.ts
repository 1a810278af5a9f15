import type { ReactNode } from 'react';

export type StepperStep = { title?: string; text?: string; isDone?: boolean };

export type StepperStepRendered<Step> = Step & { isFuture: boolean };

/**
 * Draws steps with their states. The first step that isn't done is the current one; those after it
 * are still to come, whatever they say themselves.
 */
export function stepperRenderSteps<Step extends { isDone?: boolean }, Drawn = ReactNode>(
  steps: readonly Step[],
  render: (step: StepperStepRendered<Step>, index: number) => Drawn,
): Drawn[] {
  let isFuture = false;
  return steps.map((step, index) => {
    const rendered = { ...step, isDone: isFuture ? false : step.isDone, isFuture };
    const drawn = render(rendered, index);
    isFuture ||= rendered.isDone === false;
    return drawn;
  });
}
