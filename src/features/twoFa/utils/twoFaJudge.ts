import { isApiError } from '#/shared/api/core/error/apiError';
import { ModalClosedError } from '#/shared/designSystem';
import { TwoFaPayloadKind } from '../core/TwoFaPayload';
import { twoFaJudgementAwait } from './perform/twoFaFirstMail';
import type { TwoFaOperation } from './perform/twoFaPerformTypes';

const PROOFS = ['code', 'passkey', 'totp'];

/**
 * For what only the exchange can judge, such as an address, where nothing is prepared first: sends the
 * operation without a proof. That does nothing, but tells which fields are refused anyway, before the
 * user looks for codes.
 */
export async function twoFaJudge(operation: TwoFaOperation<unknown>): Promise<void> {
  try {
    // Sent within the step, it doesn't count as something that the action has done.
    const step = Promise.resolve().then(() => operation({ kind: TwoFaPayloadKind.Totp }));
    await twoFaJudgementAwait(step);
  } catch (error) {
    const fields = isApiError(error) ? Object.keys(error.data.errors ?? {}) : [];
    const isRefused = fields.some((field) => !PROOFS.includes(field));
    if (isRefused || error instanceof ModalClosedError) throw error;
  }
}
