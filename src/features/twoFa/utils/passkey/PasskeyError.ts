/** Parts of the phone's error texts, and what each means. The first match counts. */
const REASONS = [
  ['BadConfiguration', 'notConfigured'],
  ['Interrupted', 'interrupted'],
  ['InvalidChallenge', 'invalidChallenge'],
  ['InvalidUser', 'invalidUserId'],
  ['NoCredentials', 'noCredentials'],
  ['NotSupported', 'notSupported'],
  ['RequestFailed', 'requestFailed'],
  ['UserCancelled', 'userCancelled'],
] as const;

type PasskeyErrorReason = (typeof REASONS)[number][1] | 'unknown';
type PasskeyErrorMessage = `passkey.error.${PasskeyErrorReason}`;

function reasonFromText(text: string): PasskeyErrorReason {
  const known = REASONS.find(([part]) => text.includes(part));
  if (known) return known[1];
  return text.startsWith('Error: [16]') ? 'userCancelled' : 'unknown';
}

/** A passkey could not be used or made. The message is the key of the text for the user. */
export class PasskeyError extends Error {
  override readonly name = 'PasskeyError';

  constructor(message: PasskeyErrorMessage, options?: ErrorOptions) {
    super(message, options);
  }

  static fromNative(error: unknown): PasskeyError {
    const text = error instanceof Error ? error.message : String(error);
    return new PasskeyError(`passkey.error.${reasonFromText(text)}`, { cause: error });
  }

  isUserCancelled(): boolean {
    return this.message === 'passkey.error.userCancelled';
  }
}
