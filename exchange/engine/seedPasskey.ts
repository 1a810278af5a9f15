import { createECDH, createHash, createPrivateKey } from 'node:crypto';
import type { WebAuthnCredential } from '@simplewebauthn/server';
import { isoCBOR } from '@simplewebauthn/server/helpers';

/** What a browser's virtual authenticator takes. */
type AuthenticatorKey = {
  credentialId: string;
  isResidentCredential: boolean;
  privateKey: string;
  signCount: number;
  userHandle: string;
};

/**
 * The passkey of a seeded account: the public half for the exchange and the private half for the
 * authenticator of a test. Both are the same after a restart.
 */
export function seedPasskeyMake(
  email: string,
  externalId: string,
): { credential: WebAuthnCredential; key: AuthenticatorKey } {
  const seed = createHash('sha256').update(`passkey ${email}`).digest();
  const pair = createECDH('prime256v1');
  pair.setPrivateKey(seed);
  const [x, y] = [pair.getPublicKey().subarray(1, 33), pair.getPublicKey().subarray(33)];
  const jwk = {
    kty: 'EC',
    crv: 'P-256',
    d: seed.toString('base64url'),
    x: x.toString('base64url'),
    y: y.toString('base64url'),
  };
  const cose = new Map<number, number | Uint8Array>([
    [1, 2],
    [3, -7],
    [-1, 1],
    [-2, new Uint8Array(x)],
    [-3, new Uint8Array(y)],
  ]);
  const id = createHash('sha256').update(seed).digest();
  return {
    credential: {
      id: id.toString('base64url'),
      publicKey: new Uint8Array(isoCBOR.encode(cose)),
      counter: 0,
      transports: ['internal'],
    },
    key: {
      credentialId: id.toString('base64'),
      isResidentCredential: true,
      privateKey: createPrivateKey({ key: jwk, format: 'jwk' })
        .export({ type: 'pkcs8', format: 'der' })
        .toString('base64'),
      signCount: 1,
      userHandle: Buffer.from(externalId).toString('base64'),
    },
  };
}
