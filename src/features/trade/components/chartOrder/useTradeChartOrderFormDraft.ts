import { useEffect, useState } from 'react';
import { useStore } from '#/shared/designSystem';
import {
  type TradeChartOrderFormDraft,
  TradeChartOrderSurface,
} from '../../core/chartOrder/TradeChartOrder';
import type { TradeChartOrderFormKind } from '../../core/chartOrder/TradeChartOrderFormKind';
import {
  tradeChartOrderChartFormGet,
  tradeChartOrderStore,
  tradeChartOrderStoreActions,
} from '../../core/chartOrder/tradeChartOrderStore';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeFormHandle } from '../../utils/orderForm/TradeFormValues';

const { Chart } = TradeChartOrderSurface;

/**
 * What the form begins with. Money to spend isn't an amount to sell: "100" USDT mustn't become
 * 100 BTC when the direction changes.
 */
function draftFor(
  draft: TradeChartOrderFormDraft | undefined,
  direction: TradeFormSide,
): TradeChartOrderFormDraft | undefined {
  if (!draft || draft.values?.isStock || direction === TradeFormSide.Buy) return draft;
  return { ...draft, values: { ...draft.values, amount: '', isStock: undefined } };
}

/** What the user had entered in the form, and how the form remembers more. */
export function useTradeChartOrderFormDraft(
  kind: TradeChartOrderFormKind,
  direction: TradeFormSide,
) {
  const [saved] = useState(() => draftFor(tradeChartOrderChartFormGet(kind), direction));
  const isTpsl = useStore(
    tradeChartOrderStore,
    ({ forms }) => forms[Chart]?.kind === kind && forms[Chart].isTpsl === true,
  );
  const unit = useStore(
    tradeChartOrderStore,
    ({ forms }) => (forms[Chart]?.kind === kind && forms[Chart].unit) || 'amount',
  );
  const { setForm } = tradeChartOrderStoreActions();
  return {
    isTpsl,
    saved,
    unit,
    handleAmountMaxLastField: (amountMaxLastField: 'amount' | 'amountPercent') =>
      setForm(Chart, kind, { amountMaxLastField }),
    handleAmountTotalLastField: (amountTotalLastField: 'amount' | 'total') =>
      setForm(Chart, kind, { amountTotalLastField }),
    handleUnit: (next: typeof unit) => setForm(Chart, kind, { unit: next }),
    handleTpsl: (isOn: boolean) => {
      if (isOn !== isTpsl) setForm(Chart, kind, { isTpsl: isOn });
    },
  };
}

/** Keeps what the user enters for the next time that the form appears. The price is the chart's. */
export function useTradeChartOrderFormSave({
  form,
  isStock,
  kind,
}: {
  form: TradeFormHandle;
  /** The unit in which the amount counts, whoever chose it. */
  isStock: boolean;
  kind: TradeChartOrderFormKind;
}): void {
  useEffect(() => {
    const save = () => {
      const { amount, amountPercent, stopLoss, takeProfit, total, ...chosen } = form.state.values;
      // A unit that nobody has chosen goes with the amount that was typed in it.
      const unit = { isStock: amount ? isStock : chosen.isStock };
      const values = { amount, amountPercent, ...unit, stopLoss, takeProfit, total };
      tradeChartOrderStoreActions().setForm(Chart, kind, { values });
    };
    save();
    let { values } = form.state;
    const { unsubscribe } = form.store.subscribe((state) => {
      if (state.values === values) return;
      values = state.values;
      save();
    });
    return unsubscribe;
  }, [form, isStock, kind]);
}
