import { useEffect, useState } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { formSubmitErrorsReplace, hapticPlayError, useFormValue } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeSideExtended } from '../../core/position/TradeSideExtended';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';
import type { TradeFormHandle, TradeFormValues } from './TradeFormValues';
import { tradeFormIsUnpaid } from './tradeFormFunds';
import {
  TradeFormConfirmModal,
  type TradeFormSubmission,
  tradeFormOrderSubmit,
} from './tradeFormOrderSubmit';
import { type TradeFormKind, tradeFormFaults } from './tradeFormRules';
import { TRADE_FORM_SIDES } from './tradeFormSides';
import { tradeFormSubmitPress } from './tradeFormSubmitPress';
import { type TradeOrderTicket, tradeOrderTicketIsStock } from './tradeOrderTicket';
import { useTradeForm } from './useTradeForm';
import { type TradeFormBindMemory, useTradeFormAmountMaxBind } from './useTradeFormAmountMaxBind';
import {
  type TradeFormMaxima,
  tradeFormMaxShared,
  useTradeFormDepthCost,
  useTradeFormMax,
} from './useTradeFormMax';

/** Milliseconds; by then the phone has drawn the screen, and nobody has filled in an order yet. */
const CONFIRM_PRELOAD_DELAY = 3_000;

export type TradeOrderFormOptions = Partial<TradeFormSubmission> & {
  /** Which of amount and percent was changed last, where the form's state is kept. */
  amountMax?: TradeFormBindMemory<'amount' | 'amountPercent'>;
  /** What the form begins with. */
  initialValues?: TradeFormValues;
  market: MarketMeta;
  mode: TradeMode;
  side: TradeFormSide;
  /** The form's buttons; one for each side by default. */
  sides?: readonly TradeSideExtended[];
  type: TradeFormKind;
};

type Ticket = TradeOrderTicket & { market: MarketMeta; type: TradeFormKind };

/** For the button of a side, and what the form showed when that was touched. */
export type TradeFormSubmitSide<Values> = (side: TradeSideExtended, shown: Values) => Promise<void>;

export type TradeOrderForm = {
  /** What a market buy of an amount costs by the order book. */
  depthCost: string | undefined;
  form: TradeFormHandle;
  /** Whether the amount is in base currency, not money to spend. */
  isStock: boolean;
  /** What 100 percent of the slider stand for; nothing while it isn't known. */
  max: string | undefined;
  /** The maximum of each button. */
  maxima: TradeFormMaxima;
  sides: readonly TradeSideExtended[];
  submit: TradeFormSubmitSide<TradeFormValues>;
};

/** The model of an order form: its values, their maximum, and the way to the exchange. */
export function useTradeOrderForm({
  amountMax,
  getSubmitParams,
  initialValues,
  location = TradeFormLocation.Form,
  market,
  mode,
  onPlaced,
  side,
  sides = TRADE_FORM_SIDES[side],
  surface,
  type,
}: TradeOrderFormOptions): TradeOrderForm {
  const features = useAppFeatures();
  useEffect(() => {
    const preload = () => void TradeFormConfirmModal.preload().catch(noop);
    const timer = setTimeout(preload, CONFIRM_PRELOAD_DELAY);
    return () => clearTimeout(timer);
  }, []);
  const [defaultValues] = useState<TradeFormValues>(() => ({ amountPercent: 0, ...initialValues }));
  const form = useTradeForm<TradeFormValues, Ticket>(
    {
      check: (order) => tradeFormFaults(order.type, order.values),
      defaultValues,
      isByTotal: (order) => !tradeOrderTicketIsStock(order),
      onSubmit: (order) =>
        tradeFormOrderSubmit(order, { getSubmitParams, location, onPlaced, surface }),
      // It is filled at once, and never among the open orders.
      ...(type === TradeFormOrderType.Market && {
        action: {
          whereToLook: t(
            `trade.form.toast.unknown.${mode === TradeMode.Spot ? 'market' : 'position'}`,
          ),
        },
      }),
    },
    location,
  );
  const isStock = useFormValue(form, ({ values }) =>
    tradeOrderTicketIsStock({ mode, side: sides[0]!, type, values }),
  );
  const maxima = useTradeFormMax({ form, market, mode, type }, side, sides);
  const max = tradeFormMaxShared(maxima, side);
  const depthCost = useTradeFormDepthCost({ form, market, mode, type }, side);
  useTradeFormAmountMaxBind({ form, isStock, market, max: max ?? '0', ...amountMax });
  return {
    depthCost,
    form,
    isStock,
    max,
    maxima,
    sides,
    submit: async (pressed, values) => {
      const order = { depthCost, isStock, market, max, mode, pressed, side, type, values };
      if (!tradeFormFaults(type, values) && tradeFormIsUnpaid(order)) {
        const errors = [t('validation.notEnoughBalance')];
        // A form may show either of them.
        const total = type === TradeFormOrderType.Market ? undefined : { total: errors };
        formSubmitErrorsReplace(form, { amount: errors, ...total });
        hapticPlayError();
        return;
      }
      await tradeFormSubmitPress(form, { market, mode, side: pressed, type, values }, features);
    },
  };
}
