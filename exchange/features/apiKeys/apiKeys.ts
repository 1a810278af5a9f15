/*
 * Keeps the API keys and webhooks of all accounts in one list and serves the routes that create,
 * show, change and delete them. Routes look keys up through `ApiKeys`, which hides those of other
 * accounts and those idle too long, and `keyRecord` makes the form that clients see. Input is read
 * and checked first, then the second factor is asked for where one is needed, and the list changes
 * last. Partner keys go into the same store and share `groupsChoose` and `titleRead`.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { ApiKeyType } from '#/features/account/core/api/apiKeys/apiKeyEnums';
import type {
  ApiKey,
  ApiKeyEndpoint,
  ApiKeyEndpointGroup,
  WebhookEventGroup,
} from '#/features/account/core/api/apiKeys/apiKeys';
import type { Account } from '../../engine/accounts';
import { DAY, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import type { Routes } from '../../server/routes';
import { securityChangeTell } from '../../server/securityNotices';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { endpointGroupsMake, eventGroupsMake, TRADING_GROUPS } from './catalogue';

const IDLE_TIME_MAX = 14 * DAY;
const TITLE_LENGTH_MAX = 64;
/**
 * The kinds that deleting all keys at once removes; webhooks and Fireblocks keys are left alone.
 */
const TRADING_TYPES: ApiKeyType[] = [
  ApiKeyType.InfoAndTrading,
  ApiKeyType.InfoAndTradingDepositWithdraw,
  ApiKeyType.Partner,
];

/**
 * The record as the store holds it. `account` is compared by identity, and `usedAt` is a moment of
 * the exchange's clock, not the seconds that clients get.
 */
type Key = Omit<ApiKey, 'apiSecret' | 'lastActivity'> & {
  account: Account;
  groups: ApiKeyEndpointGroup[];
  usedAt: number;
};

type KeyDraft = Pick<Key, 'type'> &
  Partial<Pick<Key, 'events' | 'groups' | 'partnerName' | 'title' | 'uri'>>;

/** Every key of every kind. No request is signed with one here, so their secrets aren't kept. */
export class ApiKeys {
  private keys: Key[] = [];

  constructor(private readonly exchange: Exchange) {}

  /** The newest first. A webhook is called and never calls, so it doesn't expire. */
  of(account: Account): Key[] {
    // A key last used exactly 14 days ago is already out. Idle keys are left out of the answer but
    // not removed from the list.
    const oldest = this.exchange.clock.now() - IDLE_TIME_MAX;
    return this.keys.filter(
      (key) => key.account === account && (key.type === ApiKeyType.Webhook || key.usedAt > oldest),
    );
  }

  /**
   * Searches through `of`, so an unknown id, an expired key and somebody else's key all end in the
   * same 404.
   */
  get(account: Account, id: string): Key {
    return this.of(account).find((key) => key.id === id) ?? fail(404, 'Key not found');
  }

  /**
   * The draft is spread last, so its groups and title replace the defaults. What is returned is
   * the stored object itself, and changing it changes the key.
   */
  create(account: Account, draft: KeyDraft): Key {
    const key: Key = {
      id: randomUUID(),
      account,
      apiKey: randomBytes(16).toString('hex'),
      groups: [],
      title: null,
      usedAt: this.exchange.clock.now(),
      ...draft,
    };
    // Adding at the front is what keeps the list ordered from newest to oldest; nothing sorts it
    // later.
    this.keys.unshift(key);
    return key;
  }

  remove(gone: Key[]): void {
    this.keys = this.keys.filter((key) => !gone.includes(key));
  }
}

/**
 * Takes the account and the groups out of the record, so neither reaches a client this way; groups
 * have a route of their own.
 */
export function keyRecord({ account, groups, usedAt, ...key }: Key): ApiKey {
  return { ...key, lastActivity: secondsOf(usedAt) };
}

/**
 * 24 random bytes make 48 hex characters.
 */
const secretMake = () => randomBytes(24).toString('hex');

/**
 * Trims before measuring, so a title of spaces counts as empty and is refused.
 */
export function titleRead(value: unknown): string {
  const title = typeof value === 'string' ? value.trim() : '';
  const isGood = title && title.length <= TITLE_LENGTH_MAX;
  return isGood ? title : failField('title', `Use 1 to ${TITLE_LENGTH_MAX} characters`);
}

/** The groups with those endpoints on that `urls` switches on; nothing when it names others. */
export function groupsChoose(groups: ApiKeyEndpointGroup[], urls: unknown) {
  if (!Array.isArray(urls)) return failField('urls', 'Choose the permissions');
  // Null entries and those whose `enable` isn't exactly true are dropped. An unknown address that
  // is switched off therefore does no harm.
  const chosen = (urls as (ApiKeyEndpoint | null)[]).filter((each) => each?.enable === true);
  const offered = groups.flatMap((group) => group.urls.map(({ url }) => url));
  const on = chosen.map((each) => each!.url);
  if (on.some((url) => !offered.includes(url))) return undefined;
  // Builds the whole set anew: if `urls` names just "/spot/orders", every other endpoint is
  // switched off, even one that was on before.
  return groups.map(({ name, urls: all }) => ({
    name,
    urls: all.map((endpoint) => ({ ...endpoint, enable: on.includes(endpoint.url) })),
  }));
}

export function apiKeysRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = routes;
  const keys = exchange.product(ApiKeys);

  get('/v2/api_key', ({ account }) => ({ data: keys.of(account).map(keyRecord) }));

  post('/v2/api_key', async (call) => {
    const { account, body, session } = call;
    // Compared strictly, so the text "1" doesn't pass for the number 1.
    const type =
      [ApiKeyType.InfoAndTrading, ApiKeyType.Fireblocks].find((each) => each === body.type) ??
      failField('type', 'Keys of this kind aren’t made here');
    await twoFaConfirm(call, exchange, 'factor');
    // A Fireblocks key gets no groups, so no endpoint can be switched on for it later.
    const groups = type === ApiKeyType.InfoAndTrading ? endpointGroupsMake(TRADING_GROUPS) : [];
    const key = keys.create(account, { type, groups });
    securityChangeTell(exchange, 'apiKeyMade', session.owner, session);
    // The one time that the secret is shown: it is made for this answer and can't be asked for
    // again.
    return { data: { ...keyRecord(key), apiSecret: secretMake() } };
  });

  routes.delete('/v2/api_key', async (call) => {
    await twoFaConfirm(call, exchange, 'factor');
    keys.remove(keys.of(call.account).filter(({ type }) => TRADING_TYPES.includes(type)));
  });

  routes.delete('/v2/api_key/:id', async (call) => {
    // Looked up first, so a wrong id fails before a one-time code is spent.
    const key = keys.get(call.account, call.params.id);
    await twoFaConfirm(call, exchange, 'factor');
    keys.remove([key]);
  });

  get('/v2/api_key/:id/endpoints', ({ account, params }) => ({
    data: keys.get(account, params.id).groups,
  }));

  post('/v2/api_key/:id/endpoints', ({ account, body, params }) => {
    const key = keys.get(account, params.id);
    // Otherwise a withdrawal endpoint could be switched on without consent and second factor.
    if (key.type === ApiKeyType.Partner) fail(403, 'A partner’s key can only be deleted');
    // `groupsChoose` answers undefined for an endpoint outside the key's own groups. The groups
    // then stay as they were.
    key.groups = groupsChoose(key.groups, body.urls) ?? fail(422, 'This key can’t be allowed that');
  });

  post('/v2/api_key/:id/title', ({ account, body, params }) => {
    keys.get(account, params.id).title = titleRead(body.title);
  });
}

function uriRead(value: unknown): string {
  const uri = String(value ?? '');
  // `canParse` must come first, because `new URL` throws on a text that isn't an address.
  const isGood = URL.canParse(uri) && new URL(uri).protocol === 'https:';
  return isGood ? uri : fail(422, 'The address must begin with https://');
}

function eventsRead(value: unknown): WebhookEventGroup[] {
  if (!Array.isArray(value)) return failField('events', 'Choose the events');
  const sent = (value as (Partial<WebhookEventGroup> | null)[]).flatMap((each) => each?.events);
  // Built from the catalogue and not from what was sent: unknown events vanish, and events left
  // out are switched off. They are matched by name alone, whichever group they were sent in.
  return eventGroupsMake().map(({ name, events }) => ({
    name,
    events: events.map((event) => ({
      name: event.name,
      enable: sent.some((each) => each?.name === event.name && each.enable === true),
    })),
  }));
}

/** Webhooks are kept; nothing is ever sent to them from here. */
export function webhooksRoutes({ post }: Routes, exchange: Exchange) {
  const keys = exchange.product(ApiKeys);

  post('/v2/web-hook', async (call) => {
    const { account, query } = call;
    const uri = uriRead(query.uri);
    if (keys.of(account).some(({ type }) => type === ApiKeyType.Webhook)) {
      fail(409, 'You have a webhook already');
    }
    await twoFaConfirm(call, exchange, 'factor');
    const key = keys.create(account, { type: ApiKeyType.Webhook, events: eventGroupsMake(), uri });
    return { data: { apiKey: key.apiKey, apiSecret: secretMake() } };
  });

  post('/v2/web-hook/:id', async (call) => {
    const { account, body, params } = call;
    const key = keys.get(account, params.id);
    if (key.type !== ApiKeyType.Webhook) fail(404, 'Webhook not found');
    // Both parts are read before anything is changed, so a bad address doesn't leave the events
    // half updated.
    const change = { events: eventsRead(body.events), uri: uriRead(body.uri) };
    await twoFaConfirm(call, exchange, 'factor');
    Object.assign(key, change);
  });
}

/**
 * The webhook may be 60 days old because webhooks don't expire; the trading key has to be younger
 * than 14 days to be listed. Seeding the older one first keeps the list's order.
 */
export function apiKeysSeed({ demo, product }: Exchange, seed: Seeding) {
  const keys = product(ApiKeys);
  const uri = 'https://hooks.example.com/korvex';
  seed.ago(60 * DAY, () =>
    keys.create(demo.main, { type: ApiKeyType.Webhook, events: eventGroupsMake(), uri }),
  );
  const groups = endpointGroupsMake(TRADING_GROUPS);
  seed.ago(2 * DAY, () => keys.create(demo.main, { type: ApiKeyType.InfoAndTrading, groups }));
}
