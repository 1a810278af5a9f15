import { textFind } from '#/shared/api/core/answers/fields';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';

export type ReferralSummary = {
  /** The user's own invitation. */
  link: string;
  code?: string;
  /** Who signed up through it, and how many of them are verified. */
  count: { total: number; withKyc: number };
  /** In the stable coin. */
  profit: string;
};

export function referralQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(referralQuery),
    queryFn: async (context) => {
      const summary = await httpRead<ReferralSummary>(context, '/v2/referral');
      return { ...summary, count: { ...summary.count } };
    },
  });
}

export type ReferralSettings = {
  /** The share of a referral's fees that the user earns. */
  rate: string;
};

export function referralSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(referralSettingsQuery),
    queryFn: () =>
      httpExecute<ReferralSettings>({
        method: 'GET',
        url: { path: '/v2/settings/referral' },
      }),
    refetchInterval: false,
  });
}

/** One friend who signed up through the link. */
export type ReferralListItem = {
  id: string;
  /** An e-mail address, mostly masked, whatever an exchange calls it; the id where there is none. */
  name: string;
  /** Seconds since 1970. */
  createdAt: number;
  isVerified?: boolean;
  /** In the stable coin, at the rates of its time. */
  profit: string;
  revenue?: { amount: string; ticker: string }[];
};

/** When they signed up, in seconds since 1970. */
type ReferralListFilters = { from?: number; to?: number };

const PAGE_SIZE = 20;

export function referralListQuery(filters: ReferralListFilters = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(referralListQuery, filters),
    ...httpReadPages<ReferralListItem>(
      '/v2/referral/referrals',
      { ...filters, limit: PAGE_SIZE },
      [],
      (friend) => ({
        name:
          textFind(friend, 'email', /mail/i) ??
          textFind(friend, 'nickname', /nick|user_?name|login/i) ??
          friend.id ??
          FORMAT_MISSING,
      }),
    ),
  });
}
