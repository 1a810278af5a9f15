const MESSAGES = ['No APNS token specified', 'MISSING_INSTANCEID_SERVICE'];

/** Whether the phone simply has no push service, which is nobody's fault. */
export function notificationsErrorIsTokenUnsupported(error: unknown): boolean {
  return error instanceof Error && MESSAGES.some((message) => error.message.includes(message));
}
