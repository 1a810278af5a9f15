/*
 * Builds the mutation that answers a sign-in request by QR code.
 */
import type { QrLoginDecideBody } from '#/features/auth/core/api/authContract';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Lets the computer behind a scanned code in, or turns it away. */
export function authQrDecideMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authQrDecideMutation),
    // The decision travels in the path alone: true posts to /v2/login/qr/confirm, false to
    // /v2/login/qr/decline, and the body holds just the code either way.
    mutationFn: ({ code, isConfirmed }: QrLoginDecideBody & { isConfirmed: boolean }) =>
      httpPost(`/v2/login/qr/${isConfirmed ? 'confirm' : 'decline'}`, { code }),
    changes: [],
  });
}
