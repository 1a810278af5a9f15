/*
 * Confirms and places the order of a physical or a disposable card through one shared fee modal.
 * The payload's shape decides the kind: it sets where the price comes from, which rows are shown
 * and which mutation runs as the charge. Both order functions pass their promise through the same
 * reporting step, so success and failure are captured without changing what the modal receives.
 * The issued card is the result of the charge.
 */
import { CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type CaptureErrorRecord, captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { type ModalProps, toastSuccessShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import {
  type CryptoCardAggregator,
  type CryptoCardDeliveryAddress,
  type CryptoCardIssued,
  cryptoCardDisposableReplaceMutation,
  cryptoCardOrderMutation,
} from '../core/api/cryptoCardOrders';
import { cryptoCardFeesQuery } from '../core/api/cryptoCardService';
import {
  CryptoCardCaptureOrderClickLocation,
  cryptoCardCaptureOrderClick,
  cryptoCardCaptureOrderCreate,
} from '../core/cryptoCardCapture';
import { CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID } from '../core/cryptoCardConstants';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { type CryptoCardCharge, CryptoCardFeeModal } from '../deposit/CryptoCardFeeModal';
import { CryptoCardFeeRow } from '../deposit/CryptoCardFeeRow';
import { cryptoCardPriceFormat } from '../deposit/feeRules';
import { cryptoCardAddressText } from './deliveryTexts';

/**
 * The aggregator screen spreads its route params into this payload, so pin, delivery and
 * referralId must keep the same names in both places.
 */
type PhysicalOrder = {
  accountId: string;
  aggregator: CryptoCardAggregator;
  delivery: CryptoCardDeliveryAddress;
  pin: string;
  referralId?: string;
};

/**
 * It must not gain an aggregator field, since the modal tells the two kinds of order apart by that
 * key.
 */
type DisposableOrder = { accountId: string; disposableId: string };

function reported(
  order: Promise<CryptoCardIssued>,
  report: (error: CaptureErrorRecord | null) => void,
): Promise<CryptoCardIssued> {
  // This branch handles the rejection itself, so reporting a failure does not raise an unhandled
  // rejection of its own.
  order.then(
    () => report(null),
    (error) => report(captureErrorMake(error)),
  );
  // The original promise is returned, not the one made by then, so the caller still gets the card
  // or the error.
  return order;
}

/**
 * Currency and isPlatformPay come from the fee modal at the moment of charging; the rest was
 * collected by the earlier steps. The capture fields filled here hold the country and whether
 * there was a referral, but not the PIN, the street or the referral id.
 */
function orderPhysicalCard(order: PhysicalOrder, { currency, isPlatformPay }: CryptoCardCharge) {
  const { accountId, aggregator, delivery, pin, referralId } = order;
  const placed = mutationExecute(cryptoCardOrderMutation(), {
    accountId,
    aggregator: aggregator.name,
    cardType: CryptoCardType.Physical,
    chargeCurrency: currency,
    deliveryAddress: delivery,
    pin,
    referralId,
  });
  return reported(placed, (error) =>
    cryptoCardCaptureOrderCreate({
      currency,
      deliveryCountry: delivery.country,
      deliveryType: aggregator.name,
      error,
      isPlatformPay,
      isReferral: Boolean(referralId),
    }),
  );
}

function orderDisposableCard({ accountId, disposableId }: DisposableOrder, chargeCurrency: string) {
  const cardType = CryptoCardType.Disposable;
  const location = CryptoCardCaptureOrderClickLocation.Dashboard;
  // The placeholder id stands for an account with no disposable card to replace, so a new one is
  // ordered. With another id the replacement is requested by account, and the id itself is not
  // sent.
  const placed =
    disposableId === CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID
      ? mutationExecute(cryptoCardOrderMutation(), { accountId, cardType, chargeCurrency })
      : mutationExecute(cryptoCardDisposableReplaceMutation(), { accountId, chargeCurrency });
  return reported(placed, (error) =>
    cryptoCardCaptureOrderClick({ cardType, error, isReferral: false, location }),
  );
}

function PhysicalRows({ aggregator, delivery }: PhysicalOrder) {
  const { cost, costCurrency, deliveryCost, name } = aggregator;
  const address = (
    <CryptoCardFeeRow
      title={t('cryptoCard.orderConfirmModal.address')}
      value={cryptoCardAddressText(delivery)}
    />
  );
  // Without a separate delivery cost there is nothing to split, so the row names the aggregator
  // instead of a price.
  if (!deliveryCost) {
    return (
      <>
        {address}
        <CryptoCardFeeRow title={t('cryptoCard.order.delivery.price')} value={name} />
      </>
    );
  }
  // The aggregator's cost includes delivery, so the card's share is the difference: a cost of 60
  // with a delivery cost of 10 shows 50 and 10. Decimal keeps 0.3 minus 0.1 at 0.2, where plain
  // numbers would drift.
  return (
    <>
      {address}
      <CryptoCardFeeRow
        title={t('cryptoCard.orderConfirmModal.card')}
        value={cryptoCardPriceFormat(new Decimal(cost).minus(deliveryCost).toFixed(), costCurrency)}
      />
      <CryptoCardFeeRow title={name} value={cryptoCardPriceFormat(deliveryCost, costCurrency)} />
    </>
  );
}

/** Takes the price of a physical or a disposable card and orders it. A failure is told here. */
export function CryptoCardOrderConfirmModal({
  onReject,
  onResolve,
  payload: order,
}: ModalProps<PhysicalOrder | DisposableOrder, CryptoCardIssued>) {
  const { provider } = useCryptoCardAccount();
  // Hooks cannot be conditional, so the fees are queried for a physical order too, although its
  // price comes from the aggregator.
  const { data: fees, isError, refetch } = useQuery(cryptoCardFeesQuery({ provider }));
  const shared = {
    onReject,
    onResolve,
    processingText: t('cryptoCard.orderConfirmModal.toast.processing'),
    testID: 'CryptoCardOrderConfirmModal',
    whereToLook: t('cryptoCard.order.whereToLook'),
  };

  if ('aggregator' in order) {
    return (
      <CryptoCardFeeModal
        {...shared}
        charge={(charge) => orderPhysicalCard(order, charge)}
        cost={order.aggregator}
        title={t('cryptoCard.orderConfirmModal.physical')}
      >
        <PhysicalRows {...order} />
      </CryptoCardFeeModal>
    );
  }
  // A failed order throws before the toast and reaches the fee modal as a rejected charge. The
  // physical order has no toast here because a success screen follows it.
  const charge = async ({ currency }: CryptoCardCharge) => {
    const card = await orderDisposableCard(order, currency);
    toastSuccessShow(t('cryptoCard.order.toastSuccess'));
    return card;
  };
  // Until the fees arrive the cost is undefined. The retry is handed over just when the query has
  // failed, so the modal can tell waiting from failure.
  return (
    <CryptoCardFeeModal
      {...shared}
      charge={charge}
      cost={fees && { cost: fees.disposable, costCurrency: fees.currency }}
      onCostRetry={isError ? refetch : undefined}
      text={t('cryptoCard.orderConfirmModal.disposableText')}
      title={t('cryptoCard.orderConfirmModal.disposable')}
    />
  );
}
