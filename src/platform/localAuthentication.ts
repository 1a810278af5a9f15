import { pageOrigin } from './pageOrigin';
import { siteStorage } from './siteStorage';

// A browser reaches the phone's fingerprint or face check through a key that the phone guards with
// it. The key is made at the first check and never leaves the phone; nobody else knows it.

export const LocalAuthErrorCode = {
  AppCancel: 'app_cancel',
  Lockout: 'lockout',
  NoSpace: 'no_space',
  NotAvailable: 'not_available',
  SystemCancel: 'system_cancel',
  Timeout: 'timeout',
  UnableToProcess: 'unable_to_process',
  Unknown: 'unknown',
  UserCancel: 'user_cancel',
} as const;
export type LocalAuthErrorCode = (typeof LocalAuthErrorCode)[keyof typeof LocalAuthErrorCode];

export const LocalAuthKind = { Fingerprint: 1, Facial: 2, Iris: 3 } as const;
export type LocalAuthKind = (typeof LocalAuthKind)[keyof typeof LocalAuthKind];

type LocalAuthResult = { success: true } | { success: false; error: LocalAuthErrorCode };

const KEY = 'localAuth/credential';

/** The flag of an answer that says: the user was recognised, not only present. */
const USER_VERIFIED = 0x04;

const errorCodes: Record<string, LocalAuthErrorCode> = {
  NotAllowedError: LocalAuthErrorCode.UserCancel,
  AbortError: LocalAuthErrorCode.AppCancel,
  SecurityError: LocalAuthErrorCode.NotAvailable,
  NotSupportedError: LocalAuthErrorCode.NotAvailable,
};

let running: AbortController | undefined;

const randomBytes = () => crypto.getRandomValues(new Uint8Array(32));

function credentialIdRead(): Uint8Array<ArrayBuffer> | undefined {
  const text = siteStorage.get(KEY);
  return text ? Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0)) : undefined;
}

/** Making the key asks for the same proof as using it. */
async function keyMake(signal: AbortSignal): Promise<AuthenticatorResponse> {
  const credential = (await navigator.credentials.create({
    signal,
    publicKey: {
      rp: { name: 'Korvex' },
      user: { id: randomBytes(), name: 'App lock', displayName: 'App lock' },
      challenge: randomBytes(),
      pubKeyCredParams: [
        { type: 'public-key', alg: -7 },
        { type: 'public-key', alg: -257 },
      ],
      authenticatorSelection: {
        authenticatorAttachment: 'platform',
        residentKey: 'discouraged',
        userVerification: 'required',
      },
    },
  })) as PublicKeyCredential;
  siteStorage.set(KEY, btoa(String.fromCharCode(...new Uint8Array(credential.rawId))));
  return credential.response;
}

async function keyUse(
  id: Uint8Array<ArrayBuffer>,
  signal: AbortSignal,
): Promise<AuthenticatorResponse> {
  const credential = (await navigator.credentials.get({
    signal,
    publicKey: {
      allowCredentials: [{ type: 'public-key', id, transports: ['internal'] }],
      challenge: randomBytes(),
      userVerification: 'required',
    },
  })) as PublicKeyCredential;
  return credential.response;
}

function isUserVerified(response: AuthenticatorResponse): boolean {
  const data =
    'getAuthenticatorData' in response
      ? (response as AuthenticatorAttestationResponse).getAuthenticatorData()
      : (response as AuthenticatorAssertionResponse).authenticatorData;
  return (new Uint8Array(data)[32]! & USER_VERIFIED) !== 0;
}

/** Addresses made of numbers can't have such keys. */
function pageMayHaveKeys(): boolean {
  return (
    typeof PublicKeyCredential !== 'undefined' &&
    !/^[\d.]+$|^\[/.test(new URL(pageOrigin()).hostname)
  );
}

/** Whether the phone can recognise its user. */
export async function localAuthHasHardware(): Promise<boolean> {
  return pageMayHaveKeys() && PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();
}

/** Browsers call hardware available only once the user has set it up. */
export const localAuthIsEnrolled = localAuthHasHardware;

/** Browsers don't tell which kinds the phone has. */
export async function localAuthSupportedKinds(): Promise<LocalAuthKind[]> {
  return [LocalAuthKind.Fingerprint];
}

/** Has the phone recognise its user. */
export async function localAuthAuthenticate(): Promise<LocalAuthResult> {
  if (!(await localAuthHasHardware())) {
    return { success: false, error: LocalAuthErrorCode.NotAvailable };
  }
  running?.abort();
  running = new AbortController();
  const { signal } = running;
  try {
    const id = credentialIdRead();
    const response = await (id ? keyUse(id, signal) : keyMake(signal));
    return isUserVerified(response)
      ? { success: true }
      : { success: false, error: LocalAuthErrorCode.UnableToProcess };
  } catch (error) {
    const name = error instanceof Error ? error.name : '';
    return { success: false, error: errorCodes[name] ?? LocalAuthErrorCode.Unknown };
  }
}

export function localAuthCancel(): void {
  running?.abort();
}
