// The user's held tokens, and the ways into and out of the hold.
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { KXT_PAGE_SIZE } from './kxtToken';

/** The parts of the held amount that are tied up. */
export type KxtBalances = Partial<Record<'launchpad' | 'unhold', { amount: string } | null>>;

/**
 * Only `id` is required, which matches the `['id']` given to the page reader below. Code that
 * shows a request has to cope with a missing amount or time.
 */
export type KxtUnholdRequest = {
  id: string;
  amount?: string;
  /** Unix times in seconds. */
  createdAt?: number;
  releaseAt?: number;
};

/** The invitation to hold KXT on the analytics screen. */
export type KxtBanner = { isShown: boolean };

/**
 * Shared by the list, the request to unhold and, with the id appended, the cancellation.
 */
const UNHOLD_REQUESTS = '/v2/kxt/unhold-requests';
/** The exchange works the user's levels out a moment after it has answered. */
const REFRESH_DELAY = 1_000;

/**
 * The function itself is what the key is made from, and the mutations below name the same function
 * in `changes`. Replacing it in one place only would break that link.
 */
export function kxtBalancesQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(kxtBalancesQuery),
    queryFn: (context) => httpRead<KxtBalances>(context, '/v2/kxt/balances'),
    refetchInterval: false,
  });
}

/**
 * The reader's result is spread in first, so `refetchInterval: false` after it has the last word.
 * New requests therefore show up through the mutations' `changes` and not by polling.
 */
export function kxtUnholdRequestsQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(kxtUnholdRequestsQuery),
    ...httpReadPages<KxtUnholdRequest>(UNHOLD_REQUESTS, { limit: KXT_PAGE_SIZE }, ['id']),
    refetchInterval: false,
  });
}

export function analyticsKXTBannerQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(analyticsKXTBannerQuery),
    queryFn: () =>
      httpExecute<KxtBanner>({
        method: 'GET',
        url: { path: '/v2/kxt/banner' },
      }),
    refetchInterval: false,
  });
}

/**
 * Touches the balances and the settings but not the queue, since holding creates no unhold
 * request.
 */
export function kxtHoldMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxtHoldMutation),
    // The amount travels in the query string although this is a POST; there is no body.
    mutationFn: (searchParams: { amount: string }) =>
      httpExecute({
        method: 'POST',
        mayWait: false,
        url: { path: '/v2/kxt/hold', searchParams },
      }),
    changes: [kxtBalancesQuery, apiSettingsQuery],
    changesDelay: REFRESH_DELAY,
  });
}

export function kxtUnholdMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxtUnholdMutation),
    // Both ways go to the same path and differ by `instantlyUnhold` in the body. Only the instant
    // one adds `mayWait: false`, as holding does; the queued one keeps the default of `httpPost`.
    mutationFn: (body: { amount: string; instantlyUnhold: boolean }) =>
      httpPost(UNHOLD_REQUESTS, body, body.instantlyUnhold ? { mayWait: false } : {}),
    changes: [kxtUnholdRequestsQuery, kxtBalancesQuery, apiSettingsQuery],
    changesDelay: REFRESH_DELAY,
  });
}

/**
 * Refreshes the same three queries as the unhold it takes back: the request leaves the queue, the
 * tied-up part of the balance changes, and the settings are read again.
 */
export function kxtCancelUnholdRequestMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxtCancelUnholdRequestMutation),
    // The id is sent twice, in the path and as a query parameter. For the id `a1` that is
    // `/v2/kxt/unhold-requests/a1` with `id=a1`.
    mutationFn: ({ id }: Pick<KxtUnholdRequest, 'id'>) =>
      httpExecute({
        method: 'DELETE',
        url: { path: fillPath(`${UNHOLD_REQUESTS}/:id`, { id }), searchParams: { id } },
      }),
    adds: false,
    changes: [kxtUnholdRequestsQuery, kxtBalancesQuery, apiSettingsQuery],
    changesDelay: REFRESH_DELAY,
  });
}
