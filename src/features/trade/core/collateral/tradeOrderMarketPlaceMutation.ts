/*
 * Places a market order on a spot or margin market. The mutation picks the kind of order from the
 * mode, side and isStock, while bodyMake cuts the same params down to the fields that are sent.
 */
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  type TradeOrderMarketBody,
  tradeOrderPlaceRequest,
} from '../order/placement/tradeOrderPlacement';
import { Side } from '../Side';

type TradeOrderMarketParams = TradeOrderMarketBody & {
  mode: TradeMode;
  /** A spot buy's amount is in base currency, instead of what to spend. */
  isStock?: boolean;
};

function bodyMake({
  amount,
  market,
  mode,
  positionSide,
  side,
  stopLoss,
  takeProfit,
}: TradeOrderMarketParams): TradeOrderMarketBody & { mode: TradeMode } {
  // isStock isn't taken over, as it only chooses the kind of order. A spot order also drops the
  // position side, stop loss and take profit, even if the caller gave them.
  const order = { amount, market, mode, side };
  // What is undefined isn't sent.
  return mode === TradeMode.Spot
    ? order
    : {
        ...order,
        positionSide: positionSide || undefined,
        stopLoss: stopLoss || undefined,
        takeProfit: takeProfit || undefined,
      };
}

export function tradeOrderMarketPlaceMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(tradeOrderMarketPlaceMutation),
    mutationFn: (params: TradeOrderMarketParams): Promise<void> => {
      // The flag counts for a spot buy alone: a sell with isStock set still goes out as 'market'.
      const isByStock =
        params.mode === TradeMode.Spot && params.side === Side.Buy && params.isStock === true;
      return tradeOrderPlaceRequest(isByStock ? 'stock_market' : 'market', bodyMake(params));
    },
  });
}
