import { createContext, use } from 'react';
import type { TooltipEvents } from './tooltipEventsMake';
import type { TooltipStep } from './tooltipTypes';

export type TooltipContextValue = {
  registerStep: (step: TooltipStep) => void;
  unregisterStep: (name: string) => void;
  events: TooltipEvents;
  start: (stepName?: string) => Promise<void>;
  stop: () => void;
  totalStepsNumber: number;
  /** True while the tour is shown. */
  visible: boolean;
};

/** The tour of the enclosing screen. Public, so that parts drawn elsewhere can join it. */
export const TooltipContext = createContext<TooltipContextValue | null>(null);

/** Nothing outside a tour: a step there is a plain view. */
export function useTooltipContext(): TooltipContextValue | null {
  return use(TooltipContext);
}
