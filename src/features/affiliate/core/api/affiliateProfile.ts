import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { Decimal } from '#/shared/other/decimal';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { affiliateGet, affiliateSend } from './affiliateRequest';

/** How an affiliate appears to invited users. */
export type AffiliateIdentity = {
  name: string;
  tag: string;
  /** The name of one of the exchange's pictures. */
  avatar: string;
};

/** `bonus` and `discount` are shares of an invited user's fees. */
export type AffiliateLevel = {
  position: number;
  /** What invited users have to trade in all, in the stable coin. */
  tradingVolume: string;
  /** What a campaign splits between the affiliate and the invited user. */
  bonus: string;
  /** The most of it that the user can get. */
  discount: string;
};

/** Amounts are in the stable coin, times in seconds. */
export type AffiliateProfile = Partial<AffiliateIdentity> & {
  /** The pictures to choose from. */
  avatars?: string[];
  level?: AffiliateLevel;
  campaignCount?: number;
  invitedCount?: number;
  tradingVolume?: string;
  /** Paid or not. */
  earned?: string;
  nextPayout?: { amount: string; at: number };
  createdAt?: number;
  syncedAt?: number;
};

export function affiliateProfileQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateProfileQuery),
    queryFn: async (context) => {
      const profile = await affiliateGet<AffiliateProfile>(context, '');
      if (profile.level) return profile;
      const levels = await queryDependsOn(affiliateLevelsQuery(), {
        scope: apiScopeFromQuery(context),
      });
      const volume = new Decimal(profile.tradingVolume);
      return {
        ...profile,
        level: levels.findLast(({ tradingVolume }) => volume.gte(tradingVolume)),
      };
    },
    enabled: ({ features, isLoggedIn }) => isLoggedIn && featureIsEnabled(features.affiliate),
  });
}

export function affiliateLevelsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateLevelsQuery),
    queryFn: async (context) => {
      const levels = await affiliateGet<AffiliateLevel[]>(context, '/levels');
      const whole = recordsWhole(levels, ['bonus', 'discount', 'tradingVolume']);
      // They come in their order.
      return whole.map((level, index) => ({ ...level, position: index + 1 }));
    },
    enabled: true,
  });
}

export function affiliateUpdateAvatarMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateUpdateAvatarMutation),
    mutationFn: (body: { avatar: string }) => affiliateSend('POST', '/change-avatar', body),
    changes: [affiliateProfileQuery],
    changesAwaited: true,
  });
}
