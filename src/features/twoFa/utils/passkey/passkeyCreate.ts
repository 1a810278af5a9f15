import { PasskeyNotSupportedModal } from '#/features/auth/components/PasskeyNotSupportedModal';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { type CaptureErrorRecord, captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { modalPresent } from '#/shared/designSystem';
import { passkeyRegistrationFinishMutation } from '../../core/api/passkeyRegistrationFinishMutation';
import { passkeyRegistrationStartMutation } from '../../core/api/passkeyRegistrationStartMutation';
import type { TwoFaPayload } from '../../core/TwoFaPayload';
import { twoFaIsEnrolled } from '../../core/twoFaIsEnrolled';
import { twoFaPerform } from '../perform/twoFaPerform';
import type { TwoFaUserOptions } from '../perform/twoFaPerformTypes';
import { twoFaErrorReport } from '../twoFaErrorReport';
import { passkeyIsSupported } from './passkeyIsSupported';
import { passkeyRegister } from './passkeyRegister';
import { passkeyRegistrationComplete } from './passkeyRegistrationComplete';

type User = TwoFaUserOptions['user'];

async function passkeyMake(user: User): Promise<void> {
  const options = await mutationExecute(passkeyRegistrationStartMutation(), undefined);
  const credential = await passkeyRegister(options);
  const finish = (twoFa: TwoFaPayload | null) =>
    mutationExecute(passkeyRegistrationFinishMutation(), { ...credential, twoFa });
  await passkeyRegistrationComplete(options.rp.id, credential, () =>
    twoFaIsEnrolled(user) ? twoFaPerform(finish, { user, skipPasskeySignal: true }) : finish(null),
  );
}

/**
 * Makes a passkey on this phone and tells the exchange. Shows what went wrong, and gives it back as
 * a record for analytics; null after a success.
 */
export async function passkeyCreate(user: User): Promise<CaptureErrorRecord | null> {
  if (!passkeyIsSupported()) {
    void modalPresent(PasskeyNotSupportedModal);
    return captureErrorMake('Passkey not supported');
  }
  try {
    await passkeyMake(user);
    return null;
  } catch (error) {
    twoFaErrorReport(error);
    return captureErrorMake(error);
  }
}
