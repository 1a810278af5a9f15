import { useCallback, useRef } from 'react';
import type { View } from 'react-native';
import { useTooltipContext } from './TooltipContext';
import type { TooltipRect, TooltipStep } from './tooltipTypes';

export type TooltipStepOptions = Pick<TooltipStep, 'name' | 'order' | 'text' | 'cta'> & {
  /** Whether the view takes part in the tour. */
  active?: boolean;
};

/** Steps with this order take no part in any tour. */
const ORDER_NONE = -1;

function viewMeasure(view: View | null): Promise<TooltipRect | undefined> {
  return new Promise((resolve) => {
    if (view) view.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }));
    else resolve(undefined);
  });
}

/** The properties that make a view a step of the screen's tour. */
export function useTooltipStep({ name, order, text, cta, active = true }: TooltipStepOptions) {
  const tour = useTooltipContext();
  const registerStep = tour?.registerStep;
  const unregisterStep = tour?.unregisterStep;
  const wrapperRef = useRef<View>(null);

  // A new callback registers the step anew, so it has to change with the step alone.
  const ref = useCallback(
    (view: View | null) => {
      if (view && active && order !== ORDER_NONE && registerStep) {
        wrapperRef.current = view;
        const measure = () => viewMeasure(wrapperRef.current);
        registerStep({ cta, measure, name, order, text, wrapperRef });
      } else if (wrapperRef.current) {
        wrapperRef.current = null;
        unregisterStep?.(name);
      }
    },
    [active, cta, name, order, text, registerStep, unregisterStep],
  );

  return { ref, collapsable: false } as const;
}
