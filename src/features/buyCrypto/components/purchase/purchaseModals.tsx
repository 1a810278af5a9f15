/*
 * Holds the dialogs around a purchase: consent to the terms before it, and waiting, success or
 * failure after it. They hand their outcome back through onResolve and onReject, and the code that
 * opened them decides what comes next. The waiting dialog alone watches live purchase statuses and
 * resolves by itself; the others wait for a press.
 */
import { useEffect } from 'react';
import { formatFiat } from '#/features/deposit/components/fiat/depositFeeBoxes';
import { earnNavigateTo } from '#/features/earn/utils/earnNavigation';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  ButtonPlainLink,
  ButtonSecondary,
  ButtonSimple,
  Modal,
  ModalInfo,
  type ModalProps,
  ModalResult,
  ResultError,
  ResultPending,
  ResultSimple,
  ResultSuccess,
  SPACE,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  type BuyCryptoDepositStatus,
  buyCryptoDepositStatusFind,
  buyCryptoDepositStatusQuery,
} from '../../core/api/purchaseStatus';
import {
  BuyCryptoFailClickAction,
  buyCryptoCaptureEarnClick,
  buyCryptoCaptureFailClick,
  buyCryptoCaptureTermsDecline,
} from '../../utils/buyCryptoCapture';
import { buyCryptoTermsOpen } from '../method/methodRows';

/** Resolves when the user accepts the terms of buying crypto. */
export function BuyCryptoLegalModal({ onReject, onResolve }: ModalProps) {
  // Only the decline button is captured here; closing the modal rejects just the same, without a
  // capture.
  const decline = () => {
    buyCryptoCaptureTermsDecline();
    onReject();
  };
  // Accepting stores nothing by itself: usePurchase sends the consent along with the purchase, as
  // isTermsAccepted in its params.
  return (
    <Modal isConfirmation onClose={onReject} testID="BuyCryptoLegalModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s }}>
        <Modal.Title>{t('buyCrypto.legal.title')}</Modal.Title>
        <Modal.Text>{t('buyCrypto.legal.text')}</Modal.Text>
        <ButtonSimple
          Button={ButtonPlainLink}
          onPress={buyCryptoTermsOpen}
          style={{ alignSelf: 'flex-start' }}
          text={t('buyCrypto.legal.link')}
        />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="TermsAccept"
          text={t('buyCrypto.legal.accept')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={decline}
          testID="TermsDecline"
          text={t('buyCrypto.legal.decline')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Resolves when this very purchase, if it is known, has ended one way or the other. */
export function BuyCryptoPendingModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<{ isPageClosed: boolean; transactionId?: string }>) {
  // Part of the translation keys: with isPageClosed the texts are buyCrypto.unfinishedModal.title
  // and .text, otherwise those of pendingModal.
  const stage = payload.isPageClosed ? 'unfinishedModal' : 'pendingModal';
  const purchases = useQueryRealtime(buyCryptoDepositStatusQuery()).data;
  // Without a transactionId this is the same lookup that useBuyCryptoModals makes for ends nobody
  // waits for. It only looks; taking the status is left to resultPresent, which usePurchase calls
  // again after this modal.
  const hasEnded = !!buyCryptoDepositStatusFind(purchases, payload.transactionId);
  useEffect(() => {
    // Resolving changes state outside this component, so it happens in an effect and not during
    // render. hasEnded may be true on the first render already, if the end came in while the modal
    // was opening, and the modal then resolves at once.
    if (hasEnded) onResolve();
  }, [hasEnded, onResolve]);
  return (
    <ModalInfo onClose={onReject} testID="BuyCryptoPendingModal">
      <ResultSimple
        Result={ResultPending}
        size="l"
        text={t(`buyCrypto.${stage}.text`)}
        title={t(`buyCrypto.${stage}.title`)}
      />
    </ModalInfo>
  );
}

export function BuyCryptoSuccessModal({
  onReject,
  onResolve,
  payload: { depositStatus },
}: ModalProps<{ depositStatus: BuyCryptoDepositStatus }>) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const { cryptoAmount, cryptoTicker, fiatAmount, fiatTicker } = depositStatus;
  // Of a purchase whose answer got lost, an exchange may tell no more than that it has succeeded.
  const bought = cryptoAmount ? formatMoney(cryptoAmount, cryptoTicker) : cryptoTicker;
  // The modal is resolved before the navigation, so that it isn't left waiting over the next
  // screen.
  const earn = () => {
    buyCryptoCaptureEarnClick();
    onResolve();
    earnNavigateTo(navigation);
  };
  // The texts make do with what is known. With a cryptoAmount the title names the amount, with
  // only a cryptoTicker such as 'BTC' it names that, and with neither it is titleBare. Without a
  // fiatAmount there is no text below it.
  return (
    <ModalResult
      onClose={onReject}
      testID="BuyCryptoSuccessModal"
      Result={ResultSuccess}
      size="l"
      text={
        fiatAmount &&
        t('buyCrypto.successModal.text', { amount: formatFiat(fiatAmount, fiatTicker) })
      }
      title={
        bought
          ? t('buyCrypto.successModal.title', { amount: bought })
          : t('buyCrypto.successModal.titleBare')
      }
    >
      <ButtonSimple
        onPress={() => onResolve()}
        testID="Done"
        text={t('buyCrypto.successModal.done')}
      />
      {featureIsEnabled(features.earn) && (
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={earn}
          testID="Earn"
          text={t('buyCrypto.successModal.earn')}
        />
      )}
    </ModalResult>
  );
}

/** Resolves with what the user wants to do about it. */
export function BuyCryptoFailedModal({
  onReject,
  onResolve,
}: ModalProps<undefined, BuyCryptoFailClickAction>) {
  // Both buttons go through here, so the action that is captured is also the one that resolves.
  // resultPresent then opens support for GetHelp and calls onAnotherMethod otherwise.
  const choose = (action: BuyCryptoFailClickAction) => {
    buyCryptoCaptureFailClick(action);
    onResolve(action);
  };
  return (
    <ModalResult
      onClose={onReject}
      testID="BuyCryptoFailedModal"
      Result={ResultError}
      size="l"
      text={t('buyCrypto.failedModal.text')}
      title={t('buyCrypto.failedModal.title')}
    >
      <ButtonSimple
        onPress={() => choose(BuyCryptoFailClickAction.TryAnotherMethod)}
        testID="TryAnotherMethod"
        text={t('buyCrypto.failedModal.anotherMethod')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => choose(BuyCryptoFailClickAction.GetHelp)}
        testID="GetHelp"
        text={t('buyCrypto.failedModal.help')}
      />
    </ModalResult>
  );
}
