/*
 * Keeps each account's passkeys in memory and runs the two WebAuthn exchanges, registering a
 * passkey and signing with one. Each begins with a method that makes options and files their
 * challenge under the account, and ends with one that checks the browser's answer against that
 * challenge. A checked registration only yields a credential: the caller has to hand it to `add`
 * before `use` can find it.
 */
import {
  type AuthenticationResponseJSON,
  generateAuthenticationOptions,
  generateRegistrationOptions,
  type RegistrationResponseJSON,
  verifyAuthenticationResponse,
  verifyRegistrationResponse,
  type WebAuthnCredential,
} from '@simplewebauthn/server';
import type { PasskeyChallenge } from '#/features/auth/core/api/authContract';
import type { Account } from './accounts';
import type { Clock } from './clock';
import { Tickets } from './tickets';

export type Passkey = {
  credential: WebAuthnCredential;
  name: string;
  createdAt: number;
};

/** The web site that the app runs on, as browsers tell it to passkeys. */
export type Site = {
  /** Its host name. */
  rpId: string;
  origin: string;
};

const CHALLENGE_LIFETIME = 5 * 60_000;

/** The passkeys of the exchange's users. */
export class Passkeys {
  private readonly passkeys = new Map<Account, Passkey[]>();
  private readonly challenges: Tickets<Account>;

  constructor(private readonly clock: Clock) {
    this.challenges = new Tickets(clock, CHALLENGE_LIFETIME);
  }

  /**
   * `add` and `remove` put a new list in the map instead of changing the old one, so a list handed
   * out earlier stays as it was.
   */
  of(account: Account): Passkey[] {
    return this.passkeys.get(account) ?? [];
  }

  add(account: Account, credential: WebAuthnCredential, name: string): Passkey {
    const passkey = { credential, name, createdAt: this.clock.now() };
    this.passkeys.set(account, [...this.of(account), passkey]);
    return passkey;
  }

  remove(account: Account, id: string): void {
    this.passkeys.set(
      account,
      this.of(account).filter(({ credential }) => credential.id !== id),
    );
  }

  async registrationOptions(account: Account, { rpId }: Site) {
    // Naming the credentials that the account already has keeps an authenticator from registering
    // for it twice.
    const options = await generateRegistrationOptions({
      rpName: 'Korvex',
      rpID: rpId,
      userID: new TextEncoder().encode(account.externalId),
      userName: account.email,
      userDisplayName: account.nickname,
      excludeCredentials: this.of(account).map(({ credential }) => credential),
    });
    this.challenges.make(account, options.challenge);
    return options;
  }

  /** The new credential, or nothing when its proof isn't good. */
  async registrationRead(
    account: Account,
    answer: RegistrationResponseJSON,
    { rpId, origin }: Site,
  ): Promise<WebAuthnCredential | undefined> {
    try {
      const { registrationInfo } = await verifyRegistrationResponse({
        response: answer,
        // A challenge filed under another account fails this comparison; the library then throws,
        // and the caller gets `undefined`.
        expectedChallenge: (challenge) => this.challenges.take(challenge) === account,
        expectedOrigin: origin,
        expectedRPID: rpId,
        requireUserVerification: false,
      });
      return registrationInfo?.credential;
    } catch {
      return undefined;
    }
  }

  async challenge(account: Account, { rpId }: Site): Promise<PasskeyChallenge> {
    const { extensions: _, ...options } = await generateAuthenticationOptions({
      rpID: rpId,
      allowCredentials: this.of(account).map(({ credential }) => credential),
    });
    this.challenges.make(account, options.challenge);
    return { ...options, rpId };
  }

  /** Whether one of the account's passkeys signed a challenge that was waiting for it. */
  async use(account: Account, answer: unknown, { rpId, origin }: Site): Promise<boolean> {
    const response = answer as AuthenticationResponseJSON | undefined;
    // An id that isn't among the account's passkeys ends the attempt before any challenge is
    // taken.
    const passkey = this.of(account).find(({ credential }) => credential.id === response?.id);
    if (!passkey || !response) return false;
    try {
      const { verified, authenticationInfo } = await verifyAuthenticationResponse({
        response,
        expectedChallenge: (challenge) => this.challenges.take(challenge) === account,
        expectedOrigin: origin,
        expectedRPID: rpId,
        credential: passkey.credential,
        requireUserVerification: false,
      });
      // The library throws when a counter hasn't grown, unless both are zero, so the new one must
      // be kept: once 0 has become 1, an answer that says 1 again is refused.
      passkey.credential.counter = authenticationInfo.newCounter;
      return verified;
    } catch {
      return false;
    }
  }
}
