/*
 * Connects the amount input of the chart's order form to the form's values, its limits and its
 * unit. A limit order keeps separate amount and total fields and shows one of them. A market order
 * has a single field whose meaning depends on isStock. Both pass the minimum and margin errors to
 * the same switch component, with the minimum's error first.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useFormValue } from '#/shared/designSystem';
import {
  TradeChartOrderAmountUnit,
  tradeChartOrderAmountUnitFlip,
} from '../../core/chartOrder/tradeChartOrderRules';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import {
  useTradeChartOrderMaxError,
  useTradeChartOrderMinError,
} from '../../utils/orderForm/tradeChartOrderErrors';
import { useTradeFormAmountTotalBind } from '../../utils/orderForm/useTradeFormAmountTotalBind';
import type { TradeOrderForm } from '../../utils/orderForm/useTradeOrderForm';
import { TradeChartOrderAmountSwitch } from './TradeChartOrderAmountSwitch';
import type { useTradeChartOrderFormDraft } from './useTradeChartOrderFormDraft';

/** What the parts of the chart's order form are given. */
export type TradeChartOrderPartProps = {
  /**
   * Buy or sell even in hedge mode, where side may say open or close instead.
   */
  direction: TradeFormSide;
  /**
   * What outlives a mounted form: saved values, the chosen unit and which field was typed last.
   */
  draft: ReturnType<typeof useTradeChartOrderFormDraft>;
  isMarket: boolean;
  market: MarketMeta;
  mode: TradeMode;
  order: TradeOrderForm;
  side: TradeFormSide;
};

/** The error of an amount that the account's margin can't carry. */
function useMaxError({
  market,
  mode,
  order: { form, max },
  side,
}: TradeChartOrderPartProps): string | undefined {
  const amount = useFormValue(form, ({ values }) => values.amount);
  // Spot orders and closing orders take no new margin, so the check gets no maximum for them.
  const needsMargin = mode !== TradeMode.Spot && side !== TradeFormSide.Close;
  return useTradeChartOrderMaxError({ amount, market, max: needsMargin ? max : undefined });
}

/** The amount of a limit order, typed in either currency. */
export function TradeChartOrderLimitAmount(props: TradeChartOrderPartProps) {
  const { draft, market, mode, order, side } = props;
  const { form } = order;
  const { unit } = draft;
  // The form holds amount and total at once, so the binding has to know which of them the user
  // typed last. The draft supplies that at the start and is told of later changes.
  useTradeFormAmountTotalBind({
    form,
    initialLastField: draft.saved?.amountTotalLastField,
    market,
    mode,
    onLastFieldChange: draft.handleAmountTotalLastField,
    side,
  });
  const { amount, total } = useFormValue(form, ({ values }) => ({
    amount: values.amount,
    total: values.total,
  }));
  const min = useTradeChartOrderMinError({ amount, market, total });
  const maxError = useMaxError(props);
  // The unit doubles as the name of the form field. A flip therefore hands the other unit to the
  // draft and clears nothing here, unlike in a market order.
  const isAmount = unit === TradeChartOrderAmountUnit.Amount;
  return (
    <TradeChartOrderAmountSwitch
      error={min.amount ?? min.total ?? maxError}
      form={form}
      market={market}
      name={unit}
      onUnitFlip={() => draft.handleUnit(tradeChartOrderAmountUnitFlip(unit))}
      placeholder={isAmount ? min.amountText : min.totalText}
      unit={unit}
    />
  );
}

/** The amount of a market order; a spot buy may say instead what to spend. */
export function TradeChartOrderMarketAmount(props: TradeChartOrderPartProps) {
  const { direction, market, mode, order } = props;
  const { form, isStock } = order;
  const amount = useFormValue(form, ({ values }) => values.amount);
  // The single number is checked as what it stands for: 25 with isStock on is an amount of 25,
  // with isStock off a total of 25.
  const min = useTradeChartOrderMinError({
    market,
    ...(isStock ? { amount } : { total: amount }),
  });
  const maxError = useMaxError(props);
  const unitFlip = () => {
    // A number means something else in the other unit.
    form.setFieldValue('amount', '');
    form.setFieldValue('isStock', !isStock);
  };
  // Other market orders get no flip handler, which leaves the ticker as plain text.
  const hasUnits = mode === TradeMode.Spot && direction === TradeFormSide.Buy;
  return (
    <TradeChartOrderAmountSwitch
      error={min.amount ?? min.total ?? maxError}
      form={form}
      market={market}
      name="amount"
      onUnitFlip={hasUnits ? unitFlip : undefined}
      placeholder={isStock ? min.amountText : min.totalText}
      unit={isStock ? TradeChartOrderAmountUnit.Amount : TradeChartOrderAmountUnit.Total}
    />
  );
}
