import { useEffect, useEffectEvent } from 'react';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useFormValue } from '#/shared/designSystem';
import { formFieldErrorsClear } from '#/shared/designSystem/components/formHeadless/formSubmitErrors';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { tradeFormIsAboveMax, tradeFormNeed } from '../../utils/orderForm/tradeFormFunds';
import type { TradeFormFieldsProps } from './TradeFormFieldsProps';

type TradeBalanceGapProps = Pick<TradeFormFieldsProps, 'market' | 'mode' | 'side'> & {
  isAboveMax: boolean;
  /** `need` follows the order book. */
  isEstimate?: boolean;
  /** The money has come: the amount is no longer too much. */
  onCovered: () => void;
  isPending: boolean;
  isReducing: boolean;
  /** What the order can trade at most; nothing while it isn't known. */
  max: string | undefined;
  /** What a spot order takes. */
  need: string | undefined;
};

/** Where the money is that an order lacks, and the way to bring it. */
export function TradeBalanceGap(props: TradeBalanceGapProps) {
  const { isAboveMax, isEstimate, isPending, isReducing, market, max, mode, need, side } = props;
  const coveredTell = useEffectEvent(props.onCovered);
  useEffect(() => {
    if (!isAboveMax) coveredTell();
  }, [isAboveMax]);

  if (mode === TradeMode.Spot) {
    return (
      <BalanceGapAlert
        amount={need}
        balance={BALANCE_PAYERS.terminal}
        isEstimate={isEstimate}
        isNarrow
        isPending={isPending}
        ticker={side === TradeFormSide.Sell ? market.stockTicker : market.moneyTicker}
      />
    );
  }
  // Any currency backs a position: what is lacking can't be told in one of them.
  if (side === TradeFormSide.Close || isReducing || !(isAboveMax || max === '0')) return null;
  return (
    <BalanceGapAlert
      amount="more"
      balance={BALANCE_PAYERS.margin_order}
      isNarrow
      isPending={isPending}
      ticker={CURRENCY_STABLE}
    />
  );
}

export function TradeFormBalanceGap({
  order: { depthCost, form, isStock, max },
  type,
  ...props
}: Pick<TradeFormFieldsProps, 'market' | 'mode' | 'order' | 'side' | 'type'>) {
  const { isSubmitting, values } = useFormValue(form, (state) => ({
    isSubmitting: state.isSubmitting,
    values: state.values,
  }));
  return (
    <TradeBalanceGap
      {...props}
      isAboveMax={tradeFormIsAboveMax({ max, values })}
      isEstimate={depthCost !== undefined}
      isPending={isSubmitting}
      isReducing={values.reduceOnly ?? false}
      max={max}
      need={tradeFormNeed({ depthCost, isStock, max, side: props.side, type, values })}
      onCovered={() => {
        formFieldErrorsClear(form, 'amount');
        formFieldErrorsClear(form, 'total');
      }}
    />
  );
}
