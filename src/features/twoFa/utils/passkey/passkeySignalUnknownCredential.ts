import { TwoFaModule } from '#/platform/TwoFaModule';
import { noop } from '#/shared/other/core/noop';

/** Has the phone forget a passkey that the exchange no longer takes. Only a hint: it never fails. */
export function passkeySignalUnknownCredential(rpId: string, credentialId: string): Promise<void> {
  return TwoFaModule.signalUnknownCredential(rpId, credentialId).catch(noop);
}
