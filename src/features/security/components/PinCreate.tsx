/*
 * Lets the user choose a PIN and confirm it, then stores it encrypted. `usePinCreate` runs the two
 * entries and gets two functions from here: one that turns down easy PINs and one that saves. A
 * failed save is reported and shown in a toast, and whether the storage can still keep anything
 * decides between staying here and moving on.
 */
import { secureStorage } from '#/platform/secureStorage';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { sleep } from '#/shared/other/core/sleep';
import { encrypt } from '#/shared/other/utils/storage/encrypt';
import { authSetPinCountMutation } from '../core/pin/authSetPinCountMutation';
import { authSetPinMutation } from '../core/pin/authSetPinMutation';
import { securityStore } from '../core/securityStore';
import { biometryIdentitySave } from '../utils/localAuth/biometryIdentitySave';
import { usePinCreate } from '../utils/pin/usePinCreate';
import { PinEntry } from './PinEntry';

const DIGITS = '0123456789';
const BACKWARDS = '9876543210';

/** PINs that strangers try first: one digit four times, and digits in a row. */
function pinIsTooEasy(pin: string): boolean {
  // `1111` leaves one digit in the set, `2345` is a piece of `DIGITS` and `5432` of `BACKWARDS`.
  // `8901` passes, as the row doesn't wrap around.
  return new Set(pin).size === 1 || DIGITS.includes(pin) || BACKWARDS.includes(pin);
}

async function pinSave(pin: string): Promise<void> {
  // Lets the last digit show before the PIN is derived.
  await sleep(0);
  if (securityStore.getState().hasBiometrics) await biometryIdentitySave();
  // `encrypt` is awaited before either mutation starts, so nothing is written when it fails. The
  // count goes back to 0 along with the new PIN.
  await Promise.all([
    mutationExecute(authSetPinMutation(), await encrypt(pin)),
    mutationExecute(authSetPinCountMutation(), 0),
  ]);
}

export function PinCreate({ onDone }: { onDone: () => void }) {
  const handleSavePin = async (pin: string) => {
    try {
      await pinSave(pin);
    } catch (error) {
      captureException(error);
      // Where the phone has run out of room meanwhile, trying again would never end.
      const canKeep = await secureStorage.canKeep();
      toastErrorShow(t(canKeep ? 'pinCode.toast.notSaved' : 'pinCode.toast.notKept'));
      if (canKeep) return false;
    }
    onDone();
    return true;
  };
  const { isConfirm, isMismatch, ...entry } = usePinCreate({
    onCreate: handleSavePin,
    isTooEasy: pinIsTooEasy,
  });
  return (
    <PinEntry
      {...entry}
      text={isMismatch ? t('pinCode.create.mismatch') : t('pinCode.create.text')}
      title={isConfirm ? t('pinCode.create.confirm') : t('pinCode.create.title')}
    />
  );
}
