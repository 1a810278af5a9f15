/*
 * Two prompts about the qualified electronic signature, each with a way to put it off. The first
 * merely resolves and leaves the next step to its caller, while the second opens the verification
 * screen itself.
 */
import { useEffect } from 'react';
import { ModalConfirmResult, type ModalProps, ResultInfo } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { generalStoreActions } from '#/shared/other/store/generalStore';

/** Tells a verified user that a qualified electronic signature is wanted too. */
export function KycQesRequiredModal({ onResolve, onReject }: ModalProps) {
  // The time is stored when the modal appears, not when it is answered, so putting it off counts
  // as shown too.
  useEffect(() => generalStoreActions().setLastQesModalShownAt(Date.now()), []);
  return (
    <ModalConfirmResult
      closeText={t('kyc.screen.later')}
      confirmText={t('global.action.continue')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="KycQesRequiredModal"
      text={t('kyc.qes.required.text')}
      title={t('kyc.qes.required.title')}
    />
  );
}

/** Says what signing takes, and leads to it. */
export function KycQesNoticeModal({ onResolve, onReject }: ModalProps) {
  const navigation = useNavigation();
  // Resolves before navigating, so that the modal is settled by the time the verification screen
  // opens.
  const open = () => {
    onResolve();
    navigation.navigate('Kyc');
  };
  return (
    <ModalConfirmResult
      closeText={t('kyc.screen.later')}
      confirmText={t('kyc.qes.notice.button')}
      onClose={onReject}
      onConfirm={open}
      testID="KycQesNoticeModal"
      Result={ResultInfo}
      text={t('kyc.qes.notice.text')}
      title={t('kyc.qes.notice.title')}
    />
  );
}
