/*
 * Holds the grid form, validates it and takes a pressed button through the confirmation modal. The
 * submit function passes the side and the values on, and the form's onSubmit opens the modal with
 * them. When the modal rejects with REJECT_REOPEN, the grid is kept in a ref and the preview
 * screen opens; once this screen has focus again, the same grid is submitted anew. Other errors go
 * on to the form after the minimum-amount modal has had a chance to react.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { z } from 'zod';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { tradeOrderMinAmountModalPresentIfNeeded } from '#/features/trade/components/orderForm/tradeOrderMinAmountModalPresentIfNeeded';
import {
  type TradeFormSide,
  tradeFormSideFromTrade,
} from '#/features/trade/core/order/TradeFormSide';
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

export type GridFormHandle = FormHandle<GridFormValues>;

/** What a grid is being built for. */
export type GridTerms = { market: MarketMeta; mode: TradeMode; side: TradeFormSide };

/** A grid as the pressed button showed it. */
type GridOrder = Omit<GridTerms, 'side'> & { side: TradeSideExtended; values: GridFormValues };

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
      // The path ties the message to the amount, because the check below groups errors by field.
      context.addIssue({ code: 'custom', message: 'validation.aboveZero', path: ['amount'] });
    }
    // Each finding becomes an issue on its own field, so several fields can show an error at the
    // same time.
    for (const { data, field, message } of validateGridForm(values)) {
      context.addIssue({
        code: 'custom',
        message: t(`grid.validation.${message}`, data),
        path: [field],
      });
    }
  });

/**
 * Numbers are kept as text and start blank, so a field not yet filled in differs from a typed
 * zero. Only the percent is a real number.
 */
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
export function useGridForm({ market, mode }: Pick<GridTerms, 'market' | 'mode'>) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  // A ref and not state: storing a grid needs no render, and the focus effect must read the latest
  // one without depending on it.
  const toReopen = useRef<GridOrder>(undefined);

  // The market and mode come from the submitted grid and shadow those of the hook, so a grid
  // reopened later is confirmed on the terms it was pressed with.
  const confirm = async (grid: GridOrder): Promise<undefined> => {
    const { market, mode, side, values } = grid;
    // The modal hands its planned orders over through onPreview, and they are kept here because
    // the rejection itself carries none. They stay empty if it never does.
    let orders: GridPreviewOrder[] = [];
    const onPreview = (planned: GridPreviewOrder[]) => {
      orders = planned;
    };
    const payload = { form: values, market, mode, onPreview, side };
    await modalPresent(GridConfirmModal, payload).catch((error: unknown) => {
      if (error === REJECT_REOPEN) {
        // Stored before navigating, so that the grid is in place when focus returns.
        toReopen.current = grid;
        const { upperPrice } = values;
        navigation.navigate('GridPreview', { market: market.market, orders, upperPrice });
        // Ends the submission as if the modal had been closed. Without a throw the catch would
        // resolve, and the form would take the grid for placed.
        throw new ModalClosedError();
      }
      // Not awaited, so the rethrow below reaches the form without waiting for this modal. A blank
      // amount is sent as 0.
      void tradeOrderMinAmountModalPresentIfNeeded({
        error,
        market,
        mode,
        payload: {
          amount: values.amount || '0',
          errorAmount: isApiError(error) && apiErrorHasField(error, 'amount'),
          market: market.market,
          orderCount: Number(values.gridSize),
          side: tradeFormSideFromTrade(tradeSideExtendedIntoParts(side).side),
          total: values.total,
        },
      });
      throw error;
    });
  };

  // Valid values leave the error undefined, which means nothing to report; otherwise the result
  // maps each field to its messages.
  const form = useTradeForm<GridFormValues, GridOrder>({
    check: ({ values }) => {
      const { error } = gridSchema.safeParse(values);
      return error && z.flattenError(error).fieldErrors;
    },
    defaultValues: DEFAULTS,
    onSubmit: confirm,
    // Six fields say for themselves what they lack.
    onSubmitInvalid: noop,
    action: { whereToLook: t('grid.cancel.unknown'), isLive: false },
  });

  // The callback is memoized because useFocusEffect runs again whenever it receives a new one. On
  // the first focus the ref is empty and nothing happens.
  useFocusEffect(
    useCallback(() => {
      const remembered = toReopen.current;
      // Cleared before submitting, so that a later return to this screen doesn't open the
      // confirmation again. Choosing the preview once more stores the grid afresh.
      toReopen.current = undefined;
      if (remembered) void form.handleSubmit(remembered);
    }, [form]),
  );

  // The side comes from the button and the values from the moment of the press; together with
  // market and mode they form the grid that confirm receives.
  const submit: TradeFormSubmitSide<GridFormValues> = (side, values) =>
    tradeFormSubmitPress(form, { market, mode, side, values }, features);
  return { form, submit };
}
