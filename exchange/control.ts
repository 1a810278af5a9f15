import type { FastifyInstance } from 'fastify';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import type { ControlCalls, Whose } from './controlClient';
import type { Account } from './engine/accounts';
import type { Captcha } from './engine/captcha';
import type { Exchange } from './engine/Exchange';
import { fail } from './engine/fail';
import type { Wallet } from './engine/ledger';
import type { Quote } from './engine/market/OrderBook';
import { unitsFloor } from './engine/market/units';
import type { PushMessage } from './engine/pushes';
import { SEED_TOTP_SECRET } from './engine/seed';
import type { Balances } from './engine/seeding';
import { seedPasskeyMake } from './engine/seedPasskey';
import type { UpdateDraft } from './engine/updates';
import type { Fault, Faults } from './server/faults';
import { isAskedAsLoopback } from './server/origin';
import type { RequestLog } from './server/requestLog';
import { sessionOpen } from './server/signIn';
import type { Sockets } from './server/sockets';
import { visitorOf } from './server/visitor';

const LOOPBACK = new Set(['127.0.0.1', '::1', '::ffff:127.0.0.1']);

type Offer = [price: string, amount: string];

type BalanceChange = { wallet?: Wallet; ticker: string; amount: string; type?: string };

type MarketBurst = {
  market: string;
  dealsPerSecond: number;
  changesPerSecond: number;
  seconds: number;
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
/** The cause of what tests book past the products' rules. */
const TEST_RECORD = { kind: 'test', id: 0 };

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
    ledger[count % 8 < 4 ? 'credit' : 'debit'](
      demo.main,
      wallet,
      'USDT',
      '0.01',
      TEST_RECORD,
      'trade',
    );
  } else {
    const traded = markets.list.filter(({ turnover }) => turnover > 0);
    markets.floor(traded[count % traded.length]!).trade();
  }
}

/** Gives or takes money: a deposit or a withdrawal, but for other wallets or a `type` of event. */
function balanceChange(exchange: Exchange, account: Account, change: BalanceChange): void {
  const { deposits, ledger, withdrawals } = exchange;
  const { wallet = 'main', ticker, type } = change;
  const isTaken = change.amount.startsWith('-');
  const amount = change.amount.slice(isTaken ? 1 : 0);
  if (wallet !== 'main' || type) {
    ledger[isTaken ? 'debit' : 'credit'](account, wallet, ticker, amount, TEST_RECORD, type);
  } else if (isTaken) {
    withdrawals.debit({ account, ticker, amount });
  } else {
    deposits.credit({ account, ticker, amount });
  }
}

function accountControls(exchange: Exchange) {
  const { accounts, clock, demo, events, mailbox, sessions, totps } = exchange;
  return {
    /** Opens an account with the demo account's password, for a test that needs one of its own. */
    'account-add': (body: { email: string; balances?: Balances; hasTotp?: boolean }) => {
      const { email, balances = {}, hasTotp } = body;
      if (accounts.byEmail(email)) fail(409, 'This account exists');
      const { passwordHash } = demo.main;
      const draft = { email, passwordHash, nickname: email.split('@')[0]!, isSeeded: true };
      const account = accounts.create(draft, clock.now());
      if (hasTotp) totps.set(account, SEED_TOTP_SECRET);
      for (const [wallet, amounts] of Object.entries(balances)) {
        for (const [ticker, amount] of Object.entries(amounts)) {
          balanceChange(exchange, account, { wallet: wallet as Wallet, ticker, amount });
        }
      }
    },
    /** Freezes, blocks or changes an account in another way: {"state": "frozen"}. */
    account: (body: { account: Partial<Account> }, { account }: Whose) =>
      void Object.assign(account, body.account),
    /** Gives money, or takes it with a negative amount. */
    balance: (change: BalanceChange, { account }: Whose) =>
      balanceChange(exchange, account, change),
    /** Sends an event on the event socket. */
    event: ({ name, payload }: { name: string; payload?: unknown }, { account }: Whose) =>
      events.emit({ account, name, payload }),
    'end-sessions': (_: object, { account }: Whose) => void sessions.terminateAll(account),
    /** The latest e-mail to an address, or to anybody. */
    mail: ({ email }: { email?: string }) => mailbox.mails(email)[0] ?? null,
    /** What the account's authenticator app shows. */
    totp: (_: object, { account }: Whose) => ({ code: totps.code(account) }),
    /** The private key of a seeded passkey. */
    passkey: (_: object, { account }: Whose) =>
      seedPasskeyMake(account.email, account.externalId).key,
  };
}

function marketControls(exchange: Exchange) {
  const { markets } = exchange;
  const marketOf = (name: string) => {
    const market = markets.find(name) ?? fail(404, 'No market');
    return {
      floor: markets.floor(market),
      priceRead: (price: string) => unitsFloor(price, market.moneyPrecision),
      amountRead: (amount: string) => unitsFloor(amount, market.stockPrecision),
    };
  };
  return {
    /** Holds a currency's price in USDT; `null` lets it move again. */
    price: ({ ticker, price }: { ticker: string; price: string | null }) =>
      markets.pricePin(ticker, price),
    /** Holds the makers' offers; only users and tests trade meanwhile. `null` lets life go on. */
    book: (body: { market: string; book: { bids: Offer[]; asks: Offer[] } | null }) => {
      const { floor, priceRead, amountRead } = marketOf(body.market);
      const read = (rows: Offer[]) =>
        rows.map(([price, amount]): Quote => [priceRead(price), amountRead(amount)]);
      floor.hold(body.book && { bids: read(body.book.bids), asks: read(body.book.asks) });
    },
    /** Strangers buy and sell at these prices, one after the other. */
    deals: (body: {
      market: string;
      deals: { price: string; amount: string; type: 'buy' | 'sell' }[];
    }) => {
      const { floor, priceRead, amountRead } = marketOf(body.market);
      for (const { price, amount, type } of body.deals) {
        floor.trade({ price: priceRead(price), amount: amountRead(amount), isBuy: type === 'buy' });
      }
    },
    /** Pushes balances and deals, so many a second for some seconds. */
    burst: ({ perSecond, seconds }: { perSecond: number; seconds: number }) =>
      repeat((count) => burst(exchange, count), perSecond, seconds),
    /** Makes one market busy: so many deals and so many changes of its book a second. */
    'market-burst': ({ market, dealsPerSecond, changesPerSecond, seconds }: MarketBurst) => {
      const { floor } = marketOf(market);
      repeat(() => floor.trade(), dealsPerSecond, seconds);
      repeat(() => floor.stir(), changesPerSecond, seconds);
    },
  };
}

function serviceControls({ dist, exchange, faults, log, sockets }: Controlled) {
  const { clock, featureFlags, pushes, remoteConfig, scheduler, texts } = exchange;
  return {
    /** Fails, delays, silences or loses the next answers. */
    fault: (fault: Omit<Fault, 'times'> & { times?: number }) => faults.add({ times: 1, ...fault }),
    /** Sets the clock by milliseconds against the machine's, or moves it on; what is due runs. */
    clock: (body: { offset: number } | { advance: number }) => {
      if ('offset' in body) clock.offsetSet(body.offset);
      else clock.advance(body.advance);
      scheduler.run();
    },
    /** Cuts the sockets of a path, or all. */
    drop: ({ path }: { path?: string }) => void sockets.drop(path),
    /** Sends a push message to all phones, or to those that follow a topic. */
    push: ({ message, topic }: { message: PushMessage; topic?: string }) =>
      void pushes.send(message, { topic }),
    /** Sends an update as it stands to every phone on the trade socket. */
    'push-raw': ({ method, params }: { method: string; params: unknown }) =>
      void sockets.push(method, params),
    /** Switches a remote feature flag. */
    flag: ({ name, isOn }: { name: string; isOn: boolean }) => void featureFlags.set(name, isOn),
    /** Sets a value of the remote configuration. */
    config: ({ name, value }: { name: string; value: unknown }) =>
      void remoteConfig.set(name, JSON.stringify(value)),
    /** Offers, locks or hides products: {"earn": "hidden"}. */
    permissions: ({ permissions }: { permissions: FeatureMap }) =>
      void Object.assign(exchange.permissions, permissions),
    /** Which captcha guards requests, what its tokens score, and whether a sum is asked. */
    captcha: ({ captcha }: { captcha: Partial<Captcha> }) =>
      void Object.assign(exchange.captcha, captcha),
    /** The version that the app store shows. */
    store: ({ version }: { version: string }) => void Object.assign(exchange.store, { version }),
    /** Publishes a script update. */
    update: ({ update }: { update: Partial<UpdateDraft> }) =>
      void exchange.updates.publish({ folder: dist, ...update }),
    /** Changes translations, given by their dotted keys. */
    texts: (body: { locale: string; texts: Record<string, string> }) =>
      void texts.edit(body.locale, body.texts),
    /** The requests that were answered, of a path or all. */
    requests: ({ path }: { path?: string }) => log.entries(path),
    /** The push topics that phones listen to. */
    topics: () => pushes.topics(),
    /** Takes back every fault and the clock's offset, and empties the log. */
    reset: () => {
      faults.clear();
      clock.offsetSet(0);
      log.clear();
    },
  };
}

declare module './controlClient' {
  interface Controls
    extends ReturnType<typeof accountControls>,
      ReturnType<typeof marketControls>,
      ReturnType<typeof serviceControls> {}
}

/** These change nothing, and also answer a GET with their fields in the address. */
const READS = new Set(['mail', 'passkey', 'requests', 'topics', 'totp']);

/** Lets a test decide what happens next. Only for exchanges started for tests, from this machine. */
export function controlRoutes(
  server: FastifyInstance,
  controlled: Controlled,
  ofProducts: ControlCalls[],
): void {
  const { exchange } = controlled;
  const tables: ControlCalls[] = [
    accountControls(exchange),
    marketControls(exchange),
    serviceControls(controlled),
    ...ofProducts,
  ];
  const whoseOf = ({ email }: { email?: string }): Whose => ({
    get account() {
      if (email === undefined) return exchange.demo.main;
      return exchange.accounts.byEmail(email) ?? fail(404, 'No account');
    },
  });

  server.register(
    async (control) => {
      control.addHook('onRequest', async ({ raw, socket }) => {
        const isNear = LOOPBACK.has(socket.remoteAddress ?? '') && isAskedAsLoopback(raw);
        if (!isNear) fail(403, 'Only from this machine');
      });
      control.get('/qr-login', async (request) => ({
        code: exchange.qrLogins.start(visitorOf(request)).code,
      }));
      control.post('/sign-in', async (request, reply) => {
        sessionOpen({ request, reply }, exchange, whoseOf(request.body ?? {}).account);
        return {};
      });
      for (const [name, call] of tables.flatMap((table) => Object.entries(table))) {
        control.route({
          method: READS.has(name) ? ['GET', 'POST'] : 'POST',
          url: `/${name}`,
          handler: async ({ body, query }) => {
            const fields = (body ?? query) as never;
            const answer = await call(fields, whoseOf(fields));
            return answer === undefined ? {} : answer;
          },
        });
      }
    },
    { prefix: '/__control' },
  );
}
