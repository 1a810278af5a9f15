/*
 * Describes the membership data and makes the three queries that read it: all levels, the user's
 * counted figures, and the user's active membership. The answers are put in shape here, so that
 * readers can rely on sorted levels with `futures` and `spot` present, and on settings that are an
 * object even when the server has none.
 */
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';

/** Fees are shares of a deal. */
export type VipTrading = { minVolumeTarget?: string; makerFee?: string; takerFee?: string };

/** One level of the programme with what it requires; tier 0 is no level. */
export type VipMembership = {
  tier: number;
  balanceTarget: string;
  /**
   * Null means that the level sets no lending condition, which differs from a target of zero: that
   * one counts as met.
   */
  cryptoLendingTarget: string | null;
  futures: VipTrading;
  spot: VipTrading;
};

/** What of the user's funds and trading counts for the programme. */
export type VipMembershipInfo = {
  /**
   * In these figures null is later read as zero, while a field left out stays unknown.
   */
  balance?: string | null;
  cryptoLendingTotal?: string | null;
  futures?: { volume?: string | null } | null;
  spot?: { volume?: string | null } | null;
  volume?: string | null;
};

/** Nothing stands for no level, too. */
export type VipMembershipSettings = { activeMembership: VipMembership | null };

function getVipMembershipInfo(): HttpRequest {
  return { method: 'GET', url: { path: '/v2/memberships/info' } };
}

export function vipMembershipInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vipMembershipInfoQuery),
    queryFn: (context) =>
      httpExecute<VipMembershipInfo>(getVipMembershipInfo(), {
        scope: apiScopeFromQuery(context),
      }),
  });
}

export function vipMembershipSettingsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vipMembershipSettingsQuery),
    // A null answer becomes an object without a membership. `VipProgramGate` takes empty data as
    // still missing, so null would keep a logged-in user waiting.
    queryFn: async () =>
      (await httpExecute<VipMembershipSettings | null>(
        { method: 'GET', url: { path: '/v2/memberships/settings' } },
        { orNull: true },
      )) ?? { activeMembership: null },
    enabled: ({ features, isLoggedIn }) => isLoggedIn && featureIsEnabled(features.membership),
  });
}

/** All levels, the lowest first. */
export function vipMembershipListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(vipMembershipListQuery),
    queryFn: async () => {
      const data = await httpExecute<VipMembership[]>({
        method: 'GET',
        url: { path: '/v2/memberships' },
      });
      // The defaults matter because `getTargetValue` reads `futures.minVolumeTarget` and
      // `spot.minVolumeTarget` unchecked. Tiers are compared as numbers, so 10 comes after 9, and
      // the first level above the user's own is the next one.
      return recordsWhole(data, ['tier'], () => ({
        futures: {},
        spot: {},
      })).sort((a, b) => a.tier - b.tier);
    },
    enabled: true,
  });
}
