/*
 * Connects a webhook and changes one that exists. A webhook is an entry in the list of API keys,
 * so both mutations name that list as changed, and an update also writes its events into the
 * cached copy.
 */
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { apiKeyListQuery, type WebhookEventGroup } from './apiKeys';

type ConnectVariables = { twoFa: TwoFaPayload; uri: string };

/**
 * `events` holds the groups as they should be afterwards, since they replace the cached ones
 * whole.
 */
type UpdateVariables = ConnectVariables & { events: WebhookEventGroup[]; id: string };

export function webhookConnectMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(webhookConnectMutation),
    // The webhook's address travels in the query string and the two-factor proof in the body. The
    // answer with both halves of the key goes back to the caller.
    mutationFn: ({ twoFa: { passkey, totp }, uri }: ConnectVariables) =>
      httpExecute<{ apiKey: string; apiSecret: string }>({
        method: 'POST',
        url: { path: '/v2/web-hook', searchParams: { uri } },
        body: { passkey, totp },
      }),
    changes: [apiKeyListQuery],
  });
}

export function webhookUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(webhookUpdateMutation),
    mutationFn: async ({ events, id, twoFa: { passkey, totp }, uri }: UpdateVariables) => {
      const path = fillPath('/v2/web-hook/:id', { id });
      await httpPost(path, { events, passkey, totp, uri });
    },
    adds: false,
    changes: [apiKeyListQuery],
    // Only the events are put into the cached entry; a new `uri` shows once the list is read
    // again. Other keys stay the same objects.
    onSuccess: (_, { events, id }) =>
      queryUpdate(apiKeyListQuery(), (keys) =>
        keys.map((key) => (key.id === id ? { ...key, events } : key)),
      ),
  });
}
