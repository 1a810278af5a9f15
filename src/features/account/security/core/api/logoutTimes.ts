import { listFind } from '#/shared/api/core/answers/payload';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { isRecord } from '#/shared/other/core/isRecord';

type LogoutTime = { minutes: number };

/** Exchanges write a time as a number, as a record with one, or by it: `{"5": "5 minutes"}`. */
export function logoutTimesRead(sent: unknown): LogoutTime[] {
  const numberOf = (time: unknown) => {
    if (!isRecord(time)) return time;
    const { id: _, ...fields } = time;
    return time.minutes ?? Object.values(fields).find((value) => Number(value) > 0);
  };
  return (listFind(sent) ?? Object.keys(sent as object))
    .map((time) => ({ minutes: Number(numberOf(time)) }))
    .filter(({ minutes }) => minutes > 0);
}

/** After how much idle time the exchange can sign a user out. */
export function logoutTimesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(logoutTimesQuery),
    queryFn: async (context) => {
      const path = '/v2/common/logoutTimes';
      const known = logoutTimesRead(await httpRead(context, path));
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
