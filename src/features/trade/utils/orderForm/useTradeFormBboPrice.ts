import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type FormHandle, useFormValue } from '#/shared/designSystem';
import { TradeFormSide, tradeFormSideIsSimple } from '../../core/order/TradeFormSide';
import type { TradeOffers } from '../../core/orderBook/tradeOffers';
import { useTradeOffers } from '../../core/orderBook/useTradeOffers';
import { Side } from '../../core/Side';
import type { TradeFormValues } from './TradeFormValues';
import { tradeFormBboSide } from './useTradeFormLinks';

const selectBest = ([best]: TradeOffers) => best?.[0];

/** The best price that others bid or ask on a market. */
export function useTradeBestPrice(
  market: MarketMeta,
  side: Side,
  options?: { enabled?: boolean },
): string | undefined {
  return useTradeOffers(market, side, { ...options, select: selectBest });
}

/** While an order follows the best price, the form's price follows it too: totals are made of it. */
export function useTradeFormBboPrice({
  bboPrice,
  form,
  market,
  side,
}: {
  /** Known to the owner; else it is the order book's. */
  bboPrice?: string;
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  side: TradeFormSide;
}): void {
  const bboType = useFormValue(form, ({ values }) => values.bboType);
  // A form that opens or closes positions has a button for either direction: it shows the buyer's.
  const direction = tradeFormSideIsSimple(side) ? side : TradeFormSide.Buy;
  const bookSide = tradeFormBboSide(bboType, direction);
  const best = useTradeBestPrice(market, bookSide ?? Side.Buy, {
    enabled: bookSide !== undefined && !bboPrice,
  });
  const price = bookSide && (bboPrice ?? best);
  useEffect(() => {
    if (price) form.setFieldValue('price', price, { dontUpdateMeta: true });
  }, [form, price]);
}
