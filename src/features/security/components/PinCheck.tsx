/*
 * Asks for the current PIN, either to confirm it or to remove it, and calls `onDone` after the
 * right one. `usePinCheck` does the checking and supplies what `PinEntry` shows; running out of
 * tries ends in a forced log-out.
 */
import { t } from '#/shared/localization/t';
import { authPinForget } from '../core/pin/authPinForget';
import { securityStore } from '../core/securityStore';
import { biometryIdentitySave } from '../utils/localAuth/biometryIdentitySave';
import { pinLogOutForced } from '../utils/pin/pinLogOutForced';
import { usePinCheck } from '../utils/pin/usePinCheck';
import { PinEntry } from './PinEntry';

type PinCheckProps = {
  /** The PIN is deleted once it was right. */
  isRemoved: boolean;
  onDone: () => void;
};

export function PinCheck({ isRemoved, onDone }: PinCheckProps) {
  const handleSuccess = async () => {
    if (securityStore.getState().hasBiometrics) await biometryIdentitySave();
    // Awaited, so `onDone` isn't called before the PIN is gone, nor when forgetting it fails.
    if (isRemoved) await authPinForget();
    onDone();
  };
  const { text = isRemoved ? t('pinCode.remove.text') : undefined, ...check } = usePinCheck({
    onRight: handleSuccess,
    onExhausted: pinLogOutForced,
  });
  return (
    <PinEntry
      {...check}
      text={text}
      title={isRemoved ? t('pinCode.remove.title') : t('pinCode.current.title')}
    />
  );
}
