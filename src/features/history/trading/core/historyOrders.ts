// Finished orders of every mode, and the deals that filled them.

import type { TradeApiMode } from '#/features/markets/core/market/TradeMode';
import type { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import type { Side } from '#/features/trade/core/Side';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { HistoryOrderStatus } from './historyTradingEnums';

export type HistoryOrder = {
  id: string;
  market: string;
  mode: TradeApiMode;
  side: Side;
  /** A `HistoryOrderType`, or one that the app doesn't know yet. */
  type: string;
  status: HistoryOrderStatus;
  /** "0" for an order without a limit. */
  price: string;
  /** The price that set it off; "0" for an order that waited for none. */
  activationPrice: string;
  /** In the traded currency; null for an order that had a sum of money to spend. */
  amount: string | null;
  /** That sum. */
  total: string | null;
  filledAmount?: string;
  filledTotal?: string;
  fee: string;
  feeTicker?: string;
  positionSide: TradePositionSide | null;
  postOnly?: boolean;
  reduceOnly?: boolean;
  clientOrderId?: string;
  /** Trades only with people. */
  rpi?: boolean;
  tpsl?: 'tp' | 'sl' | null;
  /** Seconds since 1970. */
  createdAt: number;
  finishedAt?: number;
};

export type HistoryDeal = {
  id: string;
  orderId: string;
  market: string;
  mode: TradeApiMode;
  side: Side;
  price: string;
  amount: string;
  total: string;
  fee: string;
  feeTicker?: string;
  isMaker: boolean;
  createdAt: number;
};

/** Which orders a list shows: those out of the spot balance, or those on collateral. */
type HistoryOrderBalance = 'spot' | 'collateral';

/** Moments are seconds, both included. */
type HistoryOrderFilters = {
  balance?: HistoryOrderBalance;
  from?: number;
  to?: number;
  market?: string;
  side?: Side;
  status?: HistoryOrderStatus;
  type?: string;
  value?: string;
};

function historyOrderList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/orders', searchParams } };
}

export function historyOrderListQuery(filters: HistoryOrderFilters) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyOrderListQuery, filters),
    ...historyPageOptions<HistoryOrder>(historyOrderList, filters),
  });
}

export function historyOrderQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyOrderQuery, id),
    queryFn: (context) => historyRecordFind<HistoryOrder>(historyOrderList, id, context),
  });
}

type HistoryDealFilters = {
  balance?: HistoryOrderBalance;
  from?: number;
  to?: number;
  market?: string;
  orderId?: string;
  value?: string;
};

function historyDealList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/deals', searchParams } };
}

export function historyDealListQuery(filters: HistoryDealFilters) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyDealListQuery, filters),
    ...historyPageOptions<HistoryDeal>(historyDealList, filters),
  });
}
