/*
 * Draws the line of badges for one order: its side, its type, the post-only and reduce-only flags,
 * and how much of it is filled. All of it is worked out from the props on each render. The market
 * is needed just for the mode that the type badge gets, and `isOco` overrides the type that the
 * order itself carries.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeOrderAmountFilled } from '../../core/openOrder/tradeOrderAmount';
import { extractGridID } from '../../core/order/extractGridID';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { TradeOrderType } from '../../core/order/tradeOrderEnums';
import { tradeOrderIsSl, tradeOrderIsTp } from '../../core/order/tradeOrderTpsl';
import { tradeOrderTypeFromTrade } from '../../core/order/tradeOrderTypes';
import { tradeOrderIntoMode } from '../../core/order/tradeOrderValues';
import { tradeSideExtendedFromParts } from '../../core/position/TradeSideExtended';
import {
  TradeOrderBadgeContainer,
  TradeOrderBadgeFillPercent,
  TradeOrderBadgePostOnly,
  TradeOrderBadgeReduceOnly,
  TradeOrderBadgeSide,
  TradeOrderBadgeType,
} from './tradeOrderBadges';

type TradeOrderBadgeRowProps = { market: MarketMeta; order: TradeOrder; isOco?: boolean };

/** What kind of order it is, and how much of it is filled. */
export function TradeOrderBadgeRow({ market, order, isOco }: TradeOrderBadgeRowProps) {
  // One badge speaks for both fields, so they are joined into one side first.
  const side = tradeSideExtendedFromParts({ positionSide: order.position_side, side: order.side });
  // Converted with `Number` for the test below alone: at 0 no percentage is drawn, and `NaN > 0`
  // is false, so an unreadable amount draws none either.
  const filled = tradeOrderAmountFilled(order);
  return (
    <TradeOrderBadgeContainer>
      <TradeOrderBadgeSide side={side} />
      <TradeOrderBadgeType
        isGrid={extractGridID(order.client_order_id) !== undefined}
        isStopLoss={tradeOrderIsSl(order)}
        isTakeProfit={tradeOrderIsTp(order)}
        mode={tradeOrderIntoMode(order, market)}
        type={isOco ? TradeOrderType.Oco : (tradeOrderTypeFromTrade(order.type) ?? null)}
      />
      {order.post_only && <TradeOrderBadgePostOnly />}
      {order.reduce_only && <TradeOrderBadgeReduceOnly />}
      {Number(filled) > 0 && (
        <TradeOrderBadgeFillPercent amount={order.amount} dealStock={filled} />
      )}
    </TradeOrderBadgeContainer>
  );
}
