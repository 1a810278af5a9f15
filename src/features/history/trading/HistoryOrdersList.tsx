/*
 * Lists finished spot orders by giving HistoryTradeList a query, a row and a set of chips.
 * HistoryTradeList passes the current filters and their callbacks to the chips, which hold no
 * state of their own.
 */
import { humanizeSide } from '#/features/trade/core/position/humanizeSide';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import { historyOrderListQuery } from './core/historyOrders';
import { type HistoryTradeFilterProps, HistoryTradeList } from './HistoryTradeList';
import { HistoryOrderRow } from './historyTradeRows';
import {
  HistoryFilterOrderSide,
  HistoryFilterOrderStatus,
  HistoryFilterOrderType,
  HistoryFilterTrade,
} from './historyTradingFilters';

/**
 * Only the side is wrapped in capture here, with humanizeSide passed along for its value. The
 * callbacks for type and status go on just as they came.
 */
function Chips(props: HistoryTradeFilterProps) {
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterTrade {...props} filter="spot" />
      <HistoryFilterOrderSide
        onSideSelect={capture(LiteCaptureHistoryFilter.OrderSide, props.onSideSelect, humanizeSide)}
        side={props.side}
      />
      <HistoryFilterOrderType onTypeSelect={props.onTypeSelect} type={props.type} />
      <HistoryFilterOrderStatus onStatusSelect={props.onStatusSelect} status={props.status} />
    </>
  );
}

/** Finished spot orders. */
export function HistoryOrdersList(props: HistoryListProps) {
  // The balance is set after the search is spread, so a filter cannot replace it and collateral
  // orders stay in their own list.
  return (
    <HistoryTradeList
      {...props}
      Chips={Chips}
      exportType="orders"
      query={(search) => historyOrderListQuery({ ...search, balance: 'spot' })}
      renderItem={(order) => <HistoryOrderRow order={order} />}
    />
  );
}
