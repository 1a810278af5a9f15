/*
 * Holds the chosen filters of a trade list and turns them into its chips, its query and its
 * report. `chosen` is the only state, and a market given from outside lies beneath it. One
 * function draws the chips for both the list and the report, each with its own values and its own
 * way to take a change. Both then pass through `filtersIntoSearch`, so the same choice means the
 * same search in either place.
 */
import { type ComponentType, type ReactElement, useState } from 'react';
import type { HistoryOrderType } from '#/features/trade/core/order/tradeOrderEnums';
import type { Side } from '#/features/trade/core/Side';
import type { Page } from '#/shared/api/core/query/page';
import type { QueryConfigInfinite } from '#/shared/api/core/query/queryConfig';
import { t } from '#/shared/localization/t';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { historyReportPresent } from '../components/HistoryReportModal';
import { HistoryFilterTimePeriod } from '../components/historyFilters';
import type { HistoryListProps } from '../core/historyListProps';
import { HistoryReportTimePeriod, historyTradeDateIntoFilters } from '../core/historyPeriod';
import type { HistoryOrderStatus } from './core/historyTradingEnums';

type Filters = {
  date?: DateRange;
  timePeriod: HistoryReportTimePeriod;
  market?: string;
  side?: Side;
  status?: HistoryOrderStatus;
  type?: HistoryOrderType;
};

/**
 * Each handler may be called without a value, which clears that filter.
 */
export type HistoryTradeFilterProps = Filters & {
  onDateSelect: (date?: DateRange) => void;
  onMarketSelect: (market?: string) => void;
  onSideSelect: (side?: Side) => void;
  onStatusSelect: (status?: HistoryOrderStatus) => void;
  onTypeSelect: (type?: HistoryOrderType) => void;
};

/**
 * The date and the period don't go into the search as they are; what is made from the two of them
 * takes their place.
 */
function filtersIntoSearch({ date, timePeriod, ...filters }: Filters) {
  return { ...filters, ...historyTradeDateIntoFilters(date, timePeriod) };
}

type HistoryTradeListProps<Row> = HistoryListProps & {
  /** The chips, besides the one that turns to the archive. */
  Chips: ComponentType<HistoryTradeFilterProps>;
  /**
   * Also a part of the key of the report's title, so a new kind needs a translation too.
   */
  exportType: 'orders' | 'collateralOrders' | 'collateralPositions' | 'funding';
  query: (
    search: ReturnType<typeof filtersIntoSearch> & { value?: string },
  ) => QueryConfigInfinite<Page<Row>>;
  renderItem: (row: Row) => ReactElement;
};

/** A list of trades, of which the old ones lie in an archive. */
export function HistoryTradeList<Row>(props: HistoryTradeListProps<Row>) {
  const { Chips, exportType, filterMarket, query, renderItem, search } = props;
  const [chosen, setChosen] = useState<Filters>({ timePeriod: HistoryReportTimePeriod.Recent });
  // The order of the spread matters. The given market holds until one is chosen, and clearing the
  // chip stores `market: undefined`, which still overrides it, so the list then shows all markets.
  const filters = { market: filterMarket, ...chosen };

  // Turning to another period also drops the date, as a range picked for the one needn't fit the
  // other. It is passed as an explicit undefined because the change is merged into the old values,
  // where a missing key would leave the date in place.
  const chips = (values: Filters, onChange: (change: Partial<Filters>) => void) => (
    <>
      <HistoryFilterTimePeriod
        onTimePeriodSelect={(timePeriod) => onChange({ date: undefined, timePeriod })}
        timePeriod={values.timePeriod}
      />
      <Chips
        {...values}
        onDateSelect={(date) => onChange({ date })}
        onMarketSelect={(market) => onChange({ market })}
        onSideSelect={(side) => onChange({ side })}
        onStatusSelect={(status) => onChange({ status })}
        onTypeSelect={(type) => onChange({ type })}
      />
    </>
  );
  const report = () =>
    historyReportPresent({
      chips,
      filters,
      // `values` are those of the report, which may have moved away from the list's filters. The
      // period is added again because `filtersIntoSearch` takes it out.
      request: (values) => ({
        ...filtersIntoSearch(values),
        exportType,
        timePeriod: values.timePeriod,
      }),
      title: t(`history.report.${exportType}.title`),
    });
  // Changes are merged into the latest state, so two in a row don't undo each other. An empty
  // search goes out as undefined.
  return (
    <HistoryListFrame
      filters={chips(filters, (change) => setChosen((current) => ({ ...current, ...change })))}
      query={query({ ...filtersIntoSearch(filters), value: search || undefined })}
      renderItem={renderItem}
      report={report}
    />
  );
}
