/*
 * Works out which stop-loss and take-profit prices guard a whole position, and places the orders
 * that set those guards or close the position. Open orders are marked against the position,
 * narrowed to it, and reduced by guardsOf to one price per kind; a guard known to exist without a
 * price is listed as hidden, and tradePositionGuardsFill then looks for it among the conditional
 * orders. The same reduction serves a hook that follows realtime queries and a separate query for
 * a single read. Both order-placing functions go through captured, which reports the outcome to
 * analytics and still lets a failure reach the caller.
 */
import { keepPreviousData } from '@tanstack/react-query';
import { marketListQuery } from '#/features/markets/core/market/api/marketListQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketIntoTradeMode } from '#/features/markets/core/market/marketTradeMode';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { type RecordRead, recordRead } from '#/shared/api/core/query/recordRead';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { tradeCaptureFormSubmit, tradeCaptureTpslSet } from '../../utils/analytics/tradeCapture';
import { TradeFormLocation } from '../../utils/analytics/tradeCaptureSources';
import {
  type TradeOrderConditionalList,
  tradeOrderConditionalLegs,
} from '../conditionalOrder/tradeOrderConditionalList';
import { tradeOrderConditionalListFetch } from '../conditionalOrder/tradeOrderConditionalListFetch';
import { useTradeOrderConditionalListFiltered } from '../conditionalOrder/useTradeOrderConditionalListFiltered';
import {
  type TradeOrderCache,
  TradeOrderCacheOnlyTotalError,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../openOrder/TradeOrderCache';
import { tradeOrderMatchesFilter } from '../openOrder/TradeOrderListFilter';
import { tradeOrderListMarketQuery, tradeOrderListQuery } from '../openOrder/tradeOrderListQuery';
import { tradeOrderMarketRead } from '../openOrder/tradeOrderMarketQuery';
import {
  tradeOrderLimitPlaceMutation,
  tradePositionTpslPlaceMutation,
} from '../order/placement/tradeOrderPlacement';
import { tradeFormSideFromTrade } from '../order/TradeFormSide';
import type { TradeOrder } from '../order/TradeOrder';
import { TradeFormLimitFlag, TradeFormOrderType } from '../order/tradeOrderEnums';
import {
  tradeOrderIsPositionSl,
  tradeOrderIsPositionTp,
  tradeOrderIsPositionTpsl,
  tradeOrderIsSl,
  tradeOrderIsTp,
  tradeOrdersMark,
} from '../order/tradeOrderTpsl';
import { Side, tradeSideFlip } from '../Side';
import { type TradePosition, tradePositionSideGet } from './TradePosition';
import { tradePositionsNowRead } from './tradePositionListQuery';

export type PositionProps = { market: MarketMeta; position: TradePosition };

/** The trigger prices that guard a whole position; empty for none. */
export type TradePositionGuards = { sl: string; tp: string };

/** The same as the exchange has them. */
export type TradePositionGuardsKnown = TradePositionGuards & {
  /** Those that the position has, though nothing tells their price. */
  hidden: readonly (keyof TradePositionGuards)[];
};

/**
 * One shared object, so that a position without guards yields the same reference on every render.
 */
const GUARDS_NONE: TradePositionGuardsKnown = { sl: '', tp: '', hidden: [] };

/**
 * Used as a select, it reduces the unfiltered order list to a flag, which is undefined until that
 * list has loaded.
 */
function isTotal({ tag }: TradeOrderCache): boolean {
  return tag === TradeOrderCacheTag.Total;
}

/** The orders of an open position, out of all that are open. */
export function tradePositionOrdersOf(
  orders: Iterable<TradeOrder>,
  position: TradePosition,
): TradeOrder[] {
  const { market, position_side: positionSide } = position;
  // Marking comes before the filter's result is used by the TP and SL predicates, and it is given
  // this position alone. The filter on market and side is needed because callers may pass the
  // orders of a whole market, or conditional orders of other positions.
  return tradeOrdersMark(orders, [position]).filter((order) =>
    tradeOrderMatchesFilter(order, { market, positionSide }),
  );
}

/** The trigger that the market meets first, on its way up or down. */
function firstReached(orders: TradeOrder[], isRising: boolean): string {
  // Orders without a positive trigger price drop out here, since Number of a missing one is NaN
  // and fails the comparison. The sort works on the new array that map and filter made, so the
  // caller's orders keep their sequence. With triggers 120 and 110, a rising market gives '110'
  // and a falling one '120'.
  const [first] = orders
    .map((order) => order.activation_price)
    .filter((price) => Number(price) > 0)
    .sort((a, b) => (isRising ? Number(a) - Number(b) : Number(b) - Number(a)));
  return first ?? '';
}

/**
 * Reduces the orders to one price per kind. Orders that guard only a part of the position are left
 * to useTradePositionPartGuards.
 */
function guardsOf(orders: Iterable<TradeOrder>, position: TradePosition): TradePositionGuardsKnown {
  const own = tradePositionOrdersOf(orders, position);
  // A long position takes profit as the price rises and stops out as it falls; a short one is the
  // reverse. Stops at 90 and 95 under a long therefore give '95', the first one met on the way
  // down.
  const isLong = tradePositionSideGet(position.amount) === Side.Buy;
  const prices = {
    sl: firstReached(own.filter(tradeOrderIsPositionSl), !isLong),
    tp: firstReached(own.filter(tradeOrderIsPositionTp), isLong),
  };
  // Either source is proof that a guard exists: an id on the position, or a matching order even if
  // its trigger price is unusable. With an sl_id but no listed stop order, sl is '' and hidden is
  // ['sl'], which keeps "unknown price" apart from "no guard".
  const has = {
    sl: position.tpsl?.sl_id || own.some(tradeOrderIsPositionSl),
    tp: position.tpsl?.tp_id || own.some(tradeOrderIsPositionTp),
  };
  return {
    ...prices,
    hidden: (['tp', 'sl'] as const).filter((kind) => has[kind] && !prices[kind]),
  };
}

/** Some exchanges list the orders that guard a position only as a pair, among the conditional ones. */
export function tradePositionGuardsFill(
  known: TradePositionGuardsKnown,
  list: TradeOrderConditionalList,
  position: TradePosition,
): TradePositionGuardsKnown {
  // Each conditional entry is split into its legs, so that they can pass through the same guardsOf
  // as ordinary orders.
  const legs = [...list.conditional, ...list.tpsl].flatMap(tradeOrderConditionalLegs);
  const more = guardsOf(legs, position);
  // Prices already known win; the legs only fill gaps. For example, tp '120' with sl hidden, plus
  // a stop leg at '90', gives sl '90', tp '120' and an empty hidden. A kind whose price is still
  // not found stays in hidden.
  return {
    sl: known.sl || more.sl,
    tp: known.tp || more.tp,
    hidden: known.hidden.filter((kind) => !more[kind]),
  };
}

/**
 * The market list is awaited first because the fetch takes it as an argument; both use the scope
 * of the calling query.
 */
async function conditionalRead(context: HttpReadContext): Promise<TradeOrderConditionalList> {
  const scope = apiScopeFromQuery(context);
  return tradeOrderConditionalListFetch(await queryDependsOn(marketListQuery(), { scope }), scope);
}

/**
 * The key holds only the position's id, while the rest of the shown position serves as a fallback.
 * With gcTime 0 the result is dropped from the cache as soon as nothing uses it, and a failed read
 * is reported without further attempts.
 */
function tradePositionGuardsQuery(shown: TradePosition) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradePositionGuardsQuery, { id: shown.id }),
    queryFn: async (context) => {
      // The two reads don't depend on each other and run together; if either fails, the whole
      // query fails.
      const [orders, positions] = await Promise.all([
        tradeOrderMarketRead(context, shown.market),
        tradePositionsNowRead(context),
      ]);
      // The position as just read is preferred because its tpsl ids decide what counts as hidden;
      // the shown one stands in when the id is no longer in the list.
      const position = positions.get(shown.id) ?? shown;
      const known = guardsOf(orders, position);
      if (known.hidden.length === 0) return known;
      // A failure here isn't fatal: the prices found so far are returned, with hidden still naming
      // the guards whose price is unknown.
      const list = await conditionalRead(context).catch(() => undefined);
      return list ? tradePositionGuardsFill(known, list, position) : known;
    },
    gcTime: 0,
    retry: false,
  });
}

/**
 * The one-time counterpart of useTradePositionGuards: its query also consults the conditional
 * orders when a guard's price is hidden.
 */
export function tradePositionGuardsRead(
  position: TradePosition,
  unread: () => Promise<TradePositionGuardsKnown>,
): RecordRead<TradePositionGuardsKnown> {
  return recordRead(tradePositionGuardsQuery(position), undefined, unread);
}

/**
 * Where all orders together are too many to list, those of the position's market are read by
 * themselves. Not even they are needed for a position that says that it has no guards.
 */
export function useTradePositionGuards(position: TradePosition) {
  const { market, position_side: positionSide, tpsl } = position;
  // Asks for the unfiltered list just to learn whether it comes as a mere total. Until that is
  // known the flag is undefined, and the query below starts with the filtered list.
  const { data: isTooMany } = useQueryRealtime(tradeOrderListQuery(), { select: isTotal });
  const { data, isError, isFetching, refetch } = useQueryRealtime(
    isTooMany ? tradeOrderListMarketQuery(market) : tradeOrderListQuery({ market, positionSide }),
    {
      // What the user types meanwhile stays.
      placeholderData: keepPreviousData,
      select: (cache): TradePositionGuardsKnown => {
        // A bare total can't say which guards exist, so it must become an error; returning empty
        // prices would claim that the position has none.
        if (cache.tag === TradeOrderCacheTag.Total) throw new TradeOrderCacheOnlyTotalError();
        return guardsOf(tradeOrderCacheDataIterate(cache.data), position);
      },
    },
  );
  // Requested only while a guard is hidden. The filter can stay empty because
  // tradePositionGuardsFill narrows the legs to this position itself.
  const pairs = useTradeOrderConditionalListFiltered({}, { enabled: !!data?.hidden.length });
  if (data?.hidden.length && !pairs.isError) {
    // Until the pairs arrive, data is undefined, so a guard whose price is still being looked up
    // isn't shown as missing. If the pairs fail, this branch is skipped and the result below keeps
    // its hidden entries.
    const filled = pairs.data && tradePositionGuardsFill(data, pairs.data, position);
    return { data: filled, isError: false, isFetching, refetch };
  }
  // An undefined tpsl says nothing about guards, so the loading or error state is passed on. A
  // tpsl that is null or has neither id says that there are none, which is answer enough when the
  // orders can't be listed.
  return (isTooMany || isError) && tpsl !== undefined && !tpsl?.sl_id && !tpsl?.tp_id
    ? { data: GUARDS_NONE, isError: false, isFetching: false, refetch }
    : { data, isError, isFetching, refetch };
}

/** The orders of one kind that guard only parts of a position; they stay when its own guards change. */
export function useTradePositionPartGuards(
  position: TradePosition,
  kind: keyof TradePositionGuards,
): TradeOrder[] {
  const { market, position_side: positionSide } = position;
  const isOfKind = kind === 'sl' ? tradeOrderIsSl : tradeOrderIsTp;
  // An empty array covers several cases alike: no such orders, not loaded yet, failed, or only a
  // total known.
  const { data = [] } = useQueryRealtime(tradeOrderListQuery({ market, positionSide }), {
    select: (cache) =>
      cache.tag === TradeOrderCacheTag.Total
        ? []
        : tradePositionOrdersOf(tradeOrderCacheDataIterate(cache.data), position).filter(
            (order) => isOfKind(order) && !tradeOrderIsPositionTpsl(order),
          ),
  });
  return data;
}

type Outcome = { error: ReturnType<typeof captureErrorMake> | null };

/**
 * Reports the outcome of a request once it has settled, with a null error for success.
 */
async function captured(request: Promise<unknown>, capture: (outcome: Outcome) => void) {
  try {
    await request;
  } catch (error) {
    capture({ error: captureErrorMake(error) });
    // Thrown again after the report, so that the caller still sees the request fail.
    throw error;
  }
  // Placed after the try block, so that an error thrown by this report isn't caught and reported
  // as a failed request.
  capture({ error: null });
}

/** Sets both guards at once: one that is empty is taken away. */
export function tradePositionGuardsSet(
  { market: { market }, position: { position_side: positionSide } }: PositionProps,
  { sl, tp }: TradePositionGuards,
): Promise<void> {
  // Both kinds go into every request, with '0' for an empty one: sl '90' and tp '' are sent as
  // '90' and '0'. To change one guard, pass the current price of the other as well; a guard listed
  // in hidden has an empty price and would be sent as '0'.
  const body = { market, positionSide, sl: sl || '0', tp: tp || '0' };
  return captured(mutationExecute(tradePositionTpslPlaceMutation(), body), (outcome) =>
    tradeCaptureTpslSet({
      ...outcome,
      hasStopLoss: !!sl,
      hasTakeProfit: !!tp,
      market,
      positionSide,
    }),
  );
}

export type TradePositionCloseValues = {
  amount: string;
  postOnly: boolean;
  price: string;
  reduceOnly: boolean;
};

/** A limit order against the position's direction. */
export function tradePositionCloseByLimit(
  { market, position }: PositionProps,
  values: TradePositionCloseValues,
): Promise<void> {
  const direction = tradePositionSideGet(position.amount);
  // Kept apart from the request body because analytics gets these same fields, without ioc.
  const order = {
    ...values,
    market: market.market,
    mode: marketIntoTradeMode(market, TradeMode.Futures),
    positionSide: position.position_side,
  };
  // Closing means trading the other way: a long position is closed by a sell order. The amount and
  // reduceOnly go through as the caller gave them.
  const body = { ...order, ioc: false, side: tradeSideFlip(direction) };
  return captured(mutationExecute(tradeOrderLimitPlaceMutation(), body), (outcome) =>
    tradeCaptureFormSubmit({
      ...order,
      ...outcome,
      limitFlag: values.postOnly ? TradeFormLimitFlag.PostOnly : undefined,
      location: TradeFormLocation.LimitClose,
      orderType: TradeFormOrderType.LimitAdvanced,
      side: tradeFormSideFromTrade(direction),
    }),
  );
}
