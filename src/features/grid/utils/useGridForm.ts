import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { z } from 'zod';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import { tradeOrderMinAmountModalPresentIfNeeded } from '#/features/trade/components/orderForm/tradeOrderMinAmountModalPresentIfNeeded';
import { TradeFormSide, tradeFormSideFromTrade } from '#/features/trade/core/order/TradeFormSide';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '#/features/trade/core/position/TradeSideExtended';
import { tradeFormSubmitPress } from '#/features/trade/utils/orderForm/tradeFormSubmitPress';
import { useTradeForm } from '#/features/trade/utils/orderForm/useTradeForm';
import type { TradeFormSubmitSide } from '#/features/trade/utils/orderForm/useTradeOrderForm';
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import { type FormHandle, ModalClosedError, modalPresent } from '#/shared/designSystem';
import { numeric } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { noop } from '#/shared/other/core/noop';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { GridConfirmModal, REJECT_REOPEN } from '../components/GridConfirmModal';
import {
  type GridFormValues,
  GridMode,
  type GridPreviewOrder,
  validateGridForm,
} from '../core/gridModel';

export type GridFormHandle = FormHandle<GridFormValues, TradeSideExtended>;

/** What a grid is being built for. */
export type GridTerms = { market: MarketMeta; mode: TradeMode; side: TradeFormSide };

const gridSchema = z
  .object({
    amount: numeric,
    amountPercent: z.number(),
    gridMode: z.enum(GridMode),
    gridSize: numeric,
    lowerPrice: numeric,
    postOnly: z.boolean(),
    reduceOnly: z.boolean().optional(),
    total: numeric,
    upperPrice: numeric,
  })
  .superRefine((values, context) => {
    // What "Max." gives when there is nothing to trade.
    if (convertDecimal(values.amount)?.isZero()) {
      context.addIssue({ code: 'custom', message: 'validation.aboveZero', path: ['amount'] });
    }
    for (const { data, field, message } of validateGridForm(values)) {
      context.addIssue({
        code: 'custom',
        message: t(`grid.validation.${message}`, data),
        path: [field],
      });
    }
  });

const DEFAULTS: GridFormValues = {
  amount: '',
  amountPercent: 0,
  gridMode: GridMode.Arithmetic,
  gridSize: '',
  lowerPrice: '',
  postOnly: false,
  total: '',
  upperPrice: '',
};

/** The grid form and its way to the exchange: confirmation, preview, and the confirmation again. */
export function useGridForm({ market, mode, side }: GridTerms) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const sideToReopen = useRef<TradeSideExtended>(undefined);

  const confirm = (value: GridFormValues, meta: TradeSideExtended) => {
    let orders: GridPreviewOrder[] = [];
    const onPreview = (planned: GridPreviewOrder[]) => {
      orders = planned;
    };
    const payload = { form: value, market, mode, onPreview, side: meta };
    return modalPresent(GridConfirmModal, payload).catch((error: unknown) => {
      if (error === REJECT_REOPEN) {
        sideToReopen.current = meta;
        const { upperPrice } = value;
        navigation.navigate('GridPreview', { market: market.market, orders, upperPrice });
        throw new ModalClosedError();
      }
      void tradeOrderMinAmountModalPresentIfNeeded({
        error,
        market,
        mode,
        payload: {
          amount: value.amount || '0',
          errorAmount: isApiError(error) && apiErrorHasField(error, 'amount'),
          market: market.market,
          orderCount: Number(value.gridSize),
          side: tradeFormSideFromTrade(tradeSideExtendedIntoParts(meta).side),
          total: value.total,
        },
      });
      throw error;
    });
  };

  const form: GridFormHandle = useTradeForm<GridFormValues, TradeSideExtended>({
    defaultValues: DEFAULTS,
    validators: { onSubmit: gridSchema },
    onSubmit: ({ meta, value }) => confirm(value, meta),
    // Six fields say for themselves what they lack.
    onSubmitInvalid: noop,
    action: { whereToLook: t('grid.cancel.unknown'), isLive: false },
  });

  useFocusEffect(
    useCallback(() => {
      const remembered = sideToReopen.current;
      sideToReopen.current = undefined;
      if (remembered) void form.handleSubmit(remembered);
    }, [form]),
  );

  const submit: TradeFormSubmitSide<GridFormValues> = (pressed, shown) =>
    tradeFormSubmitPress({
      features,
      form,
      isClosing: side === TradeFormSide.Close || (mode !== TradeMode.Spot && shown.reduceOnly),
      mode,
      pressed,
      shown,
    });
  return { form, submit };
}
