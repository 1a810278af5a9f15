/*
 * Lists finished orders of the collateral balance by giving HistoryTradeList a query, chips and a
 * row.
 */
import type { HistoryListProps } from '../core/historyListProps';
import { historyOrderListQuery } from './core/historyOrders';
import { HistoryTradeList } from './HistoryTradeList';
import { HistoryOrderRow } from './historyTradeRows';
import { HistoryCollateralOrderListFilter } from './historyTradingFilters';

/** Finished margin and futures orders. */
export function HistoryCollateralOrdersList(props: HistoryListProps) {
  // The balance follows the spread of the search, so no filter can turn this into a list of spot
  // orders.
  return (
    <HistoryTradeList
      {...props}
      Chips={HistoryCollateralOrderListFilter}
      exportType="collateralOrders"
      query={(search) => historyOrderListQuery({ ...search, balance: 'collateral' })}
      renderItem={(order) => <HistoryOrderRow order={order} />}
    />
  );
}
