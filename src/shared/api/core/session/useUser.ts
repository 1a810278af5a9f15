import { QUERY_FOLLOWED } from '../query/queryDefaults';
import { useQuery } from '../query/useQuery';
import { apiSettingsQuery } from './apiSettingsQuery';
import type { ApiSettings } from './apiSettingsTypes';

function userSelect(settings: ApiSettings) {
  return settings.user;
}

/** The logged-in user as a query result: null when nobody is, nothing before the first answer. */
export function useUser(options: { enabled?: boolean } = {}) {
  return useQuery(apiSettingsQuery(), { ...options, select: userSelect });
}

/** The same for a screen that shows what another phone may change: a setting, or a second factor. */
export function useUserFollowed() {
  const rules = { refetchInterval: QUERY_FOLLOWED, staleTime: QUERY_FOLLOWED };
  return useQuery(apiSettingsQuery(), { ...rules, select: userSelect });
}
