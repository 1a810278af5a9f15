import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type FormHandle, useFormFieldSync } from '#/shared/designSystem';
import type { Side } from '../../core/Side';
import { tradeFormTriggerPercent, tradeFormTriggerPrice } from './tradeFormTpsl';

/** Take-profit and stop-loss prices, each with its distance from the entry in percent. */
export type TradeFormTpslValues = {
  sl?: string;
  slPercent?: string;
  tp?: string;
  tpPercent?: string;
};

/** Keeps each trigger price and its distance from the entry price in step. */
export function useTradeFormTpslBind({
  entry,
  form,
  market: { moneyPrecision, tickSize },
  side,
}: {
  entry: string | undefined;
  form: FormHandle<TradeFormTpslValues>;
  market: MarketMeta;
  side: Side;
}): void {
  const read = (name: keyof TradeFormTpslValues) => form.getFieldValue(name);
  const price = (name: 'slPercent' | 'tpPercent') =>
    tradeFormTriggerPrice(read(name), { entry, market: { moneyPrecision, tickSize }, side });
  const percent = (name: 'sl' | 'tp') => tradeFormTriggerPercent(read(name), { entry, side });
  // Apart from each other: a typed stop-loss must not move when the take-profit is typed.
  useFormFieldSync(form, {
    tp: () => form.setFieldValue('tp', price('tpPercent')),
    tpPercent: () => form.setFieldValue('tpPercent', percent('tp')),
  });
  useFormFieldSync(form, {
    sl: () => form.setFieldValue('sl', price('slPercent')),
    slPercent: () => form.setFieldValue('slPercent', percent('sl')),
  });
}
