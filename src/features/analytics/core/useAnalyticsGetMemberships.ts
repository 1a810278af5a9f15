/*
 * Runs the two VIP membership queries side by side and merges their results into one object. Each
 * query keeps its own loading flag, while `isMembershipNotReady` holds until both have data, so a
 * failed query without data keeps it true.
 */
import {
  vipMembershipInfoQuery,
  vipMembershipSettingsQuery,
} from '#/features/vipProgram/core/api/vipMembership';
import { useQuery } from '#/shared/api/core/query/useQuery';

/** The user's VIP level, and what counts towards it. */
export function useAnalyticsGetMemberships() {
  const settings = useQuery(vipMembershipSettingsQuery());
  const info = useQuery(vipMembershipInfoQuery());
  return {
    activeMembership: settings.data?.activeMembership,
    membershipInfo: info.data,
    isMembershipSettingsLoading: settings.isLoading,
    isMembershipInfoLoading: info.isLoading,
    isMembershipNotReady: !settings.data || !info.data,
  };
}
