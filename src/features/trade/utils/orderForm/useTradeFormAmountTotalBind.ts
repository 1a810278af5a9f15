/*
 * Works out an order's amount from its total and the total from its amount, in two updaters that
 * are handed to useFormFieldSync. Both read the form's values when they run, not those of the last
 * render, and share one set of terms, so that both directions reckon with the same price, fee,
 * side and mode.
 */
import { tradeMarketFeeQuery } from '#/features/markets/core/market/api/tradeMarketFeeQuery';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type FormHandle, useFormFieldSync } from '#/shared/designSystem';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradeFormAmountGet, tradeFormTotalGet } from '../../core/order/tradeFormArithmetic';
import { TradeFormLimitFlag } from '../../core/order/tradeOrderEnums';
import type { TradeFormValues } from './TradeFormValues';
import type { TradeFormBindMemory } from './useTradeFormAmountMaxBind';

/** Keeps the amount and the total in step; a new price changes the one that wasn't typed last. */
export function useTradeFormAmountTotalBind({
  form,
  initialLastField,
  market,
  mode,
  onLastFieldChange,
  side,
}: TradeFormBindMemory<'amount' | 'total'> & {
  form: FormHandle<TradeFormValues>;
  market: MarketMeta;
  mode: TradeMode;
  side: TradeFormSide;
}): void {
  // Undefined until the query has data, and the terms pass it on as such.
  const { data: fee } = useQuery(tradeMarketFeeQuery(market.market));
  const amountPrecision = tradeMarketAmountPrecision(market);
  const pricePrecision = tradeMarketPricePrecision(market);
  const terms = ({ flag, price = '' }: TradeFormValues) => ({
    fee,
    mode,
    postOnly: flag === TradeFormLimitFlag.PostOnly,
    price,
    side,
  });
  const updaters = {
    amount: () => {
      const { total = '', ...values } = form.state.values;
      const order = { ...terms(values), prec: amountPrecision, total };
      // Where no amount comes out, the field is emptied, so that no figure of an earlier total or
      // price stays.
      form.setFieldValue('amount', tradeFormAmountGet(order) ?? '');
    },
    total: () => {
      const { amount = '', ...values } = form.state.values;
      const order = { ...terms(values), amount, prec: pricePrecision };
      form.setFieldValue('total', tradeFormTotalGet(order) ?? '');
    },
  };
  // Flag and price have no updater of their own, but both enter the terms: a change of either
  // makes the derived figure stale.
  useFormFieldSync(form, updaters, {
    alsoUpdateAfter: ['flag', 'price'],
    initialLastField,
    onLastFieldChange: (field) => onLastFieldChange?.(field as 'amount' | 'total'),
  });
}
