import type { Translator } from '#/shared/localization/t';
import type { TradeOrder } from '../order/TradeOrder';
import { TradeFormBboType } from '../order/tradeOrderEnums';
import { tradeOrderTypeIsLimit } from '../order/tradeOrderTypes';

function tradeFormBboTypeLabel(type: TradeFormBboType, t: Translator): string {
  return t(`trade.form.bbo.${type}`);
}

/** The best price that an order without a price of its own follows. */
function tradeFormBboTypeFromOrder({ bbo_role }: Pick<TradeOrder, 'bbo_role'>): TradeFormBboType {
  return bbo_role ?? TradeFormBboType.Queue;
}

/** The price of an open order in words, where it isn't a number. */
export function tradeFormatPrice(
  order: Pick<TradeOrder, 'bbo_role' | 'price' | 'type'>,
  { formatPrice, t }: { formatPrice: (price: string) => string; t: Translator },
): string {
  if (!tradeOrderTypeIsLimit(order.type)) return t('trade.openOrders.field.priceEmpty');
  return order.price === '0'
    ? tradeFormBboTypeLabel(tradeFormBboTypeFromOrder(order), t)
    : formatPrice(order.price);
}
