/*
 * Turns a submitted form into one placed order. The typed ticket is first fitted to the position,
 * and the fitted ticket then feeds analytics, the confirmation, the request and the explanation of
 * errors alike. From the chart the order goes out at once; elsewhere it waits for the submit
 * callback of the confirmation modal. Market and IOC orders are followed to their end, so that the
 * caller learns what stayed unfilled. A failure of either way passes through one outer catch,
 * which explains a refusal and rethrows it under the form's field names.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode, tradeModeIntoTab } from '#/features/markets/core/market/TradeMode';
import {
  apiErrorHasField,
  apiErrorIsRefusal,
  apiOutcomeIsUnknown,
  isApiError,
} from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import type { CaptureParams } from '#/shared/capture/core/captureRuntime';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { ModalClosedError } from '#/shared/designSystem/core/modal/ModalClosedError';
import type { TradeFormConfirmPayload } from '../../components/orderForm/TradeFormConfirmModal';
import { tradeOrderMinAmountModalPresentIfNeeded } from '../../components/orderForm/tradeOrderMinAmountModalPresentIfNeeded';
import { TradeChartOrderSurface } from '../../core/chartOrder/TradeChartOrder';
import { tradeChartOrderStoreActions } from '../../core/chartOrder/tradeChartOrderStore';
import { tradeOnboardingStoreActions } from '../../core/onboarding/tradeOnboardingStore';
import { tradeOrderEndAwait } from '../../core/order/placement/tradeOrderEndAwait';
import { tradeFormSideFromTrade } from '../../core/order/TradeFormSide';
import {
  TradeFormLimitFlag,
  TradeFormOrderType,
  TradeOrderType,
} from '../../core/order/tradeOrderEnums';
import { tradeTpslRefusal } from '../../core/order/tradeTpslRefusal';
import { tradeSideExtendedIntoParts } from '../../core/position/TradeSideExtended';
import { tradePositionClosable } from '../../core/position/tradePositionClosable';
import { type TradeFormSubmitAnalytics, tradeCaptureFormSubmit } from '../analytics/tradeCapture';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';
import { tradeFormConfirmRows } from './tradeFormConfirmRows';
import { tradeFormMarketShouldPreMatch } from './tradeFormMarketIsStock';
import { type TradeOrderGap, tradeOrderShortfall } from './tradeOrderShortfall';
import {
  type TradeOrderTicket,
  tradeOrderTicketIsStock,
  tradeOrderTicketPlace,
} from './tradeOrderTicket';
import { tradeOrderTicketFit } from './tradeOrderTicketFit';
import { tradeFormBboSide } from './useTradeFormLinks';

/** The form has no need of it until an order is to be confirmed. */
export const TradeFormConfirmModal = modalLazy(() =>
  import('../../components/orderForm/TradeFormConfirmModal').then((m) => m.TradeFormConfirmModal),
);

export type TradeFormSubmission = {
  location: TradeFormLocation;
  /** Further facts for analytics. */
  getSubmitParams?: () => CaptureParams;
  /** Runs once the exchange has taken the order, or may have. */
  onPlaced?: () => void;
  /** The chart whose order the form edits. */
  surface?: TradeChartOrderSurface;
};

/**
 * Placing needs only the market's name; the confirmation rows, the closable amount and the
 * shortfall need the whole meta.
 */
type Ticket = TradeOrderTicket & { market: MarketMeta };

/**
 * Later keys win: the fixed facts below override equal names among the form's values and the
 * caller's extra parameters. `error` is null for a success, and the failure path replaces just
 * that key.
 */
function analyticsMake(
  { market, mode, side, type, values }: Ticket,
  { getSubmitParams, location }: TradeFormSubmission,
): TradeFormSubmitAnalytics {
  const parts = tradeSideExtendedIntoParts(side);
  return {
    ...values,
    ...getSubmitParams?.(),
    error: null,
    limitFlag: values.flag,
    location,
    market: market.market,
    mode,
    orderType: type,
    positionSide: parts.positionSide,
    side: tradeFormSideFromTrade(parts.side),
  };
}

/** A refusal by the names of the form's fields. */
function errorForForm(cause: unknown, { side, values: { flag } }: Ticket): unknown {
  const fields = { sl: 'stopLoss', tp: 'takeProfit' };
  const error = tradeTpslRefusal(cause, tradeSideExtendedIntoParts(side).side, fields);
  // The exchange names a flag as the request does, the form has one field for both.
  if (!isApiError(error) || !flag || !apiErrorHasField(error, flag)) return error;
  // Moves the messages to the field the form has, in a new error, leaving the caught one
  // unchanged: with the flag `postOnly`, `{ postOnly: [a], price: [b] }` becomes `{ price: [b],
  // flag: [a] }`. The check above makes sure that `errors` exists.
  const { [flag]: flagErrors, ...errors } = error.data.errors!;
  return new HttpError({ ...error.data, errors: { ...errors, flag: flagErrors! } });
}

async function refusalExplain(error: unknown, ticket: Ticket): Promise<void> {
  const { market, mode, side, type, values } = ticket;
  // Whatever was thrown arrives here, a closed confirmation included; only a refusal by the
  // exchange goes further.
  if (!apiErrorIsRefusal(error)) return;
  const isStock = tradeOrderTicketIsStock(ticket);
  await tradeOrderMinAmountModalPresentIfNeeded({
    error,
    market,
    mode,
    payload: {
      amount: values.amount ?? '0',
      errorAmount:
        isStock && (type === TradeFormOrderType.Market || apiErrorHasField(error, 'amount')),
      isStock,
      market: market.market,
      side: tradeFormSideFromTrade(tradeSideExtendedIntoParts(side).side),
      total: values.total,
    },
  });
}

/**
 * Both limit forms are absent: `confirmationMake` falls back to `TradeOrderType.Limit` for a form
 * type without an entry.
 */
const PLAIN_TYPES: { [Type in TradeFormOrderType]?: TradeOrderType } = {
  [TradeFormOrderType.Market]: TradeOrderType.Market,
  [TradeFormOrderType.Oco]: TradeOrderType.Oco,
  [TradeFormOrderType.StopLimit]: TradeOrderType.StopLimit,
  [TradeFormOrderType.StopMarket]: TradeOrderType.StopMarket,
};

/**
 * Reads the same fitted ticket that `place` sends, so the amounts shown are those ordered. Nothing
 * is sent from here; that happens when the modal calls `onSubmit`.
 */
function confirmationMake(
  ticket: Ticket,
  { onSubmit, positionNote }: Pick<TradeFormConfirmPayload, 'onSubmit' | 'positionNote'>,
): TradeFormConfirmPayload {
  const { market, mode, side, type, values } = ticket;
  const isStock = tradeOrderTicketIsStock(ticket);
  const { amount, bboType, flag } = values;
  const { side: tradeSide } = tradeSideExtendedIntoParts(side);
  const bookSide = tradeFormBboSide(bboType, tradeFormSideFromTrade(tradeSide));
  const canPreMatch = type === TradeFormOrderType.Market && tradeFormMarketShouldPreMatch(mode);
  return {
    atBest: amount && bookSide ? { amount, bookSide } : undefined,
    data: tradeFormConfirmRows({ isStock, market, type, values }),
    fee: { ...ticket, bookSide, isStock },
    // It tells of an order that waits at its own price.
    hideDescription: bboType !== undefined,
    limitFlag: flag,
    market,
    mode,
    onSubmit,
    positionNote,
    preMatch: canPreMatch
      ? {
          amount: values.amount!,
          isStock,
          market: market.market,
          side: tradeSide,
        }
      : undefined,
    reduceOnly: values.reduceOnly ?? false,
    side,
    type: PLAIN_TYPES[type] ?? TradeOrderType.Limit,
  };
}

/** Resolves with what the order has left undone; one that may wait has nothing to miss yet. */
async function ticketPlace(ticket: Ticket): Promise<TradeOrderGap | undefined> {
  const { market, side, type, values } = ticket;
  const place = () => tradeOrderTicketPlace(ticket);
  // Only market and IOC orders end at once. For the others `undefined` means that the exchange
  // accepted them, not that they were filled.
  if (type !== TradeFormOrderType.Market && values.flag !== TradeFormLimitFlag.Ioc) {
    await place();
    return undefined;
  }
  const isStock = tradeOrderTicketIsStock(ticket);
  // Placing is handed over as a function, not started beforehand, so `tradeOrderEndAwait` controls
  // when the request goes out relative to its own watching.
  const order = await tradeOrderEndAwait(
    {
      amount: values.amount,
      isSum: !isStock,
      market: market.tradeMarketName,
      side: tradeSideExtendedIntoParts(side).side,
    },
    place,
  );
  // An end that wasn't observed is a result, not an error: the order was placed, and "unseen" lets
  // the caller say so without claiming a fill.
  return order ? tradeOrderShortfall(order, market, isStock) : { kind: 'unseen' };
}

/**
 * Places the order that a form was submitted with, after the user has confirmed it; from the chart
 * at once. Rejects when no order was placed, and when nobody knows.
 */
export async function tradeFormOrderSubmit(
  typed: Ticket,
  submission: TradeFormSubmission,
): Promise<TradeOrderGap | undefined> {
  // Spot has no position to close, so there is nothing to fit the amount to.
  const closable =
    typed.mode === TradeMode.Spot ? undefined : tradePositionClosable(typed.market, typed.side);
  // Use `ticket`, not `typed`, from here on: a reduce-only sell of 9 beside a closable 4 has
  // become a sell of 4.
  const { positionNote, ticket } = tradeOrderTicketFit(typed, closable);
  // Built before the confirmation opens, so `getSubmitParams` runs once and tells of the moment of
  // submission.
  const analytics = analyticsMake(ticket, submission);

  // Clears the chart only when the form edits the preview order; any other surface is left as it
  // is.
  const leave = () => {
    if (submission.surface === TradeChartOrderSurface.Preview) {
      tradeChartOrderStoreActions().clear(TradeChartOrderSurface.Preview);
    }
    submission.onPlaced?.();
  };
  const place = async () => {
    let gap: TradeOrderGap | undefined;
    try {
      gap = await ticketPlace(ticket);
    } catch (error) {
      tradeCaptureFormSubmit({ ...analytics, error: captureErrorMake(error) });
      // The order may exist although the request failed, so the form is left as after a success.
      // The error is still rethrown, because the caller can't report a placed order.
      if (apiOutcomeIsUnknown(error)) leave();
      throw error;
    }
    tradeCaptureFormSubmit(analytics);
    tradeOnboardingStoreActions().notifyOrderPlaced(tradeModeIntoTab(ticket.mode));
    leave();
    return gap;
  };

  try {
    // The `await` is needed: a bare `return` would let a rejection bypass the catch below, and the
    // form would get no explained error.
    if (submission.location === TradeFormLocation.Chart) return await place();
    // Stays undefined until the user submits, which is how the catch below tells a cancelled
    // confirmation from an order already under way.
    let placing: Promise<TradeOrderGap | undefined> | undefined;
    const onSubmit = () => {
      placing = place();
      return placing;
    };
    const confirmation = confirmationMake(ticket, { onSubmit, positionNote });
    return await modalPresent(TradeFormConfirmModal, confirmation).catch((error) => {
      // A link closes the sheet also while the order is on its way: how that ends must be told.
      if (placing && error instanceof ModalClosedError) return placing;
      // Closed before any submit, the modal's own error becomes the rejection, and no order was
      // sent.
      throw error;
    });
  } catch (error) {
    // Runs before the renaming, since it looks for the field names that the exchange uses.
    await refusalExplain(error, ticket);
    throw errorForForm(error, ticket);
  }
}
