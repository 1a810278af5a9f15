// Closed positions with what they went through, and the funding that their holder paid or got.
import type { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import type { Side } from '#/features/trade/core/Side';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { HistoryPositionStateType, HistoryPositionStatus } from './historyTradingEnums';

export type HistoryPosition = {
  id: string;
  market: string;
  /** Buy for a long position. */
  side: Side;
  positionSide: TradePositionSide;
  status: HistoryPositionStatus;
  /** What was opened in all, and closed again. */
  amount: string;
  /** The average prices of coming in and of going out. */
  basePrice: string;
  price: string;
  /** Before fees and funding. */
  profit: string;
  fee: string;
  /** What the collateral gained or lost by it, with fees and funding. */
  result: string;
  /** The most that it kept busy. */
  margin: string;
  /** Seconds since 1970. */
  createTime: number;
  closeTime: number;
};

/** One deal that changed a position. */
export type HistoryPositionState = {
  id: string;
  type: HistoryPositionStateType;
  amount: string;
  price: string;
  fee: string;
  /** Of the part that was closed, before the fee. */
  profit: string | null;
  createdAt: number;
};

/** One funding payment. */
export type HistoryFunding = {
  id: string;
  positionId: string;
  market: string;
  side: Side;
  /** A ratio. */
  rate: string;
  /** What the position was worth. */
  value: string;
  /** Below zero when the user paid. */
  amount: string;
  ticker: string;
  createdAt: number;
};

/** Moments are seconds, both included. */
type HistoryPositionFilters = {
  from?: number;
  to?: number;
  market?: string;
  side?: Side;
  value?: string;
};

function historyPositionList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/positions', searchParams } };
}

export function historyPositionListQuery(filters: HistoryPositionFilters) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyPositionListQuery, filters),
    ...historyPageOptions<HistoryPosition>(historyPositionList, filters),
  });
}

export function historyPositionQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyPositionQuery, { id }),
    queryFn: (context) => historyRecordFind<HistoryPosition>(historyPositionList, id, context),
  });
}

export function historyPositionStateListQuery({ id }: { id: string }) {
  const path = fillPath('/v2/history/positions/:id/states', { id });
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyPositionStateListQuery, { id }),
    ...historyPageOptions<HistoryPositionState>((searchParams) => ({
      method: 'GET',
      url: { path, searchParams },
    })),
  });
}

type PositionFundingParams = { from: number; id: string; market: string; to: number };

/** All that a position's holder got for funding, less what they paid. Fetched when it is asked for. */
export function historyPositionFundingQuery(params: PositionFundingParams) {
  const { id, ...searchParams } = params;
  return queryConfigMake({
    queryKey: queryKeyMake(historyPositionFundingQuery, params),
    queryFn: async (context) => {
      const path = fillPath('/v2/history/positions/:id/funding', { id });
      const data = await httpRead<{ amount: string }>(context, path, searchParams);
      return data.amount;
    },
    enabled: false,
  });
}

type HistoryFundingFilters = { from?: number; to?: number; market?: string };

/** The user's own payments. */
export function historyFundingListQuery(filters: HistoryFundingFilters) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyFundingListQuery, filters),
    ...historyPageOptions<HistoryFunding>(
      (searchParams) => ({ method: 'GET', url: { path: '/v2/history/funding', searchParams } }),
      filters,
    ),
  });
}
