import type {
  PasskeyCredential,
  PasskeyRegistrationOptions,
} from '#/features/twoFa/core/api/securityContract';
import { TwoFaModule } from '#/platform/TwoFaModule';
import { PasskeyError } from './PasskeyError';

/** Makes a passkey on this phone. It counts once the exchange has it too. */
export async function passkeyRegister(
  options: PasskeyRegistrationOptions,
): Promise<PasskeyCredential> {
  try {
    return await TwoFaModule.register(options);
  } catch (error) {
    throw PasskeyError.fromNative(error);
  }
}
