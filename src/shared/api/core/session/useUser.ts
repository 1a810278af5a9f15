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
