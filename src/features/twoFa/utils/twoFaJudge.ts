import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { TwoFaPayloadKind } from '../core/TwoFaPayload';
import { twoFaErrorIsUnsent } from './perform/twoFaErrors';
import { twoFaJudgementAwait } from './perform/twoFaFirstMail';
import type { TwoFaOperation } from './perform/twoFaPerformTypes';

const PROOFS = ['code', 'passkey', 'totp'];

/** Whether only the proof is missing. Whatever lost its answer may have been carried out. */
function isProofAsked(error: unknown): boolean {
  if (!apiErrorIsRefusal(error)) return false;
  return Object.keys(error.data.errors ?? {}).every((field) => PROOFS.includes(field));
}

/**
 * For what only the exchange can judge, such as an address, where nothing is prepared first: sends the
 * operation without a proof, which tells what is refused anyway, before the user looks for codes. Only
 * then does `perform` ask for them. An exchange that wants no proof has done it with that, and nothing
 * is asked or sent any more.
 */
export async function twoFaJudge<Result>(
  operation: TwoFaOperation<Result>,
  perform: (operation: TwoFaOperation<Result>) => Promise<Result>,
): Promise<Result> {
  const first = operation({ kind: TwoFaPayloadKind.Totp }).then(
    (result) => ({ result }),
    (error) => {
      if (!isProofAsked(error)) throw error;
    },
  );
  const done = await twoFaJudgementAwait(first);
  if (done) return done.result;
  return perform(async (twoFa) => {
    // On a slow line the answer comes while codes are asked for.
    const late = await first.catch((error) => {
      if (!twoFaErrorIsUnsent(error)) throw error;
    });
    return late ? late.result : operation(twoFa);
  });
}
