import { TradeMode, tradeModeIntoApi } from '#/features/markets/core/market/TradeMode';
import { stateIsStopped } from '#/shared/api/core/answers/states';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { TradePositionSide } from '../../position/TradePositionSide';
import { Side } from '../../Side';

/** Prices of the orders that will guard the position; absent means none. */
type Guards = { stopLoss?: string; takeProfit?: string };

/** Amounts and prices are decimal texts; the app's name of the market. */
export type TradeOrderLimitBody = Guards & {
  /** In base currency. */
  amount: string;
  /** Set when the order follows the best price. */
  bboRole?: string;
  ioc: boolean;
  market: string;
  positionSide?: TradePositionSide;
  postOnly: boolean;
  price: string;
  reduceOnly: boolean;
  side: Side;
};

export type TradeOrderMarketBody = Guards & {
  /** In base currency, except for a spot buy that says what to spend. */
  amount: string;
  market: string;
  positionSide?: TradePositionSide;
  /** Closes what there is of a position, and opens none. */
  reduceOnly?: true;
  side: Side;
};

/** The price that sets the order off. */
type Stop = { activationPrice: string };

/** A limit order and a stop-limit order of which the first that fires ends the other. */
type TradeOrderOcoBody = Stop & {
  amount: string;
  market: string;
  positionSide?: TradePositionSide;
  price: string;
  reduceOnly?: boolean;
  side: Side;
  stopLimitPrice: string;
};

type Placed<Body> = Body & { mode: TradeMode };

/** `isStock`: a spot buy's amount is in base currency, instead of what to spend. */
type TradeOrderMarketParams = Placed<TradeOrderMarketBody> & { isStock?: boolean };
type TradeOrderLimitParams = Placed<TradeOrderLimitBody>;
type TradeOrderStopLimitParams = Placed<TradeOrderLimitBody & Stop>;
type TradeOrderStopMarketParams = Placed<TradeOrderMarketBody & Stop>;
type TradeOrderOcoParams = Placed<TradeOrderOcoBody>;

/** "0" takes a guard away. */
type TradePositionTpslBody = {
  market: string;
  positionSide: TradePositionSide;
  sl: string;
  tp: string;
};

/**
 * Sends an order to the exchange, once: whoever gets no answer can't tell whether it was placed.
 * The new order comes back on the user's order stream.
 */
async function tradeOrderPlaceRequest<Body extends object>(
  kind: 'limit' | 'market' | 'oco' | 'stock_market' | 'stop_limit' | 'stop_market',
  { mode, ...body }: Body & { mode: TradeMode },
  isInstant = false,
): Promise<void> {
  // What such an order can't trade at once ends there, after the rest was traded.
  const isDone = ({ status }: { status?: unknown }) => isInstant && stateIsStopped(status);
  await httpPost(`/v2/trade/${tradeModeIntoApi(mode)}/${kind}`, body, { isDone });
}

export function tradeOrderLimitPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderLimitPlaceMutation),
    mutationFn: (params: TradeOrderLimitParams) =>
      tradeOrderPlaceRequest('limit', params, params.ioc),
    changes: [],
  });
}

export function tradeOrderMarketPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderMarketPlaceMutation),
    mutationFn: ({ isStock, ...params }: TradeOrderMarketParams) => {
      const isByStock = isStock && params.mode === TradeMode.Spot && params.side === Side.Buy;
      return tradeOrderPlaceRequest(isByStock ? 'stock_market' : 'market', params, true);
    },
    changes: [],
  });
}

export function tradeOrderStopLimitPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderStopLimitPlaceMutation),
    mutationFn: (params: TradeOrderStopLimitParams) => tradeOrderPlaceRequest('stop_limit', params),
    changes: [],
  });
}

export function tradeOrderStopMarketPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderStopMarketPlaceMutation),
    mutationFn: (params: TradeOrderStopMarketParams) =>
      tradeOrderPlaceRequest('stop_market', params),
    changes: [],
  });
}

export function tradeOrderOcoPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderOcoPlaceMutation),
    mutationFn: (params: TradeOrderOcoParams) => tradeOrderPlaceRequest('oco', params),
    changes: [],
  });
}

/** Sets the take-profit and stop-loss of a whole position. */
export function tradePositionTpslPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradePositionTpslPlaceMutation),
    mutationFn: async (body: TradePositionTpslBody): Promise<void> => {
      await httpPost('/v2/trade/tpsl', body);
    },
    recordOf: ({ market, positionSide }) => `${market} ${positionSide}`,
    adds: false,
    changes: [],
  });
}
