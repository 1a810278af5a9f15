/*
 * Turns a ticket into the request for its kind of order and runs the matching mutation. Limit,
 * stop-limit and OCO orders share one body builder, market and stop-market orders another; both
 * split the extended side into a buy or sell and a position side. Form values are texts that may
 * be empty, so the builders decide what an empty one becomes. The unit of the amount is settled
 * apart, and the forms' confirmation uses the same answer.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import {
  type TradeOrderLimitBody,
  type TradeOrderMarketBody,
  tradeOrderLimitPlaceMutation,
  tradeOrderMarketPlaceMutation,
  tradeOrderOcoPlaceMutation,
  tradeOrderStopLimitPlaceMutation,
  tradeOrderStopMarketPlaceMutation,
} from '../../core/order/placement/tradeOrderPlacement';
import {
  tradeOrderRestrictionConfigQuery,
  tradeOrderRestrictionTradeType,
} from '../../core/order/restriction/tradeOrderRestrictionConfigQuery';
import { tradeFormBboTypeIntoApi } from '../../core/order/restriction/tradeOrderRestrictionStates';
import { tradeOrderRestrictionEntry } from '../../core/order/restriction/tradeOrderRestrictionTypes';
import { TradeFormLimitFlag, TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '../../core/position/TradeSideExtended';
import type { TradeFormValues } from './TradeFormValues';
import { tradeFormMarketIsStock } from './tradeFormMarketIsStock';

/** An order that is ready to be placed: what was entered, for what, by which button. */
export type TradeOrderTicket = {
  market: Pick<MarketMeta, 'market'>;
  mode: TradeMode;
  /**
   * Holds the direction together with the position it acts on: `openShort` is sent as a sell with
   * the position side `hedge_short`.
   */
  side: TradeSideExtended;
  type: TradeFormOrderType;
  /**
   * Expected to have been checked already; placing fills gaps with defaults but reports no faults.
   */
  values: TradeFormValues;
};

/** Whether the order's amount is in base currency; some spot buys say what to spend. */
export function tradeOrderTicketIsStock({
  mode,
  side,
  type,
  values: { isStock },
}: Pick<TradeOrderTicket, 'mode' | 'side' | 'type' | 'values'>): boolean {
  switch (type) {
    case TradeFormOrderType.Market:
      return tradeFormMarketIsStock({ isStock }, { mode, side });
    case TradeFormOrderType.StopMarket:
      // The unit chosen in the form is ignored here, because a stop-market request has no way to
      // state it.
      return tradeFormMarketIsStock({ isStock: false }, { mode, side });
    default:
      return true;
  }
}

/**
 * Makes an empty text undefined, which JSON leaves out, so an emptied guard isn't sent as "".
 */
function filled(value: string | undefined): string | undefined {
  return isFieldEmpty(value) ? undefined : value;
}

/** The best price that an order follows, as the market's rules spell it. */
function bboRoleOf({ market: { market }, mode, type, values }: TradeOrderTicket) {
  // Without a best-price choice no role is sent, and the order keeps its own price.
  if (!values.bboType) return undefined;
  const role = tradeFormBboTypeIntoApi(values.bboType);
  const tradeType = tradeOrderRestrictionTradeType(mode);
  const rules = queryGet(tradeOrderRestrictionConfigQuery({ market, tradeType }));
  // The market's rules may name a role differently. With no entry for this order type, or no name
  // for this role, the general API name is sent: `queue` stays `queue`.
  return tradeOrderRestrictionEntry(rules, type)?.bboRole?.names?.[role] ?? role;
}

/**
 * An empty amount or price becomes "0" since the body must have both. The two flags exclude each
 * other, as they come from one value.
 */
function tradeOrderLimitBody(ticket: TradeOrderTicket): TradeOrderLimitBody {
  const { market, side: sideExtended, values } = ticket;
  const { positionSide, side } = tradeSideExtendedIntoParts(sideExtended);
  const { flag } = values;
  return {
    amount: filled(values.amount) ?? '0',
    bboRole: bboRoleOf(ticket),
    ioc: flag === TradeFormLimitFlag.Ioc,
    market: market.market,
    positionSide,
    postOnly: flag === TradeFormLimitFlag.PostOnly,
    price: filled(values.price) ?? '0',
    reduceOnly: values.reduceOnly ?? false,
    side,
    stopLoss: filled(values.stopLoss),
    takeProfit: filled(values.takeProfit),
  };
}

function marketBody({
  market: { market },
  mode,
  side: sideExtended,
  values,
}: TradeOrderTicket): TradeOrderMarketBody {
  const { positionSide, side } = tradeSideExtendedIntoParts(sideExtended);
  // Spot orders have no position, so these three are spread into the body for the other modes
  // only; a spot body is just amount, market and side.
  const guarded = {
    positionSide,
    stopLoss: filled(values.stopLoss),
    takeProfit: filled(values.takeProfit),
  };
  return {
    amount: values.amount ?? '',
    market,
    side,
    ...(mode !== TradeMode.Spot && guarded),
  };
}

/** Sends the order to the exchange. Run it once for each confirmation of the user. */
export async function tradeOrderTicketPlace(ticket: TradeOrderTicket): Promise<void> {
  const { mode, type, values } = ticket;
  // Used by the stop and OCO branches only.
  const activationPrice = values.activationPrice ?? '';
  // Each branch makes a single mutation call and returns its promise, so a failure reaches the
  // caller unchanged.
  switch (type) {
    case TradeFormOrderType.LimitSimple:
    case TradeFormOrderType.LimitAdvanced:
      return mutationExecute(tradeOrderLimitPlaceMutation(), {
        mode,
        ...tradeOrderLimitBody(ticket),
      });
    case TradeFormOrderType.StopLimit:
      return mutationExecute(tradeOrderStopLimitPlaceMutation(), {
        mode,
        ...tradeOrderLimitBody(ticket),
        activationPrice,
      });
    case TradeFormOrderType.StopMarket:
      return mutationExecute(tradeOrderStopMarketPlaceMutation(), {
        mode,
        ...marketBody(ticket),
        activationPrice,
      });
    // `isStock` goes along because it selects the spot endpoint: money to spend and coins to buy
    // are different requests.
    case TradeFormOrderType.Market:
      return mutationExecute(tradeOrderMarketPlaceMutation(), {
        mode,
        isStock: tradeOrderTicketIsStock(ticket),
        ...marketBody(ticket),
      });
    case TradeFormOrderType.Oco: {
      // Only these fields are taken from the limit body: its flags, guards and best-price role
      // aren't part of an OCO request.
      const { amount, market, positionSide, price, reduceOnly, side } = tradeOrderLimitBody(ticket);
      const { stopLimitPrice = '' } = values;
      const legs = { activationPrice, price, stopLimitPrice };
      return mutationExecute(tradeOrderOcoPlaceMutation(), {
        mode,
        ...{ amount, market, positionSide, reduceOnly, side },
        ...legs,
      });
    }
    default:
      // Inside an async function this rejects the promise, so callers handle it like a failed
      // request.
      throw new Error(`No order can be placed with the form "${type}"`);
  }
}
