import { useEffect } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type FormHandle, formEventFieldDidChange } from '#/shared/designSystem';
import { useEvent } from '#/shared/eventbus/useEvent';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeChartLastPriceGet } from '../../core/chartOrder/tradeChartOrderMarketState';
import {
  tradeChartOrderGet,
  tradeChartOrderStoreActions,
} from '../../core/chartOrder/tradeChartOrderStore';
import {
  type TradeFormSide,
  tradeFormSideFlip,
  tradeFormSideIntoTrade,
} from '../../core/order/TradeFormSide';
import { TradeFormBboType } from '../../core/order/tradeOrderEnums';
import type { Side } from '../../core/Side';
import type { TradeFormValues } from './TradeFormValues';

/** Lets the chart's price line follow the price that is typed in the form. */
export function useTradeFormPriceToChart({
  form,
  market: { market, tradeMarketName },
  surface,
}: {
  form: FormHandle<TradeFormValues>;
  market: Pick<MarketMeta, 'market' | 'tradeMarketName'>;
  surface: TradeChartOrderSurface | undefined;
}): void {
  useEffect(() => {
    if (!surface) return;
    let previous = form.store.state;
    const { unsubscribe } = form.store.subscribe((current) => {
      const { price } = current.values;
      const isNew = formEventFieldDidChange({ current, previous }, 'price');
      previous = current;
      const order = isNew && price ? tradeChartOrderGet(surface, market) : null;
      // The line itself may have moved the form's price: it is there already.
      if (order && order.price !== price) {
        const lastPrice = tradeChartLastPriceGet({ tradeMarketName });
        tradeChartOrderStoreActions().setPrice(surface, price!, null, lastPrice);
      }
    });
    return unsubscribe;
  }, [form, market, surface, tradeMarketName]);
}

/** Takes over prices that the user picks elsewhere: in the order book, or on the form's chart. */
export function useTradeFormPickedPrice({
  isEnabled,
  onPick,
  surface,
}: {
  isEnabled: boolean;
  onPick: (price: string) => void;
  surface: TradeChartOrderSurface | undefined;
}): void {
  const navigation = useNavigation();
  useEvent('depth', (price) => {
    // The order book of a screen above may be another market's.
    if (isEnabled && navigation.isFocused()) onPick(price);
  });
  useEvent('tradeChartPrice', (picked) => {
    if (isEnabled && picked.surface === surface) onPick(picked.price);
  });
}

/** The side of the order book that a best-price order takes its price from. */
export function tradeFormBboSide(
  bboType: TradeFormBboType | undefined,
  side: TradeFormSide,
): Side | undefined {
  if (!bboType) return undefined;
  const from = bboType === TradeFormBboType.Queue ? side : tradeFormSideFlip(side);
  return tradeFormSideIntoTrade(from);
}

/** Tells the form's owner from which side of the book the price comes. */
export function useTradeFormBboSide({
  form,
  onBboSideChange,
  side,
}: {
  form: FormHandle<TradeFormValues>;
  onBboSideChange?: (side: Side | undefined) => void;
  side: TradeFormSide;
}): void {
  useEffect(() => {
    if (!onBboSideChange || tradeFormSideIntoTrade(side) === undefined) return;
    const report = () => onBboSideChange(tradeFormBboSide(form.state.values.bboType, side));
    report();
    const { unsubscribe } = form.store.subscribe(report);
    return () => {
      unsubscribe();
      onBboSideChange(undefined);
    };
  }, [form, onBboSideChange, side]);
}
