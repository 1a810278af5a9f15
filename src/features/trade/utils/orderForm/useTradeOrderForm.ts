import { useState } from 'react';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { useFormValue } from '#/shared/designSystem';
import { noop } from '#/shared/other/core/noop';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeFormSide } from '../../core/order/TradeFormSide';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeSideExtended } from '../../core/position/TradeSideExtended';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';
import type { TradeFormHandle, TradeFormValues } from './TradeFormValues';
import { type TradeFormSubmission, tradeFormOrderSubmit } from './tradeFormOrderSubmit';
import {
  tradeFormLimitSchema,
  tradeFormMarketSchema,
  tradeFormOcoSchema,
  tradeFormStopLimitSchema,
  tradeFormStopMarketSchema,
} from './tradeFormSchemas';
import { TRADE_FORM_SIDES } from './tradeFormSides';
import { tradeFormSubmitPress } from './tradeFormSubmitPress';
import { tradeOrderTicketIsStock } from './tradeOrderTicket';
import { useTradeForm } from './useTradeForm';
import { type TradeFormBindMemory, useTradeFormAmountMaxBind } from './useTradeFormAmountMaxBind';
import { type TradeFormMaxima, tradeFormMaxShared, useTradeFormMax } from './useTradeFormMax';

const SCHEMAS = {
  [TradeFormOrderType.LimitSimple]: tradeFormLimitSchema,
  [TradeFormOrderType.LimitAdvanced]: tradeFormLimitSchema,
  [TradeFormOrderType.Market]: tradeFormMarketSchema,
  [TradeFormOrderType.Oco]: tradeFormOcoSchema,
  [TradeFormOrderType.StopLimit]: tradeFormStopLimitSchema,
  [TradeFormOrderType.StopMarket]: tradeFormStopMarketSchema,
};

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
  type: keyof typeof SCHEMAS;
};

export type TradeOrderForm = {
  form: TradeFormHandle;
  /** Whether the amount is in base currency, not money to spend. */
  isStock: boolean;
  /** What 100 percent of the slider stand for; nothing while it isn't known. */
  max: string | undefined;
  /** The maximum of each button. */
  maxima: TradeFormMaxima;
  sides: readonly TradeSideExtended[];
  /** For the button of a side. */
  submit: (side: TradeSideExtended) => Promise<void>;
};

/** The model of an order form: its values, their maximum, and the way to the exchange. */
export function useTradeOrderForm({
  amountMax,
  getSubmitParams,
  initialValues,
  location = TradeFormLocation.Form,
  market,
  mode,
  onSuccess,
  side,
  sides = TRADE_FORM_SIDES[side],
  surface,
  type,
}: TradeOrderFormOptions): TradeOrderForm {
  const features = useAppFeatures();
  const [defaultValues] = useState<TradeFormValues>(() => ({ amountPercent: 0, ...initialValues }));
  const form: TradeFormHandle = useTradeForm<TradeFormValues, TradeSideExtended>(
    {
      defaultValues,
      validators: { onSubmit: SCHEMAS[type] },
      onSubmit: async ({ formApi, meta, value }) => {
        await tradeFormOrderSubmit(
          { market, mode, side: meta, type, values: value },
          { getSubmitParams, location, onSuccess, surface },
        );
        // The same order isn't placed again by a second tap; the price stays.
        if (location === TradeFormLocation.Form) formApi.setFieldValue('amount', '');
      },
    },
    location,
  );
  const isStock = useFormValue(form, ({ values }) =>
    tradeOrderTicketIsStock({ mode, side: sides[0]!, type, values }),
  );
  const maxima = useTradeFormMax({ form, market, mode, type }, side, sides);
  const max = tradeFormMaxShared(maxima, side);
  useTradeFormAmountMaxBind({ form, isStock, market, max: max ?? '0', ...amountMax });
  return {
    form,
    isStock,
    max,
    maxima,
    sides,
    submit: (pressed) =>
      tradeFormSubmitPress({
        features,
        isClosing: side === TradeFormSide.Close || form.state.values.reduceOnly,
        mode,
        // The form has told the user what went wrong, and the error reports too.
        submit: () => form.handleSubmit(pressed).catch(noop),
      }),
  };
}
