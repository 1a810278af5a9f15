import { authPinCountQuery } from '#/features/security/core/pin/authPinCountQuery';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';

/** Reads whether a PIN locks the app, so that the first screen never shows before the lock. */
export async function authPinLoad(): Promise<void> {
  await Promise.all([queryEnsure(authPinQuery()), queryEnsure(authPinCountQuery())]);
}
