/*
 * Describes the server requests behind support: who the user's managers are, the token for the
 * chat, and the address for the ticket pages. Each function returns a configuration and sends
 * nothing itself; the request goes out when a query or mutation hook, or a helper such as an
 * ensure, uses it. Each function also serves as the source of its own key.
 */
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

/** `telegram` and `calendly` are addresses. */
export type SupportManager = { name: string; email: string; telegram?: string; calendly?: string };

/**
 * Either manager may be null, and both may be set at once, which is when the user has to choose
 * between them.
 */
export type SupportInfo = {
  vipManager: SupportManager | null;
  affiliateManager: SupportManager | null;
};

export function supportInfoHasManager({ affiliateManager, vipManager }: SupportInfo): boolean {
  return Boolean(vipManager || affiliateManager);
}

export function supportInfoHasMultipleManagers(info: SupportInfo): boolean {
  return Boolean(info.vipManager && info.affiliateManager);
}

export function supportInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(supportInfoQuery),
    queryFn: (context) => httpRead<SupportInfo>(context, '/v2/support/info'),
    refetchInterval: false,
  });
}

/** The JWT with which the chat signs the user in. */
export function supportWidgetTokenQuery() {
  // The token doesn't go stale by age, so a cached one is reused until somebody fetches anew, for
  // instance after the chat refuses it. Once unused, it is dropped from the cache after a minute.
  return queryConfigMake({
    queryKey: queryKeyMake(supportWidgetTokenQuery),
    queryFn: async () => {
      const data = await httpPost<{ token: string }>('/v2/zendesk/jwt/generate', undefined, {
        acts: false,
      });
      return data.token;
    },
    gcTime: QUERY_MINUTE,
    staleTime: Number.POSITIVE_INFINITY,
  });
}

/** Gives an address that signs its first visitor in to the ticket pages: a secret. */
export function supportTicketLogInMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(supportTicketLogInMutation),
    // A mutation rather than a query, so that each run asks for a new address and none is served
    // from a query's cache.
    mutationFn: async () => {
      const data = await httpPost<{ redirectUrl: string }>('/v2/zendesk/sso/login', undefined, {
        acts: false,
      });
      return data.redirectUrl;
    },
    changes: [],
  });
}
