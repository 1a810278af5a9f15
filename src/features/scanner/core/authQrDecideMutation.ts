import type { QrLoginDecideBody } from '#/features/auth/core/api/authContract';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** Lets the computer behind a scanned code in, or turns it away. */
export function authQrDecideMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(authQrDecideMutation),
    mutationFn: ({ code, isConfirmed }: QrLoginDecideBody & { isConfirmed: boolean }) =>
      httpExecute({
        method: 'POST',
        url: { path: `/v2/login/qr/${isConfirmed ? 'confirm' : 'decline'}` },
        body: { code },
      }),
    changes: [],
  });
}
