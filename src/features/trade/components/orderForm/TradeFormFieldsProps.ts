/*
 * Gives the field groups one shared props shape, so a parent can swap one group for another by
 * order type; a group may ignore props, as the market fields do with type.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeOrderForm } from '../../utils/orderForm/useTradeOrderForm';

/** What the inputs of one kind of order are given. */
export type TradeFormFieldsProps = {
  market: MarketMeta;
  mode: TradeMode;
  order: TradeOrderForm;
  side: TradeFormSide;
  type: TradeFormOrderType;
};
