/*
 * Holds the dialogs that can come up around a card payment: a missing billing address, a
 * declaration to tick and the bank's page. Each settles through its modal props: onResolve lets
 * the flow go on, onReject is what closing does. None of them reports a payment's result, so the
 * caller has to learn that elsewhere.
 */
import { useState } from 'react';
import { READ_FIRST } from '#/platform/touchPause';
import {
  ButtonSimple,
  Checkbox,
  Modal,
  type ModalProps,
  ModalResult,
  ModalScreen,
  ResultWarning,
  SPACE,
  type TextProps,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useWebViewStack } from '#/shared/navigation/core/useWebViewStack';
import { bankPageIsLeft } from '../core/payment';

/**
 * Resolving means that the user has set off for the address form, not that an address has been
 * filled in. Closing the modal rejects.
 */
export function BillingAddressRequiredModal({ onReject, onResolve }: ModalProps) {
  const navigation = useNavigation();
  const open = () => {
    // The modal is settled before the address screen is asked for, so it isn't left waiting behind
    // that screen.
    onResolve();
    navigation.navigate('BillingAddressDetails');
  };
  return (
    <ModalResult
      onClose={onReject}
      testID="BillingAddressRequiredModal"
      Result={ResultWarning}
      size="l"
      text={t('billingAddress.required.text')}
      title={t('billingAddress.required.title')}
    >
      <ButtonSimple
        onPress={open}
        testID="GoToBillingDetails"
        text={t('billingAddress.required.button')}
      />
    </ModalResult>
  );
}

function PaymentSwissDisclaimerText(props: Omit<TextProps, 'children'>) {
  return <Checkbox.Text {...props}>{t('payment.swissDisclaimer')}</Checkbox.Text>;
}

/** Resolves when the user has ticked the declaration and goes on. */
export function PaymentSwissDisclaimerModal({ onReject, onResolve }: ModalProps) {
  // Starts unticked on each mount, and nothing here remembers an earlier consent. Unticking
  // disables the continue button again.
  const [isTicked, setIsTicked] = useState(false);
  return (
    <Modal isConfirmation onClose={onReject} testID="PaymentSwissDisclaimerModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.s, paddingBottom: SPACE.m }}>
        <Modal.Title>{t('payment.disclaimer.title')}</Modal.Title>
        <Checkbox.Container>
          <Checkbox onValueChange={setIsTicked} testID="SwissDisclaimer" value={isTicked} />
          <Checkbox.Content>
            <PaymentSwissDisclaimerText />
          </Checkbox.Content>
        </Checkbox.Container>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!isTicked}
          onPress={() => onResolve()}
          testID="SwissDisclaimerAccept"
          text={t('global.action.continue')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** The bank's own page. It resolves when the bank hands the user back, whatever the bank decided. */
export function Deposit3DSModal({ onReject, onResolve, payload: action }: ModalProps<string>) {
  // The handler and the ref come from one hook and belong to the same web view, so both have to be
  // connected to it below.
  const { onNavigationStateChange, webViewRef } = useWebViewStack();
  return (
    <ModalScreen accessibilityLabel={t('payment.bankPage')} onClose={onReject} testID="Deposit3DS">
      <BaseWebView
        onLeave={() => onReject()}
        onNavigationStateChange={(state) => {
          // The hook has to see each change too. It is passed on by hand because this callback
          // takes the place of the hook's handler on the web view.
          onNavigationStateChange(state);
          // The page just reached is judged against the bank's starting address and our own
          // frontend's address.
          if (bankPageIsLeft(state.url, action, envServer().frontend)) onResolve();
        }}
        path={action}
        ref={webViewRef}
        shouldKeepUnknownOriginsInApp
        type="url"
      />
      <ModalScreen.ButtonContainer {...READ_FIRST}>
        <ModalScreen.ButtonClose />
      </ModalScreen.ButtonContainer>
    </ModalScreen>
  );
}
