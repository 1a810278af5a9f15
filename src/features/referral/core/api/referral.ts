import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type ReferralSummary = {
  /** The user's own invitation. */
  link: string;
  code: string;
  /** Who signed up through it, and how many of them are verified. */
  count: { total: number; withKyc: number };
  /** In the stable coin. */
  profit: string;
};

export function referralQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(referralQuery),
    queryFn: async (context) => {
      const { data } = await httpExecute<{ data: ReferralSummary }>(
        { method: 'GET', url: { path: '/v2/referral' } },
        { scope: apiScopeFromQuery(context) },
      );
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}

export type ReferralSettings = {
  /** The share of a referral's fees that the user earns. */
  rate: string;
};

export function referralSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(referralSettingsQuery),
    queryFn: async () => {
      const { data } = await httpExecute<{ data: ReferralSettings }>({
        method: 'GET',
        url: { path: '/v2/settings/referral' },
      });
      return data;
    },
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
