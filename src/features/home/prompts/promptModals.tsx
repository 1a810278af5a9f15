/*
 * Draws the modals that belong to the home prompts alone. Each one reports back through the
 * callbacks of its props, and the prompt that presented it waits for that. The invitation tells
 * its two ways out apart, by resolving or rejecting, so its caller can put the next step after the
 * await. The others resolve however they are closed, so whatever depends on the button has to
 * happen in the modal itself.
 */
import { useEffect } from 'react';
import {
  kycModalCaptureShown,
  kycModalCaptureSkipClicked,
  kycModalCaptureStartClicked,
  securityModalCaptureCompleteClicked,
  securityModalCaptureShown,
  securityModalCaptureSkipClicked,
} from '#/features/welcome/utils/welcomeCapture';
import { CountryFlag } from '#/shared/api/core/countries/CountryFlag';
import { CURRENCY_TRY } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  Countdown,
  Modal,
  ModalConfirm,
  ModalConfirmResult,
  type ModalProps,
  Result,
  ResultInfo,
  ResultPending,
  ResultSimple,
  ResultWarning,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { COUNTRY_CODE_GB } from '#/shared/other/core/constants/appConstants';

/**
 * The name is also part of the translation keys and the test id: a new one needs `confirm`, `text`
 * and `title` under `home.<name>`.
 */
type InvitationName = 'eu' | 'security' | 'verification' | 'wallet';

type InvitationEvents = Record<'onAccept' | 'onShown' | 'onSkip', () => void>;

/**
 * Partial, as `eu` and `wallet` send no events; hence the optional calls in the modal.
 */
const INVITATION_EVENTS: Partial<Record<InvitationName, InvitationEvents>> = {
  security: {
    onAccept: securityModalCaptureCompleteClicked,
    onShown: securityModalCaptureShown,
    onSkip: securityModalCaptureSkipClicked,
  },
  verification: {
    onAccept: kycModalCaptureStartClicked,
    onShown: kycModalCaptureShown,
    onSkip: kycModalCaptureSkipClicked,
  },
};

/** Invites to a next step: resolves when the user takes it. */
export function HomeInvitationModal({
  onReject,
  onResolve,
  payload: name,
}: ModalProps<InvitationName>) {
  const events = INVITATION_EVENTS[name];
  // `events` is the same object for a given name, so rendering again does not report the modal as
  // shown twice.
  useEffect(() => events?.onShown(), [events]);
  return (
    <ModalConfirmResult
      closeText={t('home.later')}
      confirmText={t(`home.${name}.confirm`)}
      onClose={() => {
        // Reported before the promise settles, as the modal may be gone afterwards.
        events?.onSkip();
        onReject();
      }}
      onConfirm={() => {
        events?.onAccept();
        onResolve();
      }}
      testID={`HomeInvitation/${name}`}
      Result={ResultInfo}
      text={t(`home.${name}.text`)}
      title={t(`home.${name}.title`)}
    />
  );
}

/**
 * Closing and the button do the same, since there is nothing to choose. The end time is in seconds
 * and goes to the countdown as it is.
 */
export function HomeWithdrawalModal({
  onResolve,
  payload,
}: ModalProps<{ withdrawalRestrictionEndTimeInSeconds: number }>) {
  return (
    <Modal onClose={onResolve} testID="HomeWithdrawalModal">
      <Modal.Content contentContainerStyle={{ alignItems: 'center', gap: SPACE.s }}>
        <ResultSimple
          Result={ResultPending}
          size="xl"
          text={t('home.tr.withdrawalModal.text')}
          title={t('home.tr.withdrawalModal.title')}
        />
        <Countdown size="xl" timestamp={payload.withdrawalRestrictionEndTimeInSeconds} />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="Withdrawals"
          text={t('global.action.understood')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

export function HomeDepositFiatModal({ onResolve }: ModalProps) {
  const navigation = useNavigation();
  // Navigates from here because the caller cannot tell this from "later": both resolve. The modal
  // is resolved first, so that it is on its way out before the deposit screen opens.
  const deposit = () => {
    onResolve();
    navigation.navigate('Deposit', { ticker: CURRENCY_TRY });
  };
  return (
    <ModalConfirm
      closeText={t('home.tr.depositFiatModal.later')}
      confirmTestID="Deposit"
      confirmText={t('home.tr.depositFiatModal.deposit')}
      onClose={() => onResolve()}
      onConfirm={deposit}
      testID="HomeDepositFiatModal"
    >
      <ResultSimple
        Result={ResultWarning}
        text={t('home.tr.depositFiatModal.text')}
        title={t('home.tr.depositFiatModal.title')}
      />
    </ModalConfirm>
  );
}

/**
 * Both ways out resolve, and the caller has set its flag before presenting, so closing this
 * without the button does not bring it back.
 */
export function HomeGbRestrictionModal({ onResolve }: ModalProps) {
  return (
    <Modal isConfirmation onClose={onResolve} testID="HomeGbRestrictionModal">
      <Modal.Content>
        <Result size="l">
          <CountryFlag code={COUNTRY_CODE_GB} size={64} />
          <Result.Title>{t('home.gbRestrictionModal.title')}</Result.Title>
          <Result.Text>{t('home.gbRestrictionModal.text')}</Result.Text>
        </Result>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="Confirm"
          text={t('home.gbRestrictionModal.confirm')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
