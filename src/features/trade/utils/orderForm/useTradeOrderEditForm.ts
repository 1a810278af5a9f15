/*
 * Builds the form for changing an open order and takes its submit from the typed values to the
 * exchange. The live order feeds the fields, and the submit works with the record that the form
 * hands over, not with the order the screen was opened with. A price that would trade at once is
 * asked about first, then the change is sent and its outcome captured. A failure is thrown on to
 * the form after it has been captured.
 */
import { z } from 'zod';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { type FormHandle, modalPresent, toastSuccessShow, useForm } from '#/shared/designSystem';
import {
  numericOrEmpty,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { TradeOrderAtOnceModal } from '../../components/orderForm/TradeOrderAtOnceModal';
import { tradeUnreadAsk } from '../../components/prompts/tradeUnreadAsk';
import { tradeOrderRead } from '../../core/openOrder/tradeOrderMarketQuery';
import {
  tradeOrderEditMutation,
  tradeOrderEditSubmit,
  tradeOrderHasActivation,
  tradeOrderHasPrice,
} from '../../core/order/placement/tradeOrderEditSubmit';
import { tradeFormSideFromTrade } from '../../core/order/TradeFormSide';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { TradeFormLimitFlag } from '../../core/order/tradeOrderEnums';
import { tradeOrderIsTpsl } from '../../core/order/tradeOrderTpsl';
import { tradeOrderTypeFromTrade } from '../../core/order/tradeOrderTypes';
import { tradeOrderIntoMode } from '../../core/order/tradeOrderValues';
import { tradeTpslRefusal } from '../../core/order/tradeTpslRefusal';
import { type TradeOffers, tradeOffersTake } from '../../core/orderBook/tradeOffers';
import { TradePositionSide } from '../../core/position/TradePositionSide';
import { Side, tradeSideFlip } from '../../core/Side';
import { type TradeFormSubmitAnalytics, tradeCaptureFormSubmit } from '../analytics/tradeCapture';
import { TradeFormLocation } from '../analytics/tradeCaptureSources';
import type { TradeFormValues } from './TradeFormValues';

const decimal = numericOrEmpty.optional();
const required = decimal.superRefine(validationNotEmpty);

const tradeOrderEditFormSchema = z.object({
  activationPrice: decimal,
  amount: decimal,
  price: decimal,
  side: z.enum(Side).optional(),
  total: decimal,
});

/** What the change of this order will say must be there: an emptied amount is no amount. */
function tradeOrderEditSchemaFor(order: TradeOrder) {
  // Required follows the kind of order: demanding a price from an order that has none would stop
  // each of its submits.
  return tradeOrderEditFormSchema.extend({
    activationPrice: tradeOrderHasActivation(order) ? required : decimal,
    amount: required,
    price: tradeOrderHasPrice(order) ? required : decimal,
  });
}

function analyticsMake(
  order: TradeOrder,
  market: MarketMeta,
  values: TradeFormValues,
): TradeFormSubmitAnalytics {
  // The values come first, so that the order's own fields win where both have the same name.
  // `error` is null until a failure overwrites it.
  return {
    ...values,
    error: null,
    limitFlag: order.post_only ? TradeFormLimitFlag.PostOnly : undefined,
    location: TradeFormLocation.Edit,
    market: order.marketName,
    mode: tradeOrderIntoMode(order, market),
    orderType: tradeOrderTypeFromTrade(order.type),
    positionSide: order.position_side ?? TradePositionSide.OneWay,
    side: tradeFormSideFromTrade(order.side),
  };
}

/** A refused guard by the field that names its price. */
function errorForEdit(error: unknown, order: TradeOrder): unknown {
  // A guard has one trigger price, so a refusal of either its stop-loss or its take-profit belongs
  // to the same field. Its side is flipped because it trades against the position it protects: a
  // selling guard belongs to a bought position.
  const isGuard = tradeOrderIsTpsl(order);
  const field = isGuard || !tradeOrderHasPrice(order) ? 'activationPrice' : 'price';
  const side = isGuard ? tradeSideFlip(order.side) : order.side;
  return tradeTpslRefusal(error, side, { sl: field, tp: field });
}

/** Asks before a new price meets offers that are there already. */
async function atOnceAsk(
  { deal_stock: filled, post_only: isPostOnly, price: before, side }: TradeOrder,
  { amount = '0', price = '' }: TradeFormValues,
  { market, offers }: { market: MarketMeta; offers: TradeOffers | undefined },
): Promise<void> {
  const isBuy = side === Side.Buy;
  // Only a move towards the other side counts: a purchase at 100 raised to 100.5 does, one lowered
  // to 90 or left at 100 doesn't.
  const isMoved = isBuy ? Number(price) > Number(before) : Number(price) < Number(before);
  // The exchange refuses one that only waits.
  if (!isMoved || isPostOnly) return;
  // What is filled already can't trade again: of an amount of 1 with 0.4 filled, 0.6 is compared
  // with the offers and shown in the question.
  const left = new Decimal(amount).minus(filled);
  // Known offers that the order wouldn't take end it without a question. While the offers are
  // unknown, a moved price is asked about, as it might meet one.
  if (offers && tradeOffersTake(offers, { amount: left, price, side }).amount.isZero()) return;
  const format = (value: Decimal.Value, currency: string) =>
    formatMoney(value, currency, { exact: true });
  await modalPresent(TradeOrderAtOnceModal, {
    amount: format(left, market.stockTicker),
    isBuy,
    price: format(price, market.moneyTicker),
  });
}

/**
 * The form that changes an open order; `onDone` runs once the exchange has. Without an answer the
 * form stays as it was filled in: the same change may be sent twice.
 */
export function useTradeOrderEditForm({
  market,
  offers,
  onDone,
  order,
  live = order,
}: {
  /** What others offer the order; unknown until it comes. */
  offers?: TradeOffers;
  /** The order as it is now. */
  live?: TradeOrder;
  market: MarketMeta;
  onDone: () => void;
  order: TradeOrder;
}): FormHandle<TradeFormValues> {
  return useForm<TradeFormValues, unknown, TradeOrder>({
    edits: {
      record: live,
      read: tradeOrderRead(order, () => tradeUnreadAsk(live)),
      // Names the order's fields as the form does, so that a later state of the order can be laid
      // over what the user hasn't typed.
      values: (now) => ({
        activationPrice: now.activation_price,
        amount: now.amount,
        flag: now.post_only ? TradeFormLimitFlag.PostOnly : undefined,
        price: now.price,
      }),
    },
    validators: { onSubmit: tradeOrderEditSchemaFor(order) },
    onSubmit: async ({ record: now, value }) => {
      // An order that waits for its activation price isn't compared with the offers, and one
      // without a price has nothing to compare.
      if (tradeOrderHasPrice(now) && !tradeOrderHasActivation(now)) {
        // Outside the `try`: if the question rejects, the submit ends with nothing sent and no
        // failure captured.
        await atOnceAsk(now, value, { market, offers });
      }
      // Made before the request, so that success and failure report the same values.
      const analytics = analyticsMake(now, market, value);
      try {
        await mutationExecute(tradeOrderEditMutation(), tradeOrderEditSubmit(now, value));
      } catch (cause) {
        // The form gets the error assigned to its field, while the capture keeps the original
        // cause.
        const error = errorForEdit(cause, now);
        tradeCaptureFormSubmit({ ...analytics, error: captureErrorMake(cause) });
        // Only a refusal gets its toast here. Other failures, such as a missing answer, are left
        // to the form, which learns of each one by the `throw`.
        if (apiErrorIsRefusal(error)) apiErrorShowToast(error);
        throw error;
      }
      tradeCaptureFormSubmit(analytics);
      toastSuccessShow(t('tradeEditOrder.success'));
    },
    action: {
      whereToLook: t('trade.form.toast.unknown.text'),
      isLive: true,
      onDone,
    },
  });
}
