import { createContext, use, useEffect } from 'react';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';

type Report = (() => void) | undefined;

/** Keeps what the header's report button does for the list in view. */
export function historyReportMake() {
  let current: Report;
  return {
    /** Returns the way to take it back. */
    hold: (report: Report) => {
      current = report;
      return () => {
        if (current === report) current = undefined;
      };
    },
    open: () => current?.(),
  };
}

export const HistoryReportContext = createContext<ReturnType<typeof historyReportMake> | null>(
  null,
);

/** Hands the header the way to the list's report while the list is in view. */
export function useHistoryReport(report: Report): void {
  const header = use(HistoryReportContext);
  const isLazy = useIsLazy();
  useEffect(() => (isLazy ? undefined : header?.hold(report)), [header, isLazy, report]);
}
