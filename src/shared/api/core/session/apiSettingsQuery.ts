import { retryPause } from '#/shared/other/core/retryPause';
import type { ApiScope } from '../http/apiScope';
import { httpExecute } from '../http/httpExecute';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryKeyMake } from '../query/queryKeyMake';
import { API_SETTINGS_PATH, type ApiSettings, type ApiUser } from './apiSettingsTypes';

/** The exchange sends an empty list for nobody. */
type SettingsAnswer = Omit<ApiSettings, 'user'> & { user: ApiUser | null | [] };

export async function fetchApiSettings(options?: { scope: ApiScope }): Promise<ApiSettings> {
  const data = await httpExecute<SettingsAnswer>(
    { method: 'GET', url: { path: API_SETTINGS_PATH } },
    options,
  );
  return { ...data, user: Array.isArray(data.user) ? null : data.user };
}

/** Who is logged in, and what the exchange offers to them. */
export function apiSettingsQuery() {
  return queryConfigMake<ApiSettings>({
    queryKey: queryKeyMake(apiSettingsQuery),
    queryFn: () => fetchApiSettings(),
    enabled: true,
    // Without them whole products stay away, and no screen would offer to try again.
    refetchInterval: ({ state }) => state.status === 'error' && retryPause(state.errorUpdateCount),
  });
}
