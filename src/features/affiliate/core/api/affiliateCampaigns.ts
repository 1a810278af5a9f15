/*
 * Reads and changes affiliate campaigns. The queries fetch one campaign or pages of them, and each
 * builds its key from its own function. The mutations name those same functions in `changes`,
 * which ties a change to the entries it makes stale. There are two such sets: one for whatever
 * lists or counts campaigns, and a wider one for whatever shows a single campaign's data. A new
 * query over campaigns belongs in one of them, or its entries go unmentioned after a change.
 */
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { envServer } from '#/shared/env/utils/envServer';
import type {
  AffiliateCampaignDuration,
  AffiliateCampaignStatus,
  AffiliateCampaignType,
} from '../affiliateEnums';
import {
  affiliateInvitedUserDetailsQuery,
  affiliateInvitedUsersQuery,
} from './affiliateInvitedUsers';
import { affiliateProfileQuery } from './affiliateProfile';
import { affiliateGet, affiliatePageGet, affiliateSend, campaignPath } from './affiliateRequest';

/**
 * Both shares are decimal strings and fractions of one: a level of 0.4 with 10 percent for the
 * user gives a bonus of 0.3 and a discount of 0.1.
 */
export type AffiliateCampaignTerms = {
  name: string;
  /** The affiliate's share of an invited user's fees. */
  bonus: string;
  /** The share that comes back to the user, for as long as `duration`. */
  discount: string;
  duration: AffiliateCampaignDuration;
  /** Invited users aren't told who the affiliate is. */
  isAnonymous: boolean;
};

/** Times are seconds. */
export type AffiliateCampaign = Partial<AffiliateCampaignTerms> & {
  externalId: string;
  type: AffiliateCampaignType;
  status?: AffiliateCampaignStatus;
  code?: string;
  link?: string;
  invitedCount?: number;
  /** In the stable coin. */
  earned?: string;
  createdAt?: number;
  syncedAt?: number;
};

/** Where a campaign's users sign up; nothing for one that tells neither its link nor its code. */
export function affiliateCampaignLink({ code, link }: AffiliateCampaign): string | undefined {
  // A link that was told wins. Otherwise the code is escaped before it goes into the path, so a
  // slash or a space in it can't change the address.
  return link ?? (code && `${envServer().frontend}/a/${encodeURIComponent(code)}`);
}

type CampaignId = { campaignId: string };

export function affiliatePrimaryCampaignQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliatePrimaryCampaignQuery),
    queryFn: (context) => affiliateGet<AffiliateCampaign>(context, '/campaigns/primary'),
  });
}

export function affiliateCampaignDetailsQuery(params: CampaignId) {
  return queryConfigMake({
    queryKey: queryKeyMake(affiliateCampaignDetailsQuery, params),
    queryFn: (context) => affiliateGet<AffiliateCampaign>(context, campaignPath(params.campaignId)),
  });
}

/** All but the primary one. */
export function affiliateCampaignsQuery(filters: {
  name?: string;
  status?: AffiliateCampaignStatus;
}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(affiliateCampaignsQuery, filters),
    // An empty search text is passed as undefined rather than as an empty name. The later fields
    // also win over the spread filters.
    queryFn: (context) =>
      affiliatePageGet<AffiliateCampaign>(context, '/campaigns', {
        ...filters,
        name: filters.name || undefined,
        excludePrimary: 1,
      }),
    ...PAGED,
  });
}

/** The campaigns besides the primary one that take new users. */
export function affiliateUsersForInviteQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(affiliateUsersForInviteQuery),
    // Asks for pages of four, unlike the full list above, which sets no limit.
    queryFn: (context) =>
      affiliatePageGet<AffiliateCampaign>(context, '/campaigns/for-invite', {
        excludePrimary: 1,
        limit: 4,
      }),
    ...PAGED,
  });
}

/** Whatever lists or counts the campaigns. */
const LISTS = [affiliateCampaignsQuery, affiliateProfileQuery, affiliateUsersForInviteQuery];

/** Whatever shows one of them. */
const SHOWN = [
  ...LISTS,
  affiliateCampaignDetailsQuery,
  affiliatePrimaryCampaignQuery,
  affiliateInvitedUsersQuery,
  affiliateInvitedUserDetailsQuery,
];

/**
 * Common to editing, patching, pausing and resuming. `step` is appended to the campaign's path and
 * needs its own leading slash; without it the request goes to the campaign itself. The answer is
 * dropped, and `true` only means that the request didn't throw.
 */
async function campaignChange(
  method: 'POST' | 'PATCH',
  campaignId: string,
  { step = '', body }: { step?: string; body?: object },
): Promise<true> {
  await affiliateSend(method, `${campaignPath(campaignId)}${step}`, body);
  return true;
}

/**
 * A new campaign has no entries of its own yet, so only the lists are named as changed. Unlike the
 * other mutations here, it resolves to the campaign that the server answers with.
 */
export function affiliateCreateCampaignMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateCreateCampaignMutation),
    mutationFn: (terms: AffiliateCampaignTerms) =>
      affiliateSend<AffiliateCampaign>('POST', '/campaigns', terms),
    changes: LISTS,
    changesAwaited: true,
  });
}

/**
 * `campaign` is the id: it goes into the path and is taken out of the body, which holds just the
 * terms to change. The wide set is named because invited users carry their campaign's name and
 * status too.
 */
export function affiliateEditCampaignMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateEditCampaignMutation),
    mutationFn: ({ campaign, ...body }: Partial<AffiliateCampaignTerms> & { campaign: string }) =>
      campaignChange('POST', campaign, { body }),
    changes: SHOWN,
  });
}

/**
 * The narrow edit: it always sends the name and may send isAnonymous, but its type has no room for
 * shares or duration. It differs from the full edit by its method, not by its path.
 */
export function affiliatePatchCampaignMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliatePatchCampaignMutation),
    mutationFn: ({
      campaign,
      ...body
    }: {
      campaign: string;
      isAnonymous?: boolean;
      name: string;
    }) => campaignChange('PATCH', campaign, { body }),
    changes: SHOWN,
  });
}

/**
 * Sends no body; the step in the path says it all.
 */
export function affiliatePauseCampaignMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliatePauseCampaignMutation),
    mutationFn: ({ campaignId }: CampaignId) =>
      campaignChange('POST', campaignId, { step: '/pause' }),
    changes: SHOWN,
  });
}

/**
 * The counterpart of the pause. The path says `unpause`, whatever the function is called.
 */
export function affiliateResumeCampaignMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateResumeCampaignMutation),
    mutationFn: ({ campaignId }: CampaignId) =>
      campaignChange('POST', campaignId, { step: '/unpause' }),
    changes: SHOWN,
  });
}

/** The campaign's own entries are left alone: reading them again could only fail. */
export function affiliateDeleteCampaignMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(affiliateDeleteCampaignMutation),
    // Goes to affiliateSend directly, since campaignChange takes only POST and PATCH, but resolves
    // to `true` in the same way.
    mutationFn: async ({ campaignId }: CampaignId) => {
      await affiliateSend('DELETE', campaignPath(campaignId));
      return true;
    },
    changes: LISTS,
  });
}
