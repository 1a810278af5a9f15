/*
 * Lists the scopes of an application in a modal that can only be closed. The scopes arrive in the
 * payload.
 */
import type { AppAuthorizationScope } from '#/features/twoFa/core/api/securityContract';
import { Modal, type ModalProps } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

/** What an application may do. */
export function AppAuthorizationScopeModal({
  onReject,
  payload: { scopes },
}: ModalProps<{ scopes: AppAuthorizationScope[] }>) {
  const { t } = useTranslation();
  // Names are joined into one line, so "Read" and "Trade" become "Read, Trade". Closing calls
  // onReject, as there is no result to resolve with.
  return (
    <Modal onClose={onReject} testID="AppAuthorizationScopeModal">
      <Modal.Content>
        <Modal.Title>{t('appAuthorization.scopeModal.title')}</Modal.Title>
        <Modal.Text>{scopes.map(({ name }) => name).join(', ')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <Modal.ButtonClose title={t('appAuthorization.scopeModal.button.close.title')} />
      </Modal.ButtonContainer>
    </Modal>
  );
}
