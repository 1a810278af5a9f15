/*
 * Asks for consent to the TradFi terms and sends it, with the version from the payload, before it
 * resolves. The checkbox unlocks the button, the button runs the mutation, and success resolves
 * the modal. Cancelling or closing rejects it, and so does a refusal by the server.
 */
import { useState } from 'react';
import { browserOpen } from '#/platform/browserOpen';
import { useAction } from '#/shared/action/useAction';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { ButtonSimple, Checkbox, Modal, type ModalProps, Text } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { tradeTradFiConsentMutation } from '../../core/tradFiConsent';

/**
 * The Terms tag must keep the name used in the components map below, or the link has nowhere to
 * go.
 */
const TERMS_DEFAULT =
  'I have read, understood, and unconditionally agree to the <Terms />. I recognize that Celvanta Limited is my sole and exclusive contractual counterparty for this Service.';

function TradFiDisclaimerTermsText() {
  // The address is built on press from the current server's frontend, so the link follows the
  // chosen environment.
  const terms = (
    <Text
      accessibilityRole="link"
      color="link"
      onPress={() => browserOpen(`${envServer().frontend}/terms/tradfi-terms-of-service`)}
      style={{ textDecorationLine: 'underline' }}
    >
      {t('trade.tradFiDisclaimerModal.termsOfService')}
    </Text>
  );
  // Checkbox.Text is the parent, so the sentence and the link inside it share the checkbox's text
  // style.
  return (
    <BaseTrans
      components={{ Terms: terms }}
      defaults={TERMS_DEFAULT}
      i18nKey="trade.tradFiDisclaimerModal.checkboxTerms"
      parent={Checkbox.Text}
    />
  );
}

/** Asks for the consent to a version of the risk disclaimer. Resolves once the exchange has it. */
export function TradFiDisclaimerModal({
  onReject,
  onResolve,
  payload: { version },
}: ModalProps<{ version: number }>) {
  // Starts unchecked each time the modal is mounted; earlier consent isn't assumed.
  const [isChecked, setIsChecked] = useState(false);
  // A refusal closes the modal, as sending the same version again wouldn't help. After other
  // errors, such as a lost connection, it stays open and the user can press again.
  const accept = useAction(
    () =>
      mutationExecute(tradeTradFiConsentMutation(), { accepted: true, version }).catch((error) => {
        // A refused version stays refused: the next order asks for the current one.
        if (apiErrorIsRefusal(error)) onReject();
        // Thrown on in both cases, so useAction still sees the failure and onDone doesn't resolve
        // the modal.
        throw error;
      }),
    { onDone: () => onResolve() },
  );
  return (
    <Modal isConfirmation onClose={onReject} testID="TradFiDisclaimerModal">
      <Modal.Content>
        <Modal.Title>{t('trade.tradFiDisclaimerModal.title')}</Modal.Title>
        <Text>{t('trade.tradFiDisclaimerModal.text')}</Text>
        <Checkbox.Container size="l" style={{ marginVertical: 12 }}>
          <Checkbox onValueChange={setIsChecked} testID="TradFiDisclaimerCheck" value={isChecked} />
          <Checkbox.Content>
            <TradFiDisclaimerTermsText />
          </Checkbox.Content>
        </Checkbox.Container>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!isChecked}
          loading={accept.isPending}
          onPress={accept.run}
          testID="TradFiDisclaimerAccept"
          text={t('trade.tradFiDisclaimerModal.accept')}
        />
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
