import { useQuery } from '#/shared/api/core/query/useQuery';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';

const INTERVAL = 10_000;

/** For screens that say whether the user has a second factor: another phone may turn one on or off. */
export function useFactorsFollow(): void {
  useQuery(apiSettingsQuery(), { refetchInterval: INTERVAL, staleTime: INTERVAL });
}
