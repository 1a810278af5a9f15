/*
 * Looks up what is known about a sign-in attempt by the code that was scanned, without refetching
 * at an interval.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { QrLoginInfo } from './authContract';

/** The computer that waits behind a scanned sign-in code. */
export function authQrInfoQuery({ code }: { code: string }) {
  // The code is part of the key, so the answers for two scanned codes are cached apart.
  return queryConfigMake({
    queryKey: queryKeyMake(authQrInfoQuery, { code }),
    queryFn: (context) =>
      httpRead<QrLoginInfo>(context, fillPath('/v2/login/qr/info/:code', { code })),
    refetchInterval: false,
  });
}
