/*
 * Describes what is read about strategies and builds the queries that fetch it. Each query
 * function passes itself to `queryKeyMake`, with its arguments if it takes some, so these tell one
 * query from another. Single objects are fetched by `cognaraGet` with the query's context, while
 * lists spread the result of `cognaraOffsetPaging` into an infinite query. Amounts, prices and
 * percentages are strings, so code that calculates with them has to parse them first.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type {
  CognaraOrderActivationCondition,
  CognaraOrderSide,
  CognaraPositionSide,
  CognaraRisk,
  CognaraSignalAction,
  CognaraSignalEventType,
  CognaraSignalOutcome,
  CognaraStopReason,
  CognaraStrategyState,
  CognaraWaitingVerdict,
} from './cognaraEnums';
import { cognaraGet, cognaraOffsetPaging } from './cognaraRequest';

export type CognaraPosition = {
  positionSide: CognaraPositionSide;
  /** Negative for a short one. */
  amount: string;
  pnl: string;
  entryPrice?: string;
  /**
   * May be absent as well as null, like the stop loss, so a check has to cover both, as `!= null`
   * does.
   */
  takeProfitPrice?: string | null;
  stopLossPrice?: string | null;
};

/** Times are in milliseconds, money is in `asset`. */
export type CognaraStrategy = {
  id: string;
  name: string | null;
  state: CognaraStrategyState;
  /**
   * The first one counts where a single market is needed: `cognaraLaunchedOf` compares it with a
   * card's first ticker, and sharing requires it.
   */
  markets: string[];
  leverage: number;
  risk: CognaraRisk | null;
  asset: string;
  /** What it trades with now. */
  allocatedCapital: string;
  /** All that was put in; the percentages are shares of it. */
  investedAmount?: string;
  claimableAmount?: string;
  withdrawableAmount?: string;
  reinvestMode?: boolean;
  pnlAmount: string | null;
  pnlPct: string | null;
  realizedPnlAmount: string | null;
  realizedPnlPct: string | null;
  position?: CognaraPosition | null;
  /** It gets no signals. */
  degraded: boolean;
  createdAt: number;
  activatedAt: number | null;
  stoppedAt: number | null;
  stopReason: CognaraStopReason | null;
  /** Its chat, once it has one. */
  sessionId: string | null;
};

/** The running strategies together. */
export type CognaraPortfolio = {
  asset?: string;
  running?: number;
  /** Capital and unclaimed profit. */
  totalAmount?: string;
  claimableAmount?: string;
  pnlAmount?: string;
  pnlPct?: string | null;
};

export type CognaraWaitingStatus = {
  verdict: CognaraWaitingVerdict;
  chip: string;
  line1: string;
  line2: string | null;
};

export type CognaraOrder = {
  /**
   * Optional, like `createdAt`, so a list can't rely on it alone to tell its rows apart.
   */
  id?: string;
  /** The strategy's first one, unless it says so. */
  market?: string;
  createdAt?: number;
  side: CognaraOrderSide;
  amount: string;
  price: string;
  dealStock: string;
  dealMoney: string;
  activation: { condition: CognaraOrderActivationCondition; price: string } | null;
};

export type CognaraSignal = {
  id?: string;
  market?: string;
  createdAt?: number;
  eventType: CognaraSignalEventType;
  action: CognaraSignalAction | null;
  outcome: CognaraSignalOutcome;
  price: string;
  orderRefs?: { dealMoney: string; dealStock: string };
};

type CognaraStrategyFee = { paidAmount?: string };

export type CognaraStrategyFilter = {
  from?: number;
  to?: number;
  market?: string;
  search?: string;
  status?: 'active' | 'stopped';
  stoppedFrom?: number;
  stoppedTo?: number;
};

type Period = { id: string; from?: number; to?: number };

/**
 * `rest` is appended as it is, after the id has been filled in, so it has to bring its own leading
 * slash: the id 7 with `/fee` gives `/strategies/7/fee`.
 */
export function cognaraStrategyPath(id: string, rest = ''): string {
  return fillPath('/strategies/:id', { id }) + rest;
}

export function cognaraPortfolioQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraPortfolioQuery),
    queryFn: (context) => cognaraGet<CognaraPortfolio>(context, '/portfolio'),
  });
}

/**
 * The same filter goes into the key and into the request. A filter that reached only the request
 * would let differently filtered lists share one cache entry.
 */
export function cognaraStrategyListQuery(filter: CognaraStrategyFilter = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(cognaraStrategyListQuery, filter),
    ...cognaraOffsetPaging<CognaraStrategy>('/strategies', filter),
  });
}

export function cognaraStrategyDetailQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraStrategyDetailQuery, { id }),
    queryFn: (context) => cognaraGet<CognaraStrategy>(context, cognaraStrategyPath(id)),
  });
}

export function cognaraStrategyWaitingStatusQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraStrategyWaitingStatusQuery, { id }),
    queryFn: (context) =>
      cognaraGet<CognaraWaitingStatus>(context, cognaraStrategyPath(id, '/waiting-status')),
  });
}

/**
 * Sets `refetchInterval` to false, so the fee isn't fetched again on a timer.
 */
export function cognaraStrategyFeeQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraStrategyFeeQuery, { id }),
    queryFn: (context) => cognaraGet<CognaraStrategyFee>(context, cognaraStrategyPath(id, '/fee')),
    refetchInterval: false,
  });
}

/**
 * The id goes into the path and the period into the paging parameters, but the key needs all
 * three. They are picked out one by one, so other properties of the caller's object don't end up
 * in the key.
 */
export function cognaraStrategyOrdersQuery({ id, from, to }: Period) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(cognaraStrategyOrdersQuery, { id, from, to }),
    ...cognaraOffsetPaging<CognaraOrder>(cognaraStrategyPath(id, '/orders/history'), { from, to }),
  });
}

/**
 * Takes no period, unlike the history, though both give the same type of order.
 */
export function cognaraStrategyActiveOrdersQuery({ id }: { id: string }) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(cognaraStrategyActiveOrdersQuery, { id }),
    ...cognaraOffsetPaging<CognaraOrder>(cognaraStrategyPath(id, '/orders/active')),
  });
}

export function cognaraStrategySignalsQuery({ id, from, to }: Period) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(cognaraStrategySignalsQuery, { id, from, to }),
    ...cognaraOffsetPaging<CognaraSignal>(cognaraStrategyPath(id, '/signals'), { from, to }),
  });
}
