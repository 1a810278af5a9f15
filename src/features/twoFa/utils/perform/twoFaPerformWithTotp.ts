import { TotpModal } from '#/features/twoFa/components/TotpModal';
import { TwoFaPayloadKind } from '#/features/twoFa/core/TwoFaPayload';
import { modalPresent } from '#/shared/designSystem';
import { twoFaErrorIsTotp } from './twoFaErrors';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaOperation } from './twoFaPerformTypes';

/** `rpId` is that of a passkey challenge tried before. */
export function twoFaPerformWithTotp<Result>(
  operation: TwoFaOperation<Result>,
  rpId?: string,
): Promise<Result> {
  return twoFaPerformInModal(
    ({ totp }: { totp: string }) =>
      operation({ kind: TwoFaPayloadKind.Totp, totp, ...(rpId !== undefined && { rpId }) }),
    twoFaErrorIsTotp,
    (onSubmit) => modalPresent(TotpModal, { onSubmit }),
  );
}
