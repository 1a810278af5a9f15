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
  return (
    typeof PublicKeyCredential !== 'undefined' &&
    typeof PublicKeyCredential.parseRequestOptionsFromJSON === 'function'
  );
}

function base64Url(text: string): string {
  const base64 = btoa(String.fromCharCode(...new TextEncoder().encode(text)));
  return base64.replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
}

async function credentialAsk<Answer>(ask: () => Promise<Credential | null>): Promise<Answer> {
  if (!isSupported()) throw new Error('NotSupported');
  try {
    const credential = await ask();
    if (!credential) throw new Error('NoCredentials');
    return (credential as PublicKeyCredential).toJSON() as Answer;
  } catch (error) {
    const code = error instanceof DOMException && ERROR_CODES[error.name];
    throw code ? new Error(code, { cause: error }) : error;
  }
}

/** The phone's passkeys. Errors carry one of the codes above as their message. */
export const TwoFaModule = {
  isSupported,

  /** Has a passkey sign a challenge, after the user has agreed. */
  authenticate: (options: PublicKeyCredentialRequestOptionsJSON) =>
    credentialAsk<AuthenticationResponseJSON>(() =>
      navigator.credentials.get({
        publicKey: PublicKeyCredential.parseRequestOptionsFromJSON(options),
      }),
    ),

  register: (options: PublicKeyCredentialCreationOptionsJSON) =>
    credentialAsk<RegistrationResponseJSON>(() =>
      navigator.credentials.create({
        publicKey: PublicKeyCredential.parseCreationOptionsFromJSON(options),
      }),
    ),

  /** Says that the exchange no longer knows a passkey, so that the phone stops offering it. */
  signalUnknownCredential: async (rpId: string, credentialId: string): Promise<void> => {
    await signals().signalUnknownCredential?.({ rpId, credentialId });
  },

  /** Says under which name the phone should list the user's passkeys of this site. */
  signalUserDetails: async (user: string, name: string, displayName: string): Promise<void> => {
    const rpId = new URL(pageOrigin()).hostname;
    const userId = base64Url(user);
    await signals().signalCurrentUserDetails?.({ rpId, userId, name, displayName });
  },
};
