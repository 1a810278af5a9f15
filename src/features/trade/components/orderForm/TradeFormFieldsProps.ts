import type { MarketMeta } from '../../core/market/MarketMeta';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeMode } from '../../core/TradeMode';
import type { TradeOrderForm } from '../../utils/orderForm/useTradeOrderForm';

/** What the inputs of one kind of order are given. */
export type TradeFormFieldsProps = {
  market: MarketMeta;
  mode: TradeMode;
  order: TradeOrderForm;
  side: TradeFormSide;
  type: TradeFormOrderType;
};
