import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadList } from '#/shared/api/core/http/httpRead';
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
    queryFn: async (context) => {
      const path = '/v2/common/logoutTimes';
      const times = await httpReadList<LogoutTime | number | string>(context, path);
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
