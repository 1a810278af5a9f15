import { createContext, use } from 'react';
import type { DateRange } from '#/shared/time/dateRange';
import {
  type LiteCaptureHistoryFilter,
  LiteHistoryTab,
  liteCaptureHistoryFilterSelect,
} from '../utils/liteHistoryCapture';

/** Where filters stand: above a list of the pro history, or in one of these. */
export const HistoryFilterContext = createContext<'lite' | 'report' | null>(null);

type Mapping<Value> = (value: NonNullable<Value>) => string | DateRange;

/**
 * Gives a wrapper for a list's setters, so that each choice is reported before the list takes it.
 * What is chosen inside a report isn't reported.
 */
export function useHistoryFilterCapture(tab: LiteHistoryTab = LiteHistoryTab.Deals) {
  const context = use(HistoryFilterContext);
  return <Value>(
    filter: LiteCaptureHistoryFilter,
    select: (value?: Value) => void,
    mapping?: Mapping<Value>,
  ) =>
    (value?: Value) => {
      if (context !== 'report') {
        const isGiven = value !== undefined && value !== null;
        const captured = isGiven && mapping ? mapping(value) : value;
        liteCaptureHistoryFilterSelect({ filter, tab, value: captured as string | DateRange });
      }
      select(value);
    };
}
