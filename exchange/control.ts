import type { FastifyInstance } from 'fastify';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import type { Account } from './engine/accounts';
import type { Captcha } from './engine/captcha';
import type { Exchange } from './engine/Exchange';
import { fail } from './engine/fail';
import type { Wallet } from './engine/ledger';
import type { PushFrame } from './engine/pushes';
import { seedPasskeyMake } from './engine/seedPasskey';
import type { UpdateDraft } from './engine/updates';
import type { Fault, Faults } from './server/faults';
import type { RequestLog } from './server/requestLog';
import { sessionOpen } from './server/signIn';
import type { Sockets } from './server/sockets';
import { visitorOf } from './server/visitor';

/** Whose; the demo account's when absent. */
interface Asked {
  Querystring: { email?: string };
}

const LOOPBACK = new Set(['127.0.0.1', '::1', '::ffff:127.0.0.1']);

/** What control calls take; each reads its own fields. */
interface ControlBody {
  /** Whose; the demo account's when absent. */
  email?: string;
  offset: number;
  ticker: string;
  price: string | null;
  wallet?: Wallet;
  amount: string;
  type?: string;
  name: string;
  payload: unknown;
  path?: string;
  times?: number;
  frame: PushFrame;
  topic?: string;
  isStart?: boolean;
  isOn: boolean;
  locale: string;
  texts: Record<string, string>;
  value: unknown;
  version: string;
  permissions: FeatureMap;
  captcha: Partial<Captcha>;
  update: Partial<UpdateDraft>;
  /** Changes of an account's own fields: {"state": "frozen"}. */
  account: Partial<Account>;
  isLocked: boolean;
  perSecond: number;
  seconds: number;
}

interface Controlled {
  /** Folder of the built app. */
  dist: string;
  exchange: Exchange;
  faults: Faults;
  log: RequestLog;
  sockets: Sockets;
}

const BURST_STEP = 10;

/** Half of it moves the demo account's balances, half is trade on all markets. */
function burst({ demo, ledger, markets }: Exchange, perSecond: number, seconds: number): void {
  const total = perSecond * seconds;
  const startedAt = Date.now();
  let sent = 0;
  const timer = setInterval(() => {
    const due = Math.min(total, ((Date.now() - startedAt) / 1000) * perSecond);
    for (; sent < due; sent += 1) {
      if (sent % 2 === 0) {
        const wallet = sent % 4 === 0 ? 'main' : 'spot';
        ledger[sent % 8 < 4 ? 'credit' : 'debit'](demo.main, wallet, 'USDT', '0.01', 'trade');
      } else {
        markets.trade(markets.list[sent % markets.list.length]!);
      }
    }
    if (sent >= total) {
      clearInterval(timer);
    }
  }, BURST_STEP);
}

/** Lets a test decide what happens next. Only for exchanges started for tests, from this machine. */
export function controlRoutes(
  server: FastifyInstance,
  { dist, exchange, faults, log, sockets }: Controlled,
): void {
  const {
    accounts,
    clock,
    demo,
    events,
    featureFlags,
    ledger,
    mailbox,
    markets,
    pushes,
    remoteConfig,
    sessions,
    texts,
    totps,
  } = exchange;
  const accountOf = (email?: string) =>
    email === undefined ? demo.main : (accounts.byEmail(email) ?? fail(404, 'No account'));

  const calls: Record<string, (body: ControlBody) => unknown> = {
    /** Fails, delays or silences the next answers: see `Fault`. */
    fault: (body) => faults.add({ ...(body as unknown as Fault), times: body.times ?? 1 }),
    /** Moves the clock by milliseconds against the machine's. */
    clock: ({ offset }) => clock.offsetSet(offset),
    /** Holds a currency's price in USDT; `null` lets it move again. */
    price: ({ ticker, price }) => markets.pricePin(ticker, price),
    /** Gives or takes money. */
    balance: ({ email, wallet = 'main', ticker, amount, type }) =>
      amount.startsWith('-')
        ? ledger.debit(accountOf(email), wallet, ticker, amount.slice(1), type)
        : ledger.credit(accountOf(email), wallet, ticker, amount, type),
    /** Sends an event on the event socket. */
    event: ({ email, name, payload }) => events.emit({ account: accountOf(email), name, payload }),
    /** Cuts the sockets of a path, or all. */
    drop: ({ path }) => sockets.drop(path),
    /** Ends an account's sessions. */
    'end-sessions': ({ email }) => sessions.terminateAll(accountOf(email)),
    /** Freezes, blocks or changes an account in another way. */
    account: ({ email, account }) => Object.assign(accountOf(email), account),
    /** Locks the whitelist, as support does. */
    'whitelist-lock': ({ email, isLocked }) => {
      exchange.whitelists.of(accountOf(email)).isLocked = isLocked;
    },
    /** Lets a phone's push service speak; `isStart` keeps it for the next start of the app. */
    push: ({ frame, topic, isStart }) =>
      isStart ? pushes.startSet(frame) : pushes.send(frame, { topic }),
    /** Switches a remote feature flag. */
    flag: ({ name, isOn }) => featureFlags.set(name, isOn),
    /** Sets a value of the remote configuration. */
    config: ({ name, value }) => remoteConfig.set(name, JSON.stringify(value)),
    /** Offers, locks or hides products: {"earn": "hidden"}. */
    permissions: ({ permissions }) => Object.assign(exchange.permissions, permissions),
    /** Which captcha guards requests, what its tokens score, and whether a sum is asked. */
    captcha: ({ captcha }) => Object.assign(exchange.captcha, captcha),
    /** The version that the app store shows. */
    store: ({ version }) => Object.assign(exchange.store, { version }),
    /** Publishes a script update: see `UpdateDraft`. */
    update: ({ update }) => exchange.updates.publish({ folder: dist, ...update }),
    /** Changes translations, given by their dotted keys. */
    texts: ({ locale, texts: changed }) => texts.edit(locale, changed),
    /** Pushes balances and deals, so many a second for some seconds. */
    burst: ({ perSecond, seconds }) => burst(exchange, perSecond, seconds),
    /** Takes back every fault and the clock's offset, and empties the log. */
    reset: () => {
      faults.clear();
      clock.offsetSet(0);
      log.clear();
    },
  };

  server.register(
    async (control) => {
      control.addHook('onRequest', async ({ socket }) => {
        if (!LOOPBACK.has(socket.remoteAddress ?? '')) {
          fail(403, 'Only from this machine');
        }
      });
      control.get<{ Querystring: { path?: string } }>('/requests', async ({ query }) =>
        log.entries(query.path),
      );
      control.get('/topics', async () => pushes.topics());
      control.get<Asked>('/mail', async ({ query }) => mailbox.mails(query.email)[0] ?? null);
      control.get<Asked>('/totp', async ({ query }) => ({
        code: totps.code(accountOf(query.email)),
      }));
      control.get<Asked>('/passkey', async ({ query }) => {
        const { email, externalId } = accountOf(query.email);
        return seedPasskeyMake(email, externalId).key;
      });
      control.get('/qr-login', async (request) => ({
        code: exchange.qrLogins.start(visitorOf(request)).code,
      }));
      control.post<{ Body: { email?: string } }>('/sign-in', async (request, reply) => {
        sessionOpen({ request, reply }, exchange, accountOf(request.body?.email));
        return {};
      });
      for (const [name, call] of Object.entries(calls)) {
        control.post(`/${name}`, async ({ body }) => {
          call((body ?? {}) as ControlBody);
          return {};
        });
      }
    },
    { prefix: '/__control' },
  );
}
