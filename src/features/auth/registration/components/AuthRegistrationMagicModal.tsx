/*
 * Confirms a registration with the token of a link, without any input. An effect collects
 * attribution, sends the token, then calls onRegistered, resolves the modal and stores the account
 * of the session. Until that ends a loader is shown, and a failure replaces it with a warning.
 * Closing by hand resolves the modal too, so resolving alone does not tell the caller of a
 * success; onRegistered does.
 */
import { useEffect, useState } from 'react';
import { authRegistrationMagicMutation } from '#/features/auth/core/api/authRegistration';
import { authStore } from '#/features/auth/core/store/authStore';
import { authSessionRecover } from '#/features/auth/utils/login/authSessionRecover';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { captureAttributionCollect } from '#/shared/capture/core/captureAttribution';
import {
  Loader,
  ModalInfo,
  type ModalProps,
  Result,
  ResultSimple,
  ResultWarning,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type AuthRegistrationMagicPayload = {
  /** Of the link in the e-mail. */
  token: string;
  /**
   * Called after the confirmation and before the modal resolves.
   */
  onRegistered: () => void;
};

/** Confirms a registration by the link in the e-mail, as soon as it is shown. */
export function AuthRegistrationMagicModal({
  payload,
  onResolve,
}: ModalProps<AuthRegistrationMagicPayload>) {
  // False covers both the wait and the success, since a success resolves the modal.
  const [hasFailed, setHasFailed] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a link confirms once
  useEffect(() => {
    const { token, onRegistered } = payload;
    const confirm = async () => {
      const appsflyer = await captureAttributionCollect();
      // When authSessionRecover resolves after a failed request, the flow goes on as confirmed;
      // when it rejects, the warning is shown.
      await mutationExecute(authRegistrationMagicMutation(), { appsflyer, token }).catch(
        authSessionRecover,
      );
      onRegistered();
      onResolve();
      // Read only now, because the session has to be the one the confirmation left behind. Without
      // a session the stored account is null.
      authStore.getState().actions.setLinkAccount(apiSession()?.externalId ?? null);
    };
    // The effect runs again for a new payload, so the warning of the former link has to go first.
    setHasFailed(false);
    // Catches a failure of any step in confirm, the collecting of attribution included.
    confirm().catch(() => setHasFailed(true));
  }, [payload]);

  return (
    <ModalInfo
      accessibilityLabel={t('authRegistrationMagicModal.loading.title')}
      onClose={onResolve}
      testID="AuthRegistrationMagicModal"
    >
      {hasFailed ? (
        <ResultSimple
          Result={ResultWarning}
          style={styles.block}
          testID="AuthRegistrationMagicModalError"
          text={t('authRegistrationMagicModal.error.text')}
          title={t('authRegistrationMagicModal.error.title')}
        />
      ) : (
        <Result style={styles.block}>
          <Loader size={64} />
          <Result.Title>{t('authRegistrationMagicModal.loading.title')}</Result.Title>
          <Result.Text>{t('authRegistrationMagicModal.loading.text')}</Result.Text>
        </Result>
      )}
    </ModalInfo>
  );
}

/**
 * Used by the loader and the warning alike, so changing one for the other keeps the same least
 * height.
 */
const styles = Styles.create({ block: { minHeight: 216 } });
