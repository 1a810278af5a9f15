import type { FastifyInstance } from 'fastify';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import type { Account } from './engine/accounts';
import type { Captcha } from './engine/captcha';
import type { Exchange } from './engine/Exchange';
import { fail } from './engine/fail';
import type { Wallet } from './engine/ledger';
import type { Quote } from './engine/market/OrderBook';
import { unitsFloor } from './engine/market/units';
import type { PushFrame } from './engine/pushes';
import { seedPasskeyMake } from './engine/seedPasskey';
import type { UpdateDraft } from './engine/updates';
import type { Fault, Faults } from './server/faults';
import type { RequestLog } from './server/requestLog';
import { sessionOpen } from './server/signIn';
import type { Sockets } from './server/sockets';
import { visitorOf } from './server/visitor';

/** Whose; the demo account's when absent. */
type Asked = {
  Querystring: { email?: string };
};

const LOOPBACK = new Set(['127.0.0.1', '::1', '::ffff:127.0.0.1']);

/** What control calls take; each reads its own fields. */
type ControlBody = {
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
  dealsPerSecond: number;
  changesPerSecond: number;
  /** A market's name: "BTC_USDT". */
  market: string;
  /** Makers' offers, [price, amount], which stay until another call; `null` lets life go on. */
  book: { bids: [string, string][]; asks: [string, string][] } | null;
  deals: { price: string; amount: string; type: 'buy' | 'sell' }[];
  method: string;
  params: unknown;
};

type Controlled = {
  /** Folder of the built app. */
  dist: string;
  exchange: Exchange;
  faults: Faults;
  log: RequestLog;
  sockets: Sockets;
};

const BURST_STEP = 10;

/** Does something so many times a second, evenly, for some seconds. */
function repeat(act: (count: number) => void, perSecond: number, seconds: number): void {
  const total = perSecond * seconds;
  const startedAt = Date.now();
  let done = 0;
  const timer = setInterval(() => {
    const due = Math.min(total, ((Date.now() - startedAt) / 1000) * perSecond);
    for (; done < due; done += 1) act(done);
    if (done >= total) clearInterval(timer);
  }, BURST_STEP);
}

/** Half of it moves the demo account's balances, half is trade on all markets. */
function burst({ demo, ledger, markets }: Exchange, count: number): void {
  if (count % 2 === 0) {
    const wallet = count % 4 === 0 ? 'main' : 'spot';
    ledger[count % 8 < 4 ? 'credit' : 'debit'](demo.main, wallet, 'USDT', '0.01', 'trade');
  } else {
    const traded = markets.list.filter(({ turnover }) => turnover > 0);
    markets.floor(traded[count % traded.length]!).trade();
  }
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

  const marketOf = (name: string) => {
    const market = markets.find(name) ?? fail(404, 'No market');
    return {
      floor: markets.floor(market),
      priceRead: (price: string) => unitsFloor(price, market.moneyPrecision),
      amountRead: (amount: string) => unitsFloor(amount, market.stockPrecision),
    };
  };

  const calls: Record<string, (body: ControlBody) => unknown> = {
    /** Fails, delays or silences the next answers: see `Fault`. */
    fault: (body) => faults.add({ ...(body as Fault), times: body.times ?? 1 }),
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
    /** Holds a market's book: see `book`. Nobody but users and control calls trades meanwhile. */
    book: ({ market, book }) => {
      const { floor, priceRead, amountRead } = marketOf(market);
      const read = (rows: [string, string][]) =>
        rows.map(([price, amount]): Quote => [priceRead(price), amountRead(amount)]);
      floor.hold(book && { bids: read(book.bids), asks: read(book.asks) });
    },
    /** Strangers buy and sell at these prices, one after the other. */
    deals: ({ market, deals }) => {
      const { floor, priceRead, amountRead } = marketOf(market);
      for (const { price, amount, type } of deals) {
        floor.trade({
          price: priceRead(price),
          amount: amountRead(amount),
          isBuy: type === 'buy',
        });
      }
    },
    /** Sends an update as it stands to every phone on the trade socket. */
    'push-raw': ({ method, params }) => sockets.push(method, params),
    /** Pushes balances and deals, so many a second for some seconds. */
    burst: ({ perSecond, seconds }) =>
      repeat((count) => burst(exchange, count), perSecond, seconds),
    /** Makes one market busy: so many deals and so many changes of its book a second. */
    'market-burst': ({ market, dealsPerSecond, changesPerSecond, seconds }) => {
      const { floor } = marketOf(market);
      repeat(() => floor.trade(), dealsPerSecond, seconds);
      repeat(() => floor.stir(), changesPerSecond, seconds);
    },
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
        if (!LOOPBACK.has(socket.remoteAddress ?? '')) fail(403, 'Only from this machine');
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
