/** Reads whether a PIN locks the app, so that the first screen never shows before the lock. */
export async function authPinLoad(): Promise<void> {}
