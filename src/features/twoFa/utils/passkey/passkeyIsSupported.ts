import { TwoFaModule } from '#/platform/TwoFaModule';

/** Whether this phone can make passkeys. */
export function passkeyIsSupported(): boolean {
  return TwoFaModule.isSupported();
}
