/*
 * Maps affiliate screens to the account, params and later change they are opened with. The ids in
 * params are looked up over HTTP through `first`, and `campaign` defers its lookup until a stop's
 * params are asked for.
 */
import type { Lookup, Stops } from '../Stop';

const email = 'affiliate@korvex.test';

/**
 * Takes the first entry of the answered list. An empty list gives undefined, and reading
 * `externalId` from it throws.
 */
async function first({ me }: Lookup, path: string) {
  return (await me.get(`/v2/affiliate/${path}`)).data[0];
}

const campaign = (name: string) => async (lookup: Lookup) => ({
  campaignId: (await first(lookup, `campaigns?name=${name}`)).externalId,
});

export const stops: Stops = {
  AffiliateProgram: [
    { label: 'no profile' },
    ...['overview', 'campaigns', 'payments'].map((tab) => ({ label: tab, email, params: { tab } })),
  ],
  AffiliateProfile: { email },
  AffiliateNewCampaign: [{ email }, { label: 'edit', email, params: campaign('Newsletter') }],
  AffiliateCampaignDetails: ['Video', 'Newsletter', 'contest', 'Referral'].map((label) => ({
    label,
    email,
    params: campaign(label),
    // For the other three labels this yields false and nothing is posted.
    later: ({ me }, { campaignId }) =>
      label === 'Newsletter' && me.post(`/v2/affiliate/campaigns/${campaignId}/pause`),
  })),
  AffiliateInvitedUsers: { email },
  AffiliateInvitedUserDetails: {
    email,
    params: async (lookup) => ({ invitedUser: (await first(lookup, 'users?status=4')).externalId }),
  },
  AffiliatePaymentDetails: {
    email,
    params: async (lookup) => ({ payment: await first(lookup, 'payments') }),
  },
  AffiliatePartnership: [
    {},
    {
      label: 'joined',
      email: 'partnered@korvex.test',
      balances: {},
      params: async ({ me }) => {
        await me.post('/v2/affiliate/join', { code: 'blockweekly', isAnonymous: false });
        // Joining is done for its effect; the screen gets no params.
        return undefined;
      },
    },
  ],
};
