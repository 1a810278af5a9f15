import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { type FormHandle, useFormFieldSync } from '#/shared/designSystem';
import type { TradeFormValues } from './TradeFormValues';
import { tradeFormAmountFromPercent, tradeFormPercentFromAmount } from './tradeFormAmountShare';

export type TradeFormBindMemory<Field extends string> = {
  /** The field that the user changed last, when the form was shown before. */
  initialLastField?: Field;
  onLastFieldChange?: (field: Field) => void;
};

/** Keeps the amount and its share of the maximum in step. */
export function useTradeFormAmountMaxBind({
  form,
  initialLastField,
  isStock,
  market,
  max,
  onLastFieldChange,
}: TradeFormBindMemory<'amount' | 'amountPercent'> & {
  form: FormHandle<TradeFormValues>;
  /** False when the amount is money to spend. */
  isStock?: boolean;
  market: MarketMeta;
  max: string;
}): void {
  const { minStepAmount, moneyPrecision, stepSize, stockPrecision, tickSize } = market;
  const updaters = {
    amount: () => {
      const percent = form.getFieldValue('amountPercent');
      const steps = { minStepAmount, moneyPrecision, stepSize, stockPrecision, tickSize };
      form.setFieldValue(
        'amount',
        tradeFormAmountFromPercent({ isStock, market: steps, max, percent }),
      );
    },
    amountPercent: () => {
      const amount = form.getFieldValue('amount');
      form.setFieldValue('amountPercent', tradeFormPercentFromAmount(amount, max));
    },
  };
  useFormFieldSync(form, updaters, {
    initialLastField,
    onLastFieldChange: (field) => onLastFieldChange?.(field as 'amount' | 'amountPercent'),
  });
}
