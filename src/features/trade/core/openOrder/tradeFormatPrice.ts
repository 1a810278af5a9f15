import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import type { TradeOrder } from '../order/TradeOrder';
import { TradeFormBboType } from '../order/tradeOrderEnums';
import { tradeOrderTypeFromTrade, tradeOrderTypeIsLimit } from '../order/tradeOrderTypes';

function tradeFormBboTypeLabel(type: TradeFormBboType): string {
  return t(`trade.form.bbo.${type}`);
}

/** The best price that an order without a price of its own follows. */
function tradeFormBboTypeFromOrder({ bbo_role }: Pick<TradeOrder, 'bbo_role'>): TradeFormBboType {
  return bbo_role ?? TradeFormBboType.Queue;
}

/** The price of an open order; of one that took the best price, where it waits. */
export function tradeFormatPrice(
  order: Pick<TradeOrder, 'activation_price' | 'bbo_role' | 'price' | 'type'>,
  { formatPrice, t }: { formatPrice: (price: string) => string; t: Translator },
): string {
  const isKnown = tradeOrderTypeFromTrade(order.type) !== undefined;
  const hasPrice = Number(order.price) > 0;
  // Whether an order of another kind trades at its price, its price tells.
  if (isKnown ? !tradeOrderTypeIsLimit(order.type) : !hasPrice) {
    return t('trade.openOrders.field.priceEmpty');
  }
  if (hasPrice) return formatPrice(order.price);
  const waitsAt = order.activation_price;
  return Number(waitsAt) > 0
    ? formatPrice(waitsAt)
    : tradeFormBboTypeLabel(tradeFormBboTypeFromOrder(order));
}
