/*
 * Reads the users whom an affiliate has invited, as pages or one by one, and asks for a report on
 * them. The list and the report share one set of filters and one base path, that of the campaign,
 * so a report can be asked for with the filters of the list on screen.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { AffiliateCampaignStatus, InvitedUserStatus } from '../affiliateEnums';
import { affiliateGet, affiliatePageGet, affiliateSend, campaignPath } from './affiliateRequest';

/** Amounts are in the stable coin, times in seconds; `null` for what hasn't happened. */
export type AffiliateInvitedUser = {
  externalId: string;
  /** Both are `null` for a user who stays anonymous. */
  nickname?: string | null;
  tag?: string | null;
  status: InvitedUserStatus;
  /**
   * A copy of the campaign's data inside the user's record, which is why changes to a campaign
   * also name the queries here.
   */
  campaign?: { externalId: string; name?: string; status?: AffiliateCampaignStatus };
  tradingVolume?: string;
  earn?: string;
  createdAt?: number;
  /**
   * A field can be missing or `null`: `null` says that the step hasn't happened, a missing one
   * says nothing.
   */
  verifiedAt?: number | null;
  firstDepositAt?: number | null;
  firstTradeAt?: number | null;
  lastTradeAt?: number | null;
};

/** `from` and `to` are seconds, and are about the day on which a user came. */
export type AffiliateUsersFilters = {
  campaignId?: string;
  status?: InvitedUserStatus;
  from?: number;
  to?: number;
};

export function affiliateInvitedUsersQuery(
  filters: AffiliateUsersFilters & { nickname?: string; limit?: number },
) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(affiliateInvitedUsersQuery, filters),
    // The campaign picks the path and, through the spread, is passed among the parameters as well.
    // An empty nickname becomes undefined, so an empty search box doesn't filter.
    queryFn: (context) =>
      affiliatePageGet<AffiliateInvitedUser>(context, `${campaignPath(filters.campaignId)}/users`, {
        ...filters,
        nickname: filters.nickname || undefined,
      }),
    ...PAGED,
  });
}

export function affiliateInvitedUserDetailsQuery(params: { invitedUser: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateInvitedUserDetailsQuery, params),
    queryFn: (context) =>
      affiliateGet<AffiliateInvitedUser>(context, fillPath('/users/:invitedUser', params)),
  });
}

export function affiliateReportCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateReportCreateMutation),
    // The filters go in the body here, and the promise resolves to nothing. `changes` is empty
    // because a report alters no entry that the queries hold.
    mutationFn: async (body: AffiliateUsersFilters) => {
      await affiliateSend('POST', `${campaignPath(body.campaignId)}/export`, body);
    },
    changes: [],
  });
}
