/**
 * Tells signature failures from other errors by the error's domain or by a phrase in its message.
 */
const MESSAGES = [
  'code signing',
  'could not be verified',
  'no jwt signature',
  'cannot find signature',
  'signature verification failed',
];

/** Whether a downloaded package was refused for its signature. */
export function codePushIsSignatureError(error: unknown): boolean {
  if (!(error instanceof Error)) return false;
  if ('domain' in error && error.domain === 'io.jwt') return true;
  // Lowered to match the phrases, which are in lower case.
  const message = error.message.toLowerCase();
  return MESSAGES.some((part) => message.includes(part));
}
