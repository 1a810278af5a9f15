import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { t } from '#/shared/localization/t';
import { formatMarketValue } from '../../core/openOrder/formatMarketValue';
import { tradeFormatPrice } from '../../core/openOrder/tradeFormatPrice';
import {
  tradeOrderAmountFilled,
  tradeOrderAmountSide,
} from '../../core/openOrder/tradeOrderAmount';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { tradeOrderTypeIsStop } from '../../core/order/tradeOrderTypes';

type TradeOrderFigures = {
  price: string;
  amount: string;
  filled: string;
  /** Only while a stop order waits for its price. */
  activationPrice: string | undefined;
  /** Of what it will open; nothing for most orders. */
  takeProfit: string | undefined;
  stopLoss: string | undefined;
};

/** The figures of an order as the user reads them. */
export function tradeOrderFigures(market: MarketMeta, order: TradeOrder): TradeOrderFigures {
  const formatPrice = (price: string) =>
    formatMarketValue(price, { market, side: 'money', byPrecision: true, exact: true });
  const side = tradeOrderAmountSide(order);
  const formatAmount = (amount: string) =>
    formatMarketValue(amount, {
      market,
      side,
      byPrecision: true,
      // Amounts are in base currency unless they say otherwise.
      withTicker: side === 'money',
    });
  const isWaiting = tradeOrderTypeIsStop(order.type) && !order.activated;
  return {
    price: tradeFormatPrice(order, { formatPrice, t }),
    amount: formatAmount(order.amount),
    filled: formatAmount(tradeOrderAmountFilled(order)),
    activationPrice: isWaiting ? formatPrice(order.activation_price) : undefined,
    takeProfit: order.take_profit ? formatPrice(order.take_profit) : undefined,
    stopLoss: order.stop_loss ? formatPrice(order.stop_loss) : undefined,
  };
}
