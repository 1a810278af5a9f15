import type { CDPSession, Page } from 'playwright-core';
import type { Session } from './session';

/** Gives the phone a place for passkeys that confirms every request by itself. */
export async function authenticatorAdd(
  page: Page,
): Promise<{ devTools: CDPSession; authenticatorId: string }> {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('WebAuthn.enable');
  const { authenticatorId } = await devTools.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
      automaticPresenceSimulation: true,
    },
  });
  return { devTools, authenticatorId };
}

/** Gives the phone the passkey of a seeded account. */
export async function passkeyAdd(session: Session, page: Page, email: string): Promise<void> {
  const { devTools, authenticatorId } = await authenticatorAdd(page);
  const credential = await session.control('passkey', { email });
  await devTools.send('WebAuthn.addCredential', {
    authenticatorId,
    credential: { ...credential, rpId: 'localhost' },
  });
}
