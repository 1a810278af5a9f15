/*
 * Runs the operation with a code of the authenticator app, asked for in a lazily loaded modal. No
 * e-mail is involved, so the modal opens at once.
 */
import { TwoFaPayloadKind } from '#/features/twoFa/core/TwoFaPayload';
import { modalLazy, modalPresent } from '#/shared/designSystem';
import { twoFaErrorIsTotp } from './twoFaErrors';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaOperation } from './twoFaPerformTypes';

const TotpModal = modalLazy(() =>
  import('#/features/twoFa/components/TotpModal').then((m) => m.TotpModal),
);

/** `rpId` is that of a passkey challenge tried before. */
export function twoFaPerformWithTotp<Result>(
  operation: TwoFaOperation<Result>,
  rpId?: string,
): Promise<Result> {
  // Spreading `false` adds nothing: without an `rpId` the payload has no such key at all, rather
  // than one set to undefined.
  const answer = { kind: TwoFaPayloadKind.Totp, ...(rpId !== undefined && { rpId }) };
  return twoFaPerformInModal((attempt) =>
    modalPresent(TotpModal, {
      onSubmit: ({ totp }) => attempt(() => operation({ ...answer, totp }), twoFaErrorIsTotp),
    }),
  );
}
