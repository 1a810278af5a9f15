/*
 * Lists the actions that subAccountActionsOf gives for a sub-account and carries out the one
 * pressed. ENTRIES gives each action its icon and its perform function, which either presents a
 * further modal or sends a request at once. Success shows a toast and resolves with the action, so
 * that the caller knows what was done. Anything else closes this modal and passes the error on to
 * the action hook.
 */
import KeyRound from 'lucide-react-native/icons/key-round';
import Lock from 'lucide-react-native/icons/lock';
import LockOpen from 'lucide-react-native/icons/lock-open';
import Mail from 'lucide-react-native/icons/mail';
import Pencil from 'lucide-react-native/icons/pencil';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import Trash from 'lucide-react-native/icons/trash-2';
import { View } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  type IconDrawing,
  Modal,
  type ModalProps,
  modalPresent,
  toastSuccessShow,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { DurationClock } from '#/shared/time/DurationClock';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import {
  subAccountResendActivationMutation,
  subAccountResetPasswordMutation,
} from '../../../core/api/subAccount/subAccounts';
import type { SubAccount } from '../../../core/subAccount/SubAccount';
import { SubAccountAction, subAccountActionsOf } from '../../../core/subAccount/subAccountActions';
import { AccountField } from '../../AccountField';
import {
  SubAccountDeleteModal,
  SubAccountLockModal,
  SubAccountPermissionsModal,
  SubAccountRenameModal,
  SubAccountUnlockModal,
} from './subAccountChangeModals';

type Entry = {
  Icon: IconDrawing;
  /**
   * Has to resolve only when the work is done and reject otherwise, because the success toast
   * follows as soon as it resolves.
   */
  perform: (account: SubAccount) => Promise<void>;
  /** It changes nothing here, but has a link sent to the sub-account. */
  isMail?: boolean;
};

/**
 * Typed as a Record over the actions, so a new action without an entry here doesn't compile.
 */
const ENTRIES: Record<SubAccountAction, Entry> = {
  delete: { Icon: Trash, perform: (account) => modalPresent(SubAccountDeleteModal, account) },
  lock: { Icon: Lock, perform: (account) => modalPresent(SubAccountLockModal, account) },
  permissions: {
    Icon: SlidersHorizontal,
    perform: (account) => modalPresent(SubAccountPermissionsModal, account),
  },
  rename: { Icon: Pencil, perform: (account) => modalPresent(SubAccountRenameModal, account) },
  resendActivation: {
    Icon: Mail,
    isMail: true,
    // No modal comes between: the press itself sends the request.
    perform: (account) => mutationExecute(subAccountResendActivationMutation(), account),
  },
  resetPassword: {
    Icon: KeyRound,
    isMail: true,
    perform: (account) => mutationExecute(subAccountResetPasswordMutation(), account),
  },
  unlock: { Icon: LockOpen, perform: (account) => modalPresent(SubAccountUnlockModal, account) },
};

/**
 * resendAt is the moment until which the activation can't be sent again.
 */
type Payload = { account: SubAccount; resendAt: Date | null };

/** Offers what can be done with a sub-account, and resolves with what has been done. */
export function SubAccountActionModal({
  onReject,
  onResolve,
  payload: { account, resendAt },
}: ModalProps<Payload, SubAccountAction>) {
  const theme = useTheme();
  const resendIn = useDurationUntil(resendAt);

  const perform = async (action: SubAccountAction) => {
    // The error has to be thrown again. A catch that only closed the modal would turn the failure
    // into a success, and the toast and onResolve below would run.
    await ENTRIES[action].perform(account).catch((error) => {
      onReject();
      throw error;
    });
    toastSuccessShow(t(`screen.subacc.done.${action}`, { email: account.email }));
    onResolve(action);
  };
  // Both hooks run the same perform and differ only in the text on where to look. That text is
  // fixed when the hook is called, before it is known which action will be pressed, so each kind
  // has a hook of its own and isMail picks between them.
  const change = useAction(perform, { whereToLook: t('screen.subacc.whereToLook') });
  const mail = useAction(perform, { whereToLook: t('screen.subacc.mailWhereToLook') });
  // Either one disables every row, so a second action can't be started while the first is under
  // way.
  const isPending = change.isPending || mail.isPending;

  return (
    <Modal onClose={onReject} testID="SubAccountActionModal">
      <Modal.Content>
        <Modal.Title>{account.alias}</Modal.Title>
        <View>
          {subAccountActionsOf(account).map((action) => {
            // Only sending the activation waits. With 30 seconds left its row is disabled and
            // shows the clock, while the other rows can still be pressed.
            const isWaiting = action === SubAccountAction.ResendActivation && resendIn > 0;
            // Colours both the icon and the text of the delete row; the others pass undefined and
            // keep the field's own colours.
            const color = action === SubAccountAction.Delete ? theme.color.accentRed : undefined;
            return (
              <AccountField
                additionalText={
                  isWaiting ? <DurationClock duration={resendIn} isAlone /> : undefined
                }
                disabled={isPending || isWaiting}
                Icon={ENTRIES[action].Icon}
                iconColor={color}
                isArrowIconHidden
                key={action}
                onPress={() => (ENTRIES[action].isMail ? mail : change).run(action)}
                testID={`SubAccountAction/${action}`}
                text={t(`screen.subacc.action.${action}`)}
                textStyle={color ? { color } : undefined}
              />
            );
          })}
        </View>
      </Modal.Content>
    </Modal>
  );
}
