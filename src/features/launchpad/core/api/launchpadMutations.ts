/*
 * Sends the user's votes and notification choices for a project to the exchange and keeps the
 * cached queries in step. The mutations build on one POST helper. Cancelling and subscribing also
 * write the known result into the user's project entry on success, ahead of the refetch. The list
 * of vote queries serves both the vote mutations and launchpadReload, so a new query that shows
 * votes belongs in it.
 */
import { kxtBalancesQuery } from '#/features/boost/core/api/kxtHolding';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { LaunchpadUserProject } from '../launchpadRecords';
import {
  launchpadProjectQuery,
  launchpadProjectsQuery,
  launchpadUserProjectQuery,
  launchpadUserProjectsQuery,
} from './launchpadQueries';

/** The exchange takes a moment to show a vote. */
const REFRESH_DELAY = 1000;

type OfProject = { slug: string };

/**
 * The slug is filled in by fillPath, while `action` goes into the template as it is and may hold a
 * slash: "trade/subscribe" ends in `/:slug/trade/subscribe`. Parameters travel in the query
 * string, not in a body.
 */
async function post(slug: string, action: string, searchParams?: HttpSearchParams) {
  const path = fillPath(`/v2/launchpad/projects/:slug/${action}`, { slug });
  return httpExecute<object>({ method: 'POST', url: { path, searchParams } });
}

/**
 * `fields` is spread last, so it wins over the cached values and the rest of the record stays.
 */
function userProjectChange(slug: string, fields: Partial<LaunchpadUserProject>): void {
  queryUpdate(launchpadUserProjectQuery(slug), (own) => ({ ...own, ...fields }));
}

/** Everything that tells of a project's votes, the KXT that they tie included. */
const VOTES = [
  launchpadUserProjectQuery,
  launchpadProjectQuery,
  launchpadUserProjectsQuery,
  launchpadProjectsQuery,
  kxtBalancesQuery,
];

export function launchpadReload(): Promise<unknown> {
  // The list holds the query functions themselves, not calls with a slug, so the reload isn't
  // limited to one project.
  return Promise.all(VOTES.map(queryInvalidateAll));
}

export function launchpadVoteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(launchpadVoteMutation),
    // The amount stays a string all the way, so a long decimal isn't rounded by a conversion to a
    // number.
    mutationFn: ({ amount, slug }: OfProject & { amount: string }) =>
      post(slug, 'vote', { amount }),
    changes: VOTES,
    changesDelay: REFRESH_DELAY,
  });
}

export function launchpadCancelVoteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(launchpadCancelVoteMutation),
    mutationFn: ({ slug }: OfProject) => post(slug, 'cancel-vote'),
    recordOf: ({ slug }) => slug,
    adds: false,
    changes: VOTES,
    changesDelay: REFRESH_DELAY,
    // "0" is how the record says that there is no vote, so launchpadHasVote turns false at once
    // instead of after the delayed refresh.
    onSuccess: (_result, { slug }) => userProjectChange(slug, { voteAmount: '0' }),
  });
}

function subscriptionChange(
  mutation: () => void,
  action: string,
  flag: Partial<LaunchpadUserProject>,
) {
  // The key is made from the exported function that is passed in. Made from this helper, it would
  // be the same for all four subscription mutations.
  return mutationConfigMake({
    mutationKey: queryKeyMake(mutation),
    mutationFn: ({ slug }: OfProject) => post(slug, action),
    changes: [launchpadUserProjectQuery],
    onSuccess: (_result, { slug }) => userProjectChange(slug, flag),
  });
}

/**
 * One type for the four mutations below, so that a toggle can take any pair of them.
 */
export type LaunchpadSubscriptionChange = ReturnType<typeof subscriptionChange>;

export function launchpadNotificationSubscribeMutation(): LaunchpadSubscriptionChange {
  return subscriptionChange(launchpadNotificationSubscribeMutation, 'subscribe', {
    isSubscribed: true,
  });
}

export function launchpadNotificationUnsubscribeMutation(): LaunchpadSubscriptionChange {
  return subscriptionChange(launchpadNotificationUnsubscribeMutation, 'unsubscribe', {
    isSubscribed: false,
  });
}

export function launchpadTradeOpensSubscribeMutation(): LaunchpadSubscriptionChange {
  return subscriptionChange(launchpadTradeOpensSubscribeMutation, 'trade/subscribe', {
    notifyTradeOpen: true,
  });
}

export function launchpadTradeOpensUnsubscribeMutation(): LaunchpadSubscriptionChange {
  return subscriptionChange(launchpadTradeOpensUnsubscribeMutation, 'trade/unsubscribe', {
    notifyTradeOpen: false,
  });
}
