/*
 * Asks the user to confirm a purchase of crypto, then sends it. Data runs in a chain: the
 * provider's settings give the amount left after the fee, that amount gives the estimate of what
 * arrives, and the pay button waits for both, and for the card if one is used. On submit the form
 * checks the security code and hands the deposit call of the chosen method to paymentRun. The
 * modal resolves with the answer, or with undefined when the outcome is unknown, and usePurchase
 * goes on from there.
 */
import { View } from 'react-native';
import { formatFiat } from '#/features/deposit/components/fiat/depositFeeBoxes';
import { depositAmountExpected } from '#/features/deposit/core/utils/depositFees';
import { PlatformPayButton } from '#/features/payment/components/PlatformPayButton';
import { useBuyCryptoCard } from '#/features/payment/core/api/card';
import { paymentRun } from '#/features/payment/utils/paymentRun';
import { isApiError } from '#/shared/api/core/error/apiError';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import {
  FormSubmitButton,
  Loader,
  LoadFailed,
  Modal,
  type ModalProps,
  Row,
  RowSimple,
  SPACE,
  Text,
  useForm,
  useFormState,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatAbout } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { buyCryptoEstimateQuery } from '../../core/api/estimate';
import {
  type BuyCryptoDepositParams,
  type BuyCryptoDepositResult,
  useBuyCryptoOpenBankingPayDeposit,
  useBuyCryptoPlatformPayDeposit,
  useBuyCryptoSavedCardPayDeposit,
  useBuyCryptoZenPayDeposit,
} from '../../core/api/purchase';
import type { BuyCryptoFormState, BuyCryptoFormValues } from '../../core/buyCryptoForm';
import {
  BuyCryptoMethod,
  buyCryptoMethodHasSwissDisclaimer,
  buyCryptoMethodTitle,
} from '../../core/buyCryptoSettings';
import { useBuyCryptoFormProvider } from '../../core/useBuyCryptoEstimate';
import { buyCryptoCapturePurchaseCreate } from '../../utils/buyCryptoCapture';
import { CardCvvField, cvvIsValid } from '../card/cardFields';
import { BuyCryptoMethodIcon } from '../method/methodIcons';

/**
 * params is what gets sent. state is the checked form, which the modal shows and takes the method
 * from, while stateRaw holds the form's own values for the provider lookup and the report.
 */
type Purchase = {
  cardToken?: string;
  params: BuyCryptoDepositParams;
  state: BuyCryptoFormState;
  stateRaw: BuyCryptoFormValues;
};

/** Nothing when nobody knows whether it was sent. */
type PurchaseSent = { answer: BuyCryptoDepositResult; isPageClosed: boolean } | undefined;

/** Sends the purchase in the way of its method, and reports how that went. */
function useCharge({ params, state, stateRaw }: Purchase) {
  // Hooks may not be called conditionally, so the deposits of all the methods listed here are set
  // up on each render, and one is picked at the charge.
  const deposits: Partial<
    Record<BuyCryptoMethod, (params: BuyCryptoDepositParams) => Promise<BuyCryptoDepositResult>>
  > = {
    [BuyCryptoMethod.Checkout]: useBuyCryptoSavedCardPayDeposit(),
    [BuyCryptoMethod.GooglePay]: useBuyCryptoPlatformPayDeposit(),
    [BuyCryptoMethod.Ivy]: useBuyCryptoOpenBankingPayDeposit(),
    [BuyCryptoMethod.Zen]: useBuyCryptoZenPayDeposit(),
  };
  const isCard = state.method === BuyCryptoMethod.Checkout;
  // One report serves both outcomes: a failure has an error and a null id, a purchase that was
  // made has an id and no error. A card answer without a transactionId is reported with neither.
  const report = (id: string | null, error?: unknown) =>
    buyCryptoCapturePurchaseCreate({
      amount: params.amount,
      chipsSelected: stateRaw.isReceiveChips ?? false,
      currencyFrom: params.ticker,
      currencyTo: params.crypto,
      error: error ? captureErrorMake(error) : null,
      id,
      paymentMethod: params.paymentMethod,
    });
  return {
    charge: async () => {
      // The method must have an entry in deposits, or this throws. P2p has none: usePurchase sends
      // it to its own screen before the modal opens.
      const answer = await deposits[state.method]!(params);
      // A card payment is reported whatever the answer holds, the other methods only once there is
      // a transaction.
      if (isCard || answer.transactionId) report(answer.transactionId ?? null);
      return answer;
    },
    // For methods other than the card, errors that didn't come from the API go unreported.
    onError: (error: unknown) => (isCard || isApiError(error)) && report(null, error),
  };
}

/** Shows what is charged and what arrives, and stays locked until the bank has had its turn. */
export function BuyCryptoConfirmModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<Purchase, PurchaseSent>) {
  const { cryptoTicker, fiatAmount, fiatTicker, method } = payload.state;
  const isCard = method === BuyCryptoMethod.Checkout;
  const card = useBuyCryptoCard(isCard ? payload.cardToken : undefined);
  const provider = useBuyCryptoFormProvider(payload.stateRaw);
  const net = provider.data && depositAmountExpected(fiatAmount, provider.data);
  // Without a fee that is told, the purchase is told as it is before one.
  const hasFee = net?.amount !== undefined;
  // The estimate is for what is left after the fee. If net.amount is '98' for a fiatAmount of
  // '100', then '98' is asked for; if no fee is told, net.amount is undefined and '100' is asked
  // for. Until net is known, the amount passed is empty.
  const estimate = useQuery(
    buyCryptoEstimateQuery({
      amount: net ? (net.amount ?? fiatAmount) : '',
      cryptoTicker,
      fiatTicker,
      isReceive: false,
      method,
    }),
  );
  const charge = useCharge(payload);

  const form = useForm({
    defaultValues: { cvv: '' },
    validators: {
      // Only a card needs the code, so the empty default doesn't stop the other methods. When the
      // check fails, the error lands on the field and onSubmit isn't run.
      onSubmit: ({ value }) =>
        isCard && !cvvIsValid(value.cvv)
          ? { fields: { cvv: t('buyCrypto.confirm.cvvInvalid') } }
          : undefined,
    },
    // charge brings both the sending and the report of an error. card is undefined for the other
    // methods, so a code and token go along only with a card payment.
    onSubmit: ({ value }) =>
      paymentRun({
        ...charge,
        isBillingNeeded: provider.data?.options?.isNeedBillingInfo,
        hasDisclaimer: buyCryptoMethodHasSwissDisclaimer(method),
        card: card && { cvv: value.cvv, token: card.token },
        onBillingMissing: () => onReject(),
      }),
    action: {
      whereToLook: t('payment.whereToLook'),
      onDone: onResolve,
      // Undefined tells usePurchase that the money may have gone: it runs onSpent and shows no
      // result.
      onUnknown: () => onResolve(undefined),
    },
  });
  const { isSubmitting } = useFormState(form);

  const isReady = net && estimate.data && (card || !isCard);
  // Only looked at while net or the estimate is missing, so an error doesn't take away figures
  // that are already there. A retry fetches both again, as either may be the one that failed.
  const hasFailed = provider.isError || estimate.isError;
  const total = formatFiat(fiatAmount, fiatTicker);
  return (
    <Modal
      isConfirmation
      onClose={onReject}
      question={`${net?.fee} ${estimate.data?.cryptoAmount}`}
      testID="BuyCryptoConfirmModal"
    >
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Modal.Title>{t('buyCrypto.confirm.title')}</Modal.Title>
        {net && estimate.data ? (
          <>
            <View>
              <Text>{t(`buyCrypto.form.${hasFee ? 'afterFee' : 'receiveBeforeFee'}`)}</Text>
              <Text testID="BuyCryptoConfirm/receive" variant="accent-l">
                {formatAbout(formatMoney(estimate.data.cryptoAmount, cryptoTicker))}
              </Text>
              <Text color="textHint" variant="body-s">
                {t('buyCrypto.confirm.rateNote')}
              </Text>
            </View>
            <View>
              <RowSimple
                testID="BuyCryptoConfirm/amount"
                text={total}
                title={t('buyCrypto.form.pay')}
              />
              <RowSimple
                testID="BuyCryptoConfirm/fee"
                text={formatFiat(net.fee, fiatTicker)}
                title={t('buyCrypto.confirm.fee')}
              />
              <Row>
                <Row.Title>{t('buyCrypto.form.method')}</Row.Title>
                <Row.Item position="end">
                  <BuyCryptoMethodIcon cardNumber={card?.cardNumber} method={method} />
                  <Row.Text>{buyCryptoMethodTitle({ card, method, t })}</Row.Text>
                </Row.Item>
              </Row>
            </View>
          </>
        ) : hasFailed ? (
          <LoadFailed
            onRetry={() => Promise.all([provider.refetch(), estimate.refetch()])}
            title={t('buyCrypto.confirm.failed')}
          />
        ) : (
          <Loader size={32} style={{ alignSelf: 'center', marginVertical: 96 }} />
        )}
        {isCard && <CardCvvField form={form} name="cvv" />}
      </Modal.Content>
      <Modal.ButtonContainer>
        {method === BuyCryptoMethod.GooglePay ? (
          isReady && (
            <PlatformPayButton loading={isSubmitting} onPress={() => void form.handleSubmit()} />
          )
        ) : (
          <FormSubmitButton
            disabled={!isReady}
            form={form}
            testID="BuyCryptoConfirm/pay"
            text={t('buyCrypto.confirm.pay', { amount: total })}
          />
        )}
      </Modal.ButtonContainer>
    </Modal>
  );
}
