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
    await twoFaJudgementAwait(operation({ kind: TwoFaPayloadKind.Totp }));
  } catch (error) {
    const fields = isApiError(error) ? Object.keys(error.data.errors ?? {}) : [];
    const isRefused = fields.some((field) => !PROOFS.includes(field));
    if (isRefused || error instanceof ModalClosedError) throw error;
  }
}
