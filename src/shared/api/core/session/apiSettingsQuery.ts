import { retryPause } from '#/shared/other/core/retryPause';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { ApiScope } from '../http/apiScope';
import { httpExecute } from '../http/httpExecute';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';
import { isLoggedIn } from './apiSession';
import { API_SETTINGS_PATH, type ApiSettings, type ApiUser } from './apiSettingsTypes';

/** The exchange sends an empty list for nobody. A feature that it doesn't name isn't offered. */
type SettingsAnswer = Omit<ApiSettings, 'permissions' | 'user'> & {
  permissions: Required<ApiSettings['permissions']>;
  user: ApiUser | null | [];
};

/** Below this it can't be a date: it counts the seconds that are left. */
const DATE_LEAST = 1e9;

function endRead(seconds: number | null | undefined): number | null | undefined {
  return seconds && seconds < DATE_LEAST ? dateToSeconds(dateNow()) + seconds : seconds;
}

export async function fetchApiSettings(options?: { scope: ApiScope }): Promise<ApiSettings> {
  const data = await httpExecute<SettingsAnswer>(
    { method: 'GET', url: { path: API_SETTINGS_PATH } },
    options,
  );
  return {
    ...data,
    user: Array.isArray(data.user) ? null : data.user,
    withdrawalRestrictionEndTimeInSeconds: endRead(data.withdrawalRestrictionEndTimeInSeconds),
  };
}

/** Who is logged in, and what the exchange offers to them. */
export function apiSettingsQuery() {
  return queryConfigMake<ApiSettings>({
    queryKey: queryKeyMake(apiSettingsQuery),
    queryFn: () => fetchApiSettings(),
    enabled: true,
    // Whoever is signed in and comes back is asked for anyway.
    refetchOnWindowFocus: () => !isLoggedIn(),
    // Without them whole products stay away, and no screen would offer to try again.
    refetchInterval: ({ state }) => state.status === 'error' && retryPause(state.errorUpdateCount),
  });
}
