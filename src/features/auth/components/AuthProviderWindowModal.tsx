/*
 * Keeps the user informed while a sign-in goes on in the provider's window. The modal settles with
 * whatever the attempt's token promise brings, or rejects when the user closes it. The button
 * calls the attempt's open, while the effect goes on listening to the same promise.
 */
import { useEffect, useEffectEvent } from 'react';
import { AUTH_PROVIDER_NAMES, type AuthProvider } from '#/features/auth/core/api/AuthProvider';
import type { ProviderAttempt } from '#/platform/providerSignIn';
import { ButtonSecondary, ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type Payload = { attempt: ProviderAttempt; provider: AuthProvider };

/** Waits for the provider's window. Nobody can tell whether it is still open, or ever was. */
export function AuthProviderWindowModal({
  onReject,
  onResolve,
  payload: { attempt, provider },
}: ModalProps<Payload, string | null>) {
  const names = { provider: AUTH_PROVIDER_NAMES[provider] };
  // Effect events call the callbacks of the latest render, so the effect can depend on the attempt
  // alone and doesn't subscribe again when the parent passes new functions.
  const resolve = useEffectEvent(onResolve);
  const reject = useEffectEvent(onReject);
  // React takes a returned value for a cleanup function, so void drops the promise.
  useEffect(() => void attempt.token.then(resolve, reject), [attempt]);

  return (
    <Modal onClose={onReject} testID="AuthProviderWindowModal">
      <Modal.Content>
        <Modal.Title>{t('auth.providerWindow.title', names)}</Modal.Title>
        <Modal.Text>{t('auth.providerWindow.text', names)}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={attempt.open}
          testID="ProviderWindowOpen"
          text={t('auth.providerWindow.open')}
        />
        <Modal.ButtonClose title={t('global.action.cancel')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
