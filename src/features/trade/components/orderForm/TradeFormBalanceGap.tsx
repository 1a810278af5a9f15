import { useEffect } from 'react';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useFormValue } from '#/shared/designSystem';
import { formFieldErrorsClear } from '#/shared/designSystem/components/formHeadless/formSubmitErrors';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradeFormIsAboveMax, tradeFormNeed } from '../../utils/orderForm/tradeFormFunds';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';

/** Where the money is that an order lacks, and the way to bring it. */
export function TradeFormBalanceGap({
  market,
  mode,
  order: { form, isStock, max },
  side,
  type,
}: Pick<TradeFormFieldsProps, 'market' | 'mode' | 'order' | 'side' | 'type'>) {
  const { isSubmitting, values } = useFormValue(form, (state) => ({
    isSubmitting: state.isSubmitting,
    values: state.values,
  }));
  const isAboveMax = tradeFormIsAboveMax({ max, values });
  useEffect(() => {
    // The money has come.
    if (!isAboveMax) formFieldErrorsClear(form, 'amount');
  }, [form, isAboveMax]);

  if (mode === TradeMode.Spot) {
    return (
      <BalanceGapAlert
        amount={tradeFormNeed({ isStock, max, side, type, values })}
        balance={BALANCE_PAYERS.terminal}
        isNarrow
        isPending={isSubmitting}
        ticker={side === TradeFormSide.Sell ? market.stockTicker : market.moneyTicker}
      />
    );
  }
  // Any currency backs a position: what is lacking can't be told in one of them.
  const isOpening = side !== TradeFormSide.Close && !values.reduceOnly;
  if (!isOpening || !(isAboveMax || max === '0')) return null;
  return (
    <BalanceGapAlert
      amount="more"
      balance={BALANCE_PAYERS.margin_order}
      isNarrow
      isPending={isSubmitting}
      ticker={CURRENCY_STABLE}
    />
  );
}
