import { PasskeyNotSupportedModal } from '#/features/auth/components/PasskeyNotSupportedModal';
import { TwoFaModule } from '#/platform/TwoFaModule';
import { actionStep } from '#/shared/action/actionStep';
import { isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { type CaptureErrorRecord, captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { modalPresent } from '#/shared/designSystem';
import {
  passkeyListQuery,
  passkeyRegistrationFinishMutation,
  passkeyRegistrationStartMutation,
} from '../../core/api/passkeys';
import type { PasskeyCredential, PasskeyRegistrationOptions } from '../../core/api/twoFaContract';
import type { TwoFaPayload } from '../../core/TwoFaPayload';
import { twoFaIsEnrolled } from '../../core/twoFaIsEnrolled';
import { firstFactorAllow } from '../firstFactorAllow';
import { twoFaPerform } from '../perform/twoFaPerform';
import type { TwoFaUserOptions } from '../perform/twoFaPerformTypes';
import { twoFaErrorReport } from '../twoFaErrorReport';
import { PasskeyError } from './PasskeyError';
import { passkeySignalUnknownCredential } from './passkeySignalUnknownCredential';

/** Without an answer the exchange may have taken the passkey all the same. */
function isRefused(error: unknown): boolean {
  return isApiError(error) || !(error instanceof HttpError);
}

async function isListed(id: string): Promise<boolean> {
  const passkeys = await queryFetch(passkeyListQuery()).catch(() => []);
  return passkeys.some((passkey) => passkey.id === id);
}

/**
 * Tells the exchange of a new passkey. If it is refused, the phone is asked to forget the passkey,
 * which would otherwise be offered at the next sign-in. What became of a lost answer is read.
 */
async function passkeyRegistrationComplete(
  rpId: string,
  credential: Pick<PasskeyCredential, 'id'>,
  finish: () => Promise<unknown>,
): Promise<void> {
  try {
    await finish();
  } catch (error) {
    if (isRefused(error)) void passkeySignalUnknownCredential(rpId, credential.id);
    else if (await isListed(credential.id)) return;
    throw error;
  }
}

/** Makes a passkey on this phone. It counts once the exchange has it too. */
async function passkeyRegister(options: PasskeyRegistrationOptions): Promise<PasskeyCredential> {
  try {
    return await TwoFaModule.register(options);
  } catch (error) {
    throw PasskeyError.fromNative(error);
  }
}

/** Whether this phone can make passkeys. */
function passkeyIsSupported(): boolean {
  return TwoFaModule.isSupported();
}

type User = TwoFaUserOptions['user'];

/** What an id must look like to be one of the phone's, which are bytes as Base64url. */
const CREDENTIAL_ID = /^(?:[\w-]{4}){4,}(?:[\w-]{2,3})?$/;

/**
 * A phone keeps one passkey for each account. Unless it is told of those that there are, it puts the new one
 * in the old one's place, and nothing is left that the exchange would take as a confirmation.
 */
async function passkeysExclude(
  options: PasskeyRegistrationOptions,
  user: User,
): Promise<PasskeyRegistrationOptions> {
  if (!user.isPasskeyEnabled || options.excludeCredentials?.length) return options;
  const passkeys = await actionStep(queryFetch(passkeyListQuery()));
  const ids = passkeys.map(({ id }) => id).filter((id) => CREDENTIAL_ID.test(id));
  return { ...options, excludeCredentials: ids.map((id) => ({ type: 'public-key', id })) };
}

async function passkeyMake(user: User): Promise<void> {
  await firstFactorAllow(user);
  const options = await actionStep(mutationExecute(passkeyRegistrationStartMutation(), undefined));
  const credential = await passkeyRegister(await passkeysExclude(options, user));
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
