import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpReadData } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { QrLoginInfoAnswer } from './authContract';

/** The computer that waits behind a scanned sign-in code. */
export function authQrInfoQuery({ code }: { code: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(authQrInfoQuery, { code }),
    queryFn: (context) =>
      httpReadData<QrLoginInfoAnswer['data']>(
        context,
        fillPath('/v2/login/qr/info/:code', { code }),
      ),
    refetchInterval: false,
  });
}
