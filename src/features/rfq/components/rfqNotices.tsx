// What the offer tells the user in a sheet. A notice resolves by its first button alone.

import type { ReactNode } from 'react';
import { balancePopTo } from '#/features/balance/utils/balanceNavigation';
import {
  ButtonSimple,
  Modal,
  type ModalProps,
  ModalResult,
  ResultInfo,
  type ResultMember,
  ResultPending,
  ResultSuccess,
  ResultWarning,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import type { RfqQuote } from '../core/api/rfqQuote';
import { type RfqAutoCancelReason, RfqIneligibilityReason } from '../core/rfqEnums';
import {
  RfqCaptureMessage,
  RfqCaptureMessageAction,
  rfqCaptureNoticeClick,
} from '../utils/analytics/rfqCapture';
import { rfqNavigateBuyCryptoByRef } from '../utils/rfqNavigation';
import { rfqIneligibilityCopy } from '../utils/rfqTexts';

/**
 * `text` and `title` are nodes and so may be undefined, which lets `RfqIneligibleModal` pass on a
 * copy that wasn't found.
 */
type NoticeProps = {
  closeText?: string;
  confirmTestID?: string;
  confirmText: string;
  onClose: () => void;
  onConfirm: () => void;
  Result: ResultMember;
  testID: string;
  text: ReactNode;
  title: ReactNode;
};

/**
 * What the parameters don't pick out, that is `Result`, `text` and `title`, goes on to
 * `ModalResult` through the spread. A new field of `NoticeProps` lands there too unless it is
 * picked out here.
 */
function Notice({
  closeText,
  confirmTestID = 'Confirm',
  confirmText,
  onClose,
  onConfirm,
  testID,
  ...result
}: NoticeProps) {
  // The arrow around `onConfirm` drops whatever the press hands over, so an `onResolve` that is
  // passed in directly gets no arguments.
  return (
    <ModalResult onClose={onClose} testID={testID} {...result}>
      <ButtonSimple onPress={() => onConfirm()} testID={confirmTestID} text={confirmText} />
      <Modal.ButtonClose testID="Close" title={closeText} />
    </ModalResult>
  );
}

export function RfqWarningModal({ onReject, onResolve }: ModalProps) {
  // Makes a handler and records nothing while rendering. On a press the click is captured first
  // and the modal settled after it; the action tells closing from claiming.
  const answer = (action: RfqCaptureMessageAction, settle: () => void) => () => {
    rfqCaptureNoticeClick({ action, message: RfqCaptureMessage.QuoteExpiresSoon });
    settle();
  };
  return (
    <Notice
      closeText={t('rfq.warning.cta.close')}
      confirmTestID="Claim"
      confirmText={t('rfq.warning.cta.claim')}
      onClose={answer(RfqCaptureMessageAction.Close, onReject)}
      onConfirm={answer(RfqCaptureMessageAction.ButtonClick, onResolve)}
      Result={ResultPending}
      testID="RfqWarningModal"
      text={t('rfq.warning.text')}
      title={t('rfq.warning.title')}
    />
  );
}

export function RfqExpiredModal({ onReject, onResolve }: ModalProps) {
  return (
    <Notice
      confirmText={t('rfq.buyCrypto')}
      onClose={onReject}
      onConfirm={onResolve}
      Result={ResultWarning}
      testID="RfqExpiredModal"
      text={t('rfq.ended.expired.text')}
      title={t('rfq.ended.expired.title')}
    />
  );
}

export function RfqIneligibleModal({
  onReject,
  onResolve,
  payload: { reason },
}: ModalProps<{ reason: RfqIneligibilityReason }>) {
  // A reason without a copy of its own is told in the words for `FeatureDisabled`. The optional
  // reads below allow for that second lookup giving nothing as well.
  const copy =
    rfqIneligibilityCopy(reason) ?? rfqIneligibilityCopy(RfqIneligibilityReason.FeatureDisabled);
  return (
    <Notice
      confirmText={t('rfq.buyCrypto')}
      onClose={onReject}
      onConfirm={onResolve}
      Result={ResultInfo}
      testID="RfqIneligibleModal"
      text={copy?.description}
      title={copy?.title}
    />
  );
}

/**
 * The navigation comes with the payload because this notice moves the user on itself.
 * `RfqExpiredModal` and `RfqIneligibleModal` only resolve, and leave the next step to whoever
 * opened them.
 */
type AutoCancelPayload = {
  navigation: StackNavigation;
  reason: RfqAutoCancelReason;
  ticker: string;
};

/**
 * The key of the text is built from the reason's value: `no_payment_methods` reads
 * `rfq.autoCancel.no_payment_methods`. A value added to `RfqAutoCancelReason` therefore needs a
 * text under the same name.
 */
export function RfqAutoCancelModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<AutoCancelPayload>) {
  const { navigation, reason, ticker } = payload;
  return (
    <Notice
      confirmText={t('rfq.buyCrypto')}
      onClose={onReject}
      onConfirm={() => {
        // The notice is settled before the screen changes. Closing it rejects instead and leads
        // nowhere.
        onResolve();
        rfqNavigateBuyCryptoByRef(navigation);
      }}
      Result={ResultWarning}
      testID="RfqAutoCancelModal"
      text={t(`rfq.autoCancel.${reason}`, { ticker })}
      title={t('rfq.ended.auto_cancelled.title')}
    />
  );
}

type SuccessPayload = { navigation: StackNavigation; quote: RfqQuote };

export function RfqSuccessModal({ onReject, onResolve, payload }: ModalProps<SuccessPayload>) {
  const { navigation, quote } = payload;
  // The title names what the user gets, `receiveAmount` in the crypto `to`, and not the fiat
  // `amount` that was paid.
  const amount = formatMoney(quote.receiveAmount, quote.to);
  return (
    <Notice
      confirmText={t('rfq.success.balance')}
      onClose={onReject}
      onConfirm={() => {
        onResolve();
        balancePopTo(navigation, { type: 'main' });
      }}
      Result={ResultSuccess}
      testID="RfqSuccessModal"
      text={t('rfq.success.text')}
      title={t('rfq.success.title', { amount })}
    />
  );
}
