import { createContext, use, useEffect } from 'react';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';

/** Keeps what the header's report button does for the list in view. */
export const HistoryReportContext = createContext<{ current?: () => void } | null>(null);

/** Hands the header the way to the list's report while the list is in view. */
export function useHistoryReport(report: (() => void) | undefined): void {
  const held = use(HistoryReportContext);
  const isLazy = useIsLazy();
  useEffect(() => {
    if (!held || isLazy) return;
    held.current = report;
    return () => {
      if (held.current === report) held.current = undefined;
    };
  }, [held, isLazy, report]);
}
