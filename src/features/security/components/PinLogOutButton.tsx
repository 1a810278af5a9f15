/*
 * Draws the log-out button of the lock. A press opens the account's logout question above the PIN,
 * and only after it is answered and gone are the PIN and its count deleted.
 */
import DoorOpen from 'lucide-react-native/icons/door-open';
import { AccountLogoutModal } from '#/features/auth/components/AccountLogoutModal';
import { captureException } from '#/shared/capture/core/captureRuntime';
import {
  ButtonPlainSecondary,
  ButtonSimple,
  ModalClosedError,
  modalPresentWithHandle,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { authPinForget } from '../core/pin/authPinForget';

type PinLogOutButtonProps = { onClosingChange?: (isClosing: boolean) => void };

async function logOutAsk(): Promise<void> {
  try {
    const modal = modalPresentWithHandle(AccountLogoutModal, undefined, { showOverPin: true });
    await modal.getResult();
    await modal.waitUntilDismissed();
    // A storage that refuses the deletion changes nothing here: `authPinWrite` removes the mark of
    // the PIN even then.
    await authPinForget().catch(noop);
  } catch (error) {
    // Closing the question is an answer, not a failure; the throw has skipped the deletion, so the
    // PIN stays.
    if (!(error instanceof ModalClosedError)) captureException(error);
  }
}

/** Leaves the account in place of unlocking the app, after a question. */
export function PinLogOutButton({ onClosingChange = noop }: PinLogOutButtonProps) {
  const handleCancel = async () => {
    onClosingChange(true);
    await logOutAsk();
    // `logOutAsk` catches its own errors, so this is reached after a refusal too.
    onClosingChange(false);
  };
  return (
    <ButtonSimple
      Button={ButtonPlainSecondary}
      IconLeft={DoorOpen}
      onPress={handleCancel}
      size="s"
      style={{ alignSelf: 'flex-end' }}
      testID="PinLogOut"
      text={t('pinCode.logout')}
    />
  );
}
