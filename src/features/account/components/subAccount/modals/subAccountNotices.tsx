// Modals that only tell something: they never resolve.
import { ModalInfo, type ModalProps, ResultSimple, ResultWarning } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { SubAccountLimitInfo } from '../../../core/api/subAccount/subAccounts';
import type { SubAccount } from '../../../core/subAccount/SubAccount';

/**
 * The title and the text go into the picture block, and the rest goes to ModalInfo.
 */
type WarningProps = { onClose: () => void; testID: string; text: string; title: string };

/**
 * The common frame of the warnings below. Closing is the only way out, so they pass their onReject
 * as onClose.
 */
function WarningModal({ text, title, ...modal }: WarningProps) {
  return (
    <ModalInfo {...modal} closeText={t('global.action.understood')}>
      <ResultSimple Result={ResultWarning} size="l" text={text} title={title} />
    </ModalInfo>
  );
}

/**
 * The number in the text comes from the payload, so it has to be known before this modal is
 * presented.
 */
export function SubAccountLimitModal({ onReject, payload }: ModalProps<SubAccountLimitInfo>) {
  return (
    <WarningModal
      onClose={onReject}
      testID="SubAccountLimitModal"
      text={t('screen.subacc.modal.limit.desc', { limit: payload.limit })}
      title={t('screen.subacc.modal.limit.title')}
    />
  );
}

/**
 * Uses only the alias, for the title. It doesn't check the verification itself, so the caller
 * decides when it applies.
 */
export function SubAccountNotVerifiedModal({ onReject, payload }: ModalProps<SubAccount>) {
  return (
    <WarningModal
      onClose={onReject}
      testID="SubAccountNotVerifiedModal"
      text={t('screen.subacc.modal.notVerified.desc')}
      title={t('screen.subacc.modal.notVerified.title', { name: payload.alias })}
    />
  );
}

/**
 * Needs no payload and has no warning picture, so it goes straight to ModalInfo. Its closing text
 * shares a key with the deletion of an account, and a change to that text shows here too.
 */
export function SubAccountEmailOptionalModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('deleteAccount.cancel')}
      onClose={onReject}
      testID="SubAccountEmailOptionalModal"
      text={t('screen.subacc.modal.whyEmailOptional.desc')}
      title={t('screen.subacc.modal.whyEmailOptional.title')}
    />
  );
}
