import { useState } from 'react';
import { ModalConfirmResult, type ModalProps, modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigationBackIntercept } from '#/shared/navigation/core/useNavigationBackIntercept';

type Unsaved = { isChanged: boolean; isCopied: boolean };

/** The key works already, with everything that the user meant to switch off, and its secret leaves with the screen. */
function ApiKeyUnsavedModal({ onReject, onResolve, payload }: ModalProps<Unsaved>) {
  const { isChanged, isCopied } = payload;
  const texts = [
    isChanged && t('apiKey.unsaved.desc'),
    !isCopied && t('apiKey.unsaved.secret.desc'),
  ];
  return (
    <ModalConfirmResult
      confirmText={t(isChanged ? 'apiKey.unsaved.confirm' : 'apiKey.secretSaved')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="ApiKeyUnsavedModal"
      text={texts.filter(Boolean).join('\n')}
      title={t(isChanged ? 'apiKey.unsaved.title' : 'apiKey.unsaved.secret.title')}
    />
  );
}

/**
 * For the screen of a new key: asks whoever goes back before its secret was copied, or what they have changed
 * was saved. `leave` goes back without asking.
 */
export function useApiKeyLeave(isChanged = false) {
  const [isCopied, setIsCopied] = useState(false);
  const leave = useNavigationBackIntercept(isChanged || !isCopied, (leave) =>
    modalPresent(ApiKeyUnsavedModal, { isChanged, isCopied }).then(leave),
  );
  return { leave, onSecretCopy: () => setIsCopied(true) };
}
