/*
 * Gives the API key screens their params and changes keys straight through the exchange's product,
 * without an HTTP call.
 */
import { ApiKeyType } from '#/features/account/core/api/apiKeys/apiKeyEnums';
import { ApiKeys, keyRecord } from '../../../exchange/features/apiKeys/apiKeys';
import type { Lookup, Stops } from '../Stop';

const introduction = { params: { type: 'create' } } as const;

const created = {
  params: ({ account, exchange }: Lookup) => {
    // Needs a first key on the account; its record gets a made-up secret of 16 characters repeated
    // three times, 48 in length.
    const key = keyRecord(exchange.product(ApiKeys).of(account)[0]!);
    return { apiKey: { ...key, apiSecret: '0123456789abcdef'.repeat(3) } };
  },
};

export const stops: Stops = {
  ApiKeys: {
    later: ({ account, exchange }) =>
      exchange.product(ApiKeys).create(account, {
        title: 'Made elsewhere',
        type: ApiKeyType.InfoAndTrading,
      }),
  },
  ApiKeyGenerate: created,
  ApiKeysLanding: introduction,
  FireblocksGenerate: created,
  FireblocksLanding: introduction,
  Webhook: introduction,
  WebhookMain: {
    later: ({ account, exchange }) => {
      const keys = exchange.product(ApiKeys);
      // Writes to the key object that `of` returned, so a missing Webhook key throws here.
      keys.of(account).find(({ type }) => type === ApiKeyType.Webhook)!.uri =
        'https://hooks.example.com/moved';
    },
  },
};
