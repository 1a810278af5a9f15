import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { isRecord } from '#/shared/other/core/isRecord';

type LogoutTime = { minutes: number };

/** After how much idle time the exchange can sign a user out. */
export function logoutTimesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(logoutTimesQuery),
    queryFn: async () => {
      const times = await httpExecute<(LogoutTime | number | string)[]>({
        method: 'GET',
        url: { path: '/v2/common/logoutTimes' },
      });
      const known = times
        .map((time) => ({ minutes: Number(isRecord(time) ? time.minutes : time) }))
        .filter(({ minutes }) => minutes > 0);
      if (known.length === 0) throw new TypeError('No logout time can be read');
      return known;
    },
    enabled: true,
  });
}

/** Sets after how much idle time the exchange signs the user out. */
export function setLogoutTimeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(setLogoutTimeMutation),
    mutationFn: (body: { logoutTime: number }) => httpPost('/v2/settings/general', body),
    changes: [apiSettingsQuery],
    changesAwaited: true,
  });
}
