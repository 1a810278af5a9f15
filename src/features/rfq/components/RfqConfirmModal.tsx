/*
 * Asks for a last confirmation of a quote and then pays it. Submitting the form runs pay, which
 * gathers the terms and calls rfqPay, and resultTell turns the outcome into a toast or a following
 * modal. Both kinds of button submit the same form, so they share validation and the submitting
 * state. Meanwhile the active quote is watched: it closes the modal when the quote has ended and
 * locks the button while a payment is processing.
 */
import { useEffect } from 'react';
import { CardCvvField } from '#/features/buyCrypto/components/card/cardFields';
import { BuyCryptoMethodIcon } from '#/features/buyCrypto/components/method/methodIcons';
import { useBuyCryptoProvider } from '#/features/buyCrypto/core/api/buyCryptoSettings';
import {
  BuyCryptoMethod,
  buyCryptoMethodHasSwissDisclaimer,
  buyCryptoMethodTitle,
} from '#/features/buyCrypto/core/buyCryptoSettings';
import { PlatformPayButton } from '#/features/payment/components/PlatformPayButton';
import { buyCryptoOneTimeCardForget } from '#/features/payment/core/api/card';
import { usePlatformPayBeneficiary } from '#/features/payment/core/api/platformPay';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  AlertAccent,
  FormSubmitButton,
  Modal,
  type ModalProps,
  modalPresent,
  Row,
  SPACE,
  toastErrorShow,
  toastWarningShow,
  useForm,
  useFormState,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { type RfqQuote, rfqActiveQuoteQuery, rfqQuoteReload } from '../core/api/rfqQuote';
import { RfqPaymentStatus } from '../core/rfqEnums';
import { rfqConfirmFormSchema } from '../core/rfqFormSchemas';
import { type RfqPayResult, rfqPay } from '../core/rfqPay';
import type { useRfqPaymentMethod } from '../core/useRfqPaymentMethod';
import { RfqPaymentAmountCard } from './RfqPaymentAmountCard';
import { RfqAutoCancelModal, RfqSuccessModal } from './rfqNotices';

/**
 * The payment method is taken over as the hook returned it, so the modal confirms the choice made
 * beneath it and holds none of its own.
 */
type RfqConfirmPayload = { payWith: ReturnType<typeof useRfqPaymentMethod>; quote: RfqQuote };

/** Names what is charged, and stays locked until the exchange has said what came of it. */
export function RfqConfirmModal({ onReject, onResolve, payload }: ModalProps<RfqConfirmPayload>) {
  const { payWith, quote } = payload;
  const { card, deposit, method, methodId } = payWith;
  const navigation = useNavigation();
  const active = useQueryRealtime(rfqActiveQuoteQuery()).data;
  const provider = useBuyCryptoProvider(deposit);
  const platformPayAsk = usePlatformPayBeneficiary();
  const isPlatformPay = method === BuyCryptoMethod.GooglePay;

  // The code defaults to an empty string for methods without a card. Failures known here come back
  // as a result of kind 'error', so that resultTell is the one place that informs the user.
  const pay = async (cvv = ''): Promise<RfqPayResult> => {
    // Uses the terms at hand and fetches them only if they haven't arrived, which lets an early
    // press wait for them.
    const terms = provider.data ?? (await provider.refetch()).data;
    // Stops before rfqPay is called, so nothing has been started when the terms or the method are
    // missing.
    if (!terms || !methodId) return { kind: 'error', message: t('rfq.payment.error.generic') };
    // The beneficiary is passed as a function, leaving it to rfqPay when to ask. Platform pay is
    // asked with the quote's amount and currency, a card gives its token, and other methods give
    // an empty object. Missing billing data rejects the modal, which closes it.
    const result = await rfqPay({
      beneficiaryAsk: async () => {
        if (isPlatformPay) return platformPayAsk({ amount: quote.amount, ticker: quote.from });
        return card ? { cardToken: card.token } : {};
      },
      card: card && { cvv, token: card.token },
      hasDisclaimer: buyCryptoMethodHasSwissDisclaimer(method),
      isBillingNeeded: terms.options?.isNeedBillingInfo,
      methodId,
      onBillingMissing: () => onReject(),
      quote,
    });
    // A pending payment counts as charged, as its outcome is still open, and the one-time card is
    // forgotten just as after a paid one. After an error the card is kept for another try.
    const isCharged = result.kind === 'paid' || result.kind === 'pending';
    if (isCharged) buyCryptoOneTimeCardForget(card?.token);
    // Anything but a paid result may have left the quote in another state, so it is loaded again.
    // The reload isn't awaited and doesn't delay the message.
    if (result.kind !== 'paid') void rfqQuoteReload();
    return result;
  };
  // An error or a pending payment only shows a toast and leaves the modal open. The other kinds
  // resolve this modal first and then present the next one, which names the success or the reason
  // for the cancellation.
  const resultTell = (result: RfqPayResult) => {
    if (result.kind === 'error') return toastErrorShow(result.message);
    if (result.kind === 'pending') return toastWarningShow(t('rfq.payment.error.pending'));
    onResolve();
    if (result.kind === 'paid') void modalPresent(RfqSuccessModal, { navigation, quote });
    else
      void modalPresent(RfqAutoCancelModal, {
        navigation,
        reason: result.reason,
        ticker: quote.to,
      });
  };
  // The schema is told whether there is a card, since only then is the field for the code
  // rendered. Returning the promise of pay keeps isSubmitting true until the result has been told.
  const form = useForm<{ cvv?: string }>({
    defaultValues: { cvv: '' },
    validators: { onSubmit: rfqConfirmFormSchema(!!card) },
    onSubmit: ({ value }) => pay(value.cvv).then(resultTell),
  });
  const { isSubmitting } = useFormState(form);

  // The screen beneath says what has become of a quote that ended meanwhile.
  const isOver = !isSubmitting && active?.quote === null;
  useEffect(() => {
    if (isOver) onReject();
  }, [isOver, onReject]);

  // Comes from the watched quote and not from the form, so it keeps the button locked after
  // submitting has finished, for instance after a pending result. The notice waits until then, as
  // the button already shows the progress of a submit.
  const isProcessing = active?.payment === RfqPaymentStatus.Processing;
  const amount = formatMoney(quote.amount, quote.from);
  return (
    <Modal isConfirmation onClose={onReject} testID="RfqConfirmModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('rfq.confirm.title')}</Modal.Title>
        <RfqPaymentAmountCard backgroundColor="buttonSecondary" quote={quote} />
        <Row testID="RfqConfirm/method">
          <Row.Title>{t('rfq.payment.method')}</Row.Title>
          <Row.Item position="end">
            {method && <BuyCryptoMethodIcon cardNumber={card?.cardNumber} method={method} />}
            <Row.Text>{buyCryptoMethodTitle({ card, method, t })}</Row.Text>
          </Row.Item>
        </Row>
        {card && <CardCvvField form={form} name="cvv" />}
        {isProcessing && !isSubmitting && (
          <AlertAccent testID="RfqConfirm/processing">
            <AlertAccent.Text>{t('rfq.payment.processing')}</AlertAccent.Text>
          </AlertAccent>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        {isPlatformPay ? (
          <PlatformPayButton
            loading={isSubmitting || isProcessing}
            onPress={() => form.handleSubmit()}
          />
        ) : (
          <FormSubmitButton
            disabled={isProcessing}
            form={form}
            testID="RfqConfirm/pay"
            text={t('rfq.confirm.submit', { amount })}
          />
        )}
      </Modal.ButtonContainer>
    </Modal>
  );
}
