// One list holds the account's keys of every kind.

import { ApiKeyType } from '#/features/account/core/api/apiKeys/apiKeyEnums';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { textFind } from '#/shared/api/core/answers/fields';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpReadRecords } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { dateFromSeconds, dateOffsetBy } from '#/shared/time/date';
import { durationFromLiteral } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';

export { ApiKeyType };

export type ApiKeyEndpoint = {
  url: string;
  enable: boolean;
  /** It takes money out of the account. */
  isWithdrawal?: boolean;
};

export type ApiKeyEndpointGroup = { name: string; urls: ApiKeyEndpoint[] };

export type WebhookEventGroup = { name: string; events: { name: string; enable: boolean }[] };

export type ApiKey = {
  id: string;
  type: ApiKeyType;
  title: string | null;
  /** The public half. */
  apiKey: string;
  /** Only in the answer of the creation. */
  apiSecret?: string;
  /** Seconds since 1970. */
  lastActivity: number;
  partnerName?: string;
  /** Where a webhook is called, and for which events. */
  uri?: string;
  events?: WebhookEventGroup[];
};

/** What is shown of a key once, at its creation. */
export type ApiKeyNew = Required<Pick<ApiKey, 'apiKey' | 'apiSecret' | 'id'>>;

type Protected = { twoFa: TwoFaPayload };

export function apiKeyIsWebhook({ type }: ApiKey): boolean {
  return type === ApiKeyType.Webhook;
}

export function apiKeyIsFireblocks({ type }: ApiKey): boolean {
  return type === ApiKeyType.Fireblocks;
}

/** The user's own trading keys, those made for partners, and any of a new kind: each can be taken back. */
export function apiKeyIsTrading(key: ApiKey): boolean {
  return !apiKeyIsWebhook(key) && !apiKeyIsFireblocks(key);
}

/** No date for a key that was never used: some exchanges write its last activity as 0. */
export function apiKeyExpirationDate({ lastActivity }: Pick<ApiKey, 'lastActivity'>): Date {
  const date = dateFromSeconds(lastActivity || undefined);
  return dateOffsetBy(date, durationFromLiteral(14, TimeUnit.Day));
}

/** Exchanges name the two halves in their own ways. */
export function apiKeyHalvesFind(key: object): Partial<Pick<ApiKey, 'apiKey' | 'apiSecret'>> {
  return {
    apiKey: textFind(key, 'apiKey', /^(?!.*(secret|private)).*key$/i),
    apiSecret: textFind(key, 'apiSecret', /secret|private/i),
  };
}

export function apiKeyListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(apiKeyListQuery),
    queryFn: (context) =>
      httpReadRecords<ApiKey>(context, '/v2/api_key', ['id'], (key) => ({
        apiKey: apiKeyHalvesFind(key).apiKey ?? '',
        type: key.uri ? ApiKeyType.Webhook : ApiKeyType.InfoAndTrading,
      })),
  });
}

/** A key that is gone leaves the list even when the list can't be read again. */
function listDrop(isGone: (key: ApiKey) => boolean): void {
  queryUpdate(apiKeyListQuery(), (keys) => keys.filter((key) => !isGone(key)));
}

export function apiKeyCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(apiKeyCreateMutation),
    mutationFn: async ({ twoFa: { passkey, totp }, type }: Protected & { type: ApiKeyType }) => {
      const key = await httpPost<ApiKey>('/v2/api_key', { passkey, totp, type });
      return { ...apiKeyHalvesFind(key), ...key };
    },
    changes: [apiKeyListQuery],
  });
}

export function apiKeyDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(apiKeyDeleteMutation),
    mutationFn: async ({ id, twoFa: { passkey, totp } }: Protected & { id: string }) => {
      const path = fillPath('/v2/api_key/:id', { id });
      await httpExecute({ method: 'DELETE', url: { path }, body: { passkey, totp } });
    },
    adds: false,
    changes: [apiKeyListQuery],
    onSuccess: (_, { id }) => listDrop((key) => key.id === id),
  });
}

/** Removes the trading keys; the webhook and the integrations stay. */
export function apiKeyDeleteAllMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(apiKeyDeleteAllMutation),
    mutationFn: async ({ twoFa: { passkey, totp } }: Protected) => {
      const body = { passkey, totp };
      await httpExecute({ method: 'DELETE', url: { path: '/v2/api_key' }, body });
    },
    changes: [apiKeyListQuery],
    onSuccess: () => listDrop(apiKeyIsTrading),
  });
}

export function apiKeyTitleMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(apiKeyTitleMutation),
    mutationFn: async ({ id, title }: { id: string; title: string }) => {
      const path = fillPath('/v2/api_key/:id/title', { id });
      await httpPost(path, { title });
    },
    adds: false,
    changes: [apiKeyListQuery],
  });
}

export function apiKeyEndpointsQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(apiKeyEndpointsQuery, { id }),
    queryFn: async (context): Promise<ApiKeyEndpointGroup[]> => {
      const path = fillPath('/v2/api_key/:id/endpoints', { id });
      const groups = httpReadRecords<ApiKeyEndpointGroup>(context, path, ['name', 'urls']);
      // An exchange may leave a key no choice.
      return (await groups.catch(apiNullIfNotFound)) ?? [];
    },
  });
}

/** The endpoints as requests carry them: all of them, also those that are off. */
export function apiKeyEndpointUrls(groups: ApiKeyEndpointGroup[]): ApiKeyEndpoint[] {
  return groups.flatMap(({ urls }) => urls.map(({ url, enable }) => ({ url, enable })));
}

export function apiKeyEndpointsMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(apiKeyEndpointsMutation),
    mutationFn: async ({ groups, id }: { groups: ApiKeyEndpointGroup[]; id: string }) => {
      const path = fillPath('/v2/api_key/:id/endpoints', { id });
      const body = { urls: apiKeyEndpointUrls(groups) };
      await httpPost(path, body);
    },
    adds: false,
    changes: [apiKeyEndpointsQuery],
    onSuccess: (_, { groups, id }) => queryUpdate(apiKeyEndpointsQuery({ id }), groups),
  });
}
