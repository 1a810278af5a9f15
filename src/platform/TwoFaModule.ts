import { pageOrigin } from './pageOrigin';

/** What can go wrong with a passkey, by the name that the browser gives it. */
const ERROR_CODES: Record<string, string> = {
  // The user closed the prompt, let it time out, or has no passkey here: browsers don't tell which.
  NotAllowedError: 'UserCancelled',
  AbortError: 'Interrupted',
  SecurityError: 'BadConfiguration',
  EncodingError: 'InvalidChallenge',
  NotSupportedError: 'NotSupported',
  // The device already holds a passkey of this account.
  InvalidStateError: 'RequestFailed',
};

/** The newer part of the interface, which not every browser has. */
type Signals = {
  signalUnknownCredential?: (options: { rpId: string; credentialId: string }) => Promise<void>;
  signalCurrentUserDetails?: (options: {
    rpId: string;
    userId: string;
    name: string;
    displayName: string;
  }) => Promise<void>;
};

function signals(): Signals {
  return typeof PublicKeyCredential === 'undefined' ? {} : PublicKeyCredential;
}

function isSupported(): boolean {
  return typeof PublicKeyCredential !== 'undefined';
}

function base64Url(bytes: ArrayBuffer | Uint8Array): string {
  const base64 = btoa(String.fromCharCode(...new Uint8Array(bytes)));
  return base64.replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
}

function bytesOf(text: string): Uint8Array<ArrayBuffer> {
  const characters = atob(text.replaceAll('-', '+').replaceAll('_', '/'));
  return Uint8Array.from(characters, (character) => character.charCodeAt(0));
}

// Browsers that read these records themselves refuse a null, and bytes in plain Base64. Exchanges send both.

const idsRead = (list?: PublicKeyCredentialDescriptorJSON[] | null) =>
  list?.map((each) => ({ ...each, id: bytesOf(each.id) }) as PublicKeyCredentialDescriptor);

/** What is null was left out. */
function nullsDrop<Options extends object>(options: Options): Options {
  return Object.fromEntries(
    Object.entries(options).filter(([, value]) => value !== null),
  ) as Options;
}

function requestRead(options: PublicKeyCredentialRequestOptionsJSON) {
  return {
    ...nullsDrop(options),
    allowCredentials: idsRead(options.allowCredentials),
    challenge: bytesOf(options.challenge),
  } as PublicKeyCredentialRequestOptions;
}

function creationRead(options: PublicKeyCredentialCreationOptionsJSON) {
  return {
    ...nullsDrop(options),
    // The phone itself must know the passkey: a sign-in may name none.
    authenticatorSelection: {
      residentKey: 'preferred',
      ...nullsDrop(options.authenticatorSelection ?? {}),
    },
    challenge: bytesOf(options.challenge),
    excludeCredentials: idsRead(options.excludeCredentials),
    user: { ...options.user, id: bytesOf(options.user.id) },
  } as PublicKeyCredentialCreationOptions;
}

function credentialWrite(credential: PublicKeyCredential): unknown {
  if (credential.toJSON as unknown) return credential.toJSON();
  const { authenticatorAttachment, id, rawId, response, type } = credential;
  const given = response as AuthenticatorAttestationResponse & AuthenticatorAssertionResponse;
  const write = (bytes: ArrayBuffer | null | undefined) => (bytes ? base64Url(bytes) : undefined);
  return {
    authenticatorAttachment: authenticatorAttachment ?? undefined,
    clientExtensionResults: credential.getClientExtensionResults(),
    id,
    rawId: base64Url(rawId),
    response: {
      attestationObject: write(given.attestationObject),
      authenticatorData: write(given.authenticatorData ?? given.getAuthenticatorData?.()),
      clientDataJSON: write(given.clientDataJSON),
      publicKey: write(given.getPublicKey?.()),
      publicKeyAlgorithm: given.getPublicKeyAlgorithm?.(),
      signature: write(given.signature),
      transports: given.getTransports?.(),
      userHandle: write(given.userHandle),
    },
    type,
  };
}

/** What the browser asks the user now: one thing at a time, and nothing in the page can be pressed meanwhile. */
let prompt: AbortController | undefined;

async function credentialAsk<Answer>(
  ask: (signal: AbortSignal) => Promise<Credential | null>,
): Promise<Answer> {
  if (!isSupported()) throw new Error('NotSupported');
  prompt?.abort();
  prompt = new AbortController();
  const { signal } = prompt;
  try {
    const credential = await ask(signal);
    if (!credential) throw new Error('NoCredentials');
    return credentialWrite(credential as PublicKeyCredential) as Answer;
  } catch (error) {
    if (signal.aborted) throw new Error('UserCancelled', { cause: error });
    const code = error instanceof DOMException && ERROR_CODES[error.name];
    throw code ? new Error(code, { cause: error }) : error;
  }
}

/** The phone's passkeys. Errors carry one of the codes above as their message. */
export const TwoFaModule = {
  isSupported,

  /** Has a passkey sign a challenge, after the user has agreed. */
  authenticate: (options: PublicKeyCredentialRequestOptionsJSON) =>
    credentialAsk<AuthenticationResponseJSON>((signal) =>
      navigator.credentials.get({ publicKey: requestRead(options), signal }),
    ),

  register: (options: PublicKeyCredentialCreationOptionsJSON) =>
    credentialAsk<RegistrationResponseJSON>((signal) =>
      navigator.credentials.create({ publicKey: creationRead(options), signal }),
    ),

  /** For a user who goes another way. */
  promptClose: (): void => prompt?.abort(),

  /** Says that the exchange no longer knows a passkey, so that the phone stops offering it. */
  signalUnknownCredential: async (rpId: string, credentialId: string): Promise<void> => {
    await signals().signalUnknownCredential?.({ rpId, credentialId });
  },

  /** Says under which name the phone should list the user's passkeys of this site. */
  signalUserDetails: async (user: string, name: string, displayName: string): Promise<void> => {
    const rpId = new URL(pageOrigin()).hostname;
    const userId = base64Url(new TextEncoder().encode(user));
    await signals().signalCurrentUserDetails?.({ rpId, userId, name, displayName });
  },
};
