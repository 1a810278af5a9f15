/*
 * Holds the filters of a history list and feeds them to three places: the chips, the query and the
 * report. A chip's change is merged into the state, which gives the query a new config. The report
 * starts from the filters in use when it is opened.
 */
import { type ComponentProps, type ReactNode, useState } from 'react';
import type { Page } from '#/shared/api/core/query/page';
import type { QueryConfigInfinite } from '#/shared/api/core/query/queryConfig';
import type { DateRange } from '#/shared/time/dateRange';
import type { HistoryExportRequest } from '../core/api/historyExports';
import { HistoryListFrame } from './HistoryListFrame';
import { historyReportPresent } from './HistoryReportModal';

type FrameProps<Row, PageParam> = ComponentProps<typeof HistoryListFrame<Row, PageParam>>;

type HistoryFilteredListProps<Row, PageParam, Filters> = Omit<
  FrameProps<Row, PageParam>,
  'filters' | 'query' | 'report'
> & {
  /** Also stand in the report, bound to its copy of the filters. */
  chips: (filters: Filters, onChange: (change: Partial<Filters>) => void) => ReactNode;
  /**
   * Read on the first render only; a later change of this prop doesn't reset the filters.
   */
  filtersAtFirst: Filters;
  query: (filters: Filters) => QueryConfigInfinite<Page<Row>, PageParam>;
  report: { request: (filters: Filters) => HistoryExportRequest; title: string };
};

/** A list that its chips narrow, and that can be had as a report. */
export function HistoryFilteredList<Row, Filters extends { date?: DateRange }, PageParam = number>({
  chips,
  filtersAtFirst,
  query,
  report,
  ...frame
}: HistoryFilteredListProps<Row, PageParam, Filters>) {
  const [filters, setFilters] = useState(filtersAtFirst);
  // Merging into `current` keeps two quick changes from undoing each other. To clear a filter, a
  // chip must name it: `{ date: undefined }` removes the date, while `{}` changes nothing.
  return (
    <HistoryListFrame
      {...frame}
      filters={chips(filters, (change) => setFilters((current) => ({ ...current, ...change })))}
      query={query(filters)}
      report={() => historyReportPresent({ ...report, chips, filters })}
    />
  );
}
