import { BUILD_VERSION } from '#/shared/env/core/buildInfo';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import type { Stranger } from '../server/stranger';
import { type Account, Accounts } from './accounts';
import { AntiPhishingCodes } from './antiPhishingCodes';
import { Captcha } from './captcha';
import { Clock } from './clock';
import { type Currency, commoditiesMake, currenciesMake } from './currencies';
import { EmailCodes } from './emailCodes';
import { IdentityProviders } from './identityProviders';
import { Inbox } from './inbox';
import { Ledger } from './ledger';
import { Mailbox } from './mailbox';
import { Markets } from './markets';
import { Deposits } from './money/Deposits';
import { Networks } from './money/networks';
import { Transfers } from './money/Transfers';
import { Withdrawals } from './money/Withdrawals';
import { OAuth } from './oauth';
import { Passkeys } from './passkeys';
import { PricePath } from './pricePath';
import { Pushes } from './pushes';
import { QrLogins } from './qrLogins';
import { Scheduler } from './scheduler';
import { SealedBoxes } from './sealedBoxes';
import { accountsSeed, type Demo, demoMake } from './seed';
import { type Seed, Seeding } from './seeding';
import { Sessions } from './sessions';
import { Signal } from './signal';
import { SignInHistory } from './signInHistory';
import { TextFiles } from './texts';
import { Totps } from './totps';
import { Trading } from './trading/Trading';
import { Updates } from './updates';
import { UserPasses } from './userPasses';

/** An event that an account hears of on the event socket. */
type AccountEvent = {
  account: Account;
  name: string;
  payload: unknown;
};

/** A product that can hold what an account has paid for, or gets back, outside its balances. */
export type Owing = {
  /** What would be lost if the account were gone now, and what to do about it. */
  owes: (account: Account) => string | undefined;
};

/** The one truth that every answer and every push comes from. */
export type Exchange = {
  /** The one state of a product, made when it is first asked for: `product(Whitelists)`. */
  product: <State>(Class: new (exchange: Exchange) => State) => State;
  /** What the first product says that still owes the account something. */
  owed: Owing['owes'];
  clock: Clock;
  scheduler: Scheduler;
  accounts: Accounts;
  sessions: Sessions;
  signInHistory: SignInHistory;
  sealedBoxes: SealedBoxes;
  antiPhishingCodes: AntiPhishingCodes;
  mailbox: Mailbox;
  emailCodes: EmailCodes;
  totps: Totps;
  passkeys: Passkeys;
  identityProviders: IdentityProviders;
  qrLogins: QrLogins;
  userPasses: UserPasses;
  oauth: OAuth;
  inbox: Inbox;
  ledger: Ledger;
  networks: Networks;
  deposits: Deposits;
  withdrawals: Withdrawals;
  transfers: Transfers;
  currencies: Currency[];
  /** What futures follow and nobody holds. */
  commodities: Currency[];
  prices: PricePath;
  markets: Markets;
  trading: Trading;
  events: Signal<AccountEvent>;
  pushes: Pushes;
  texts: TextFiles;
  /** What the analytics service switches for everybody. */
  featureFlags: Map<string, boolean>;
  /** Values that are set from afar, as JSON texts. */
  remoteConfig: Map<string, string>;
  captcha: Captcha;
  updates: Updates;
  /** The app store's page of the app. */
  store: { version: string };
  /** Which products are offered; every one that isn't named is. */
  permissions: FeatureMap;
  demo: Demo;
  /** Tests meet nobody whom they haven't put there. */
  isTest?: boolean;
  /** Has it do nothing that only this app's own exchange would. */
  stranger?: Stranger;
};

type DemoCredentials = {
  email: string;
  password: string;
};

export function exchangeMake(credentials: DemoCredentials, seeds: Seed[] = []): Exchange {
  const clock = new Clock();
  const scheduler = new Scheduler(clock);
  const currencies = currenciesMake(clock.now());
  const commodities = commoditiesMake();
  const prices = new PricePath([...currencies, ...commodities], clock.present);
  const accounts = new Accounts((account) => exchange.owed(account));
  const ledger = new Ledger(clock, currencies);
  const antiPhishingCodes = new AntiPhishingCodes(accounts, clock);
  const mailbox = new Mailbox(accounts, clock, antiPhishingCodes);
  const totps = new Totps(clock);
  const passkeys = new Passkeys(clock);
  const inbox = new Inbox(clock);
  const markets = new Markets(currencies, commodities, prices, clock);
  markets.beat.listen(() => scheduler.run());
  const books = { clock, scheduler, ledger, currencies };
  const deposits = new Deposits(books);
  const products = new Map<unknown, object>();
  const exchange: Exchange = {
    product: <State>(Class: new (exchange: Exchange) => State) => {
      if (!products.has(Class)) products.set(Class, new Class(exchange) as object);
      return products.get(Class) as State;
    },
    owed: (account) => {
      for (const each of products.values()) {
        const owed = (each as Partial<Owing>).owes?.(account);
        if (owed) return owed;
      }
    },
    clock,
    scheduler,
    accounts,
    sessions: new Sessions(clock, accounts),
    signInHistory: new SignInHistory(clock),
    sealedBoxes: new SealedBoxes(),
    antiPhishingCodes,
    mailbox,
    emailCodes: new EmailCodes(clock, mailbox),
    totps,
    passkeys,
    identityProviders: new IdentityProviders(clock),
    qrLogins: new QrLogins(clock),
    userPasses: new UserPasses(clock),
    oauth: new OAuth(clock),
    inbox,
    ledger,
    networks: new Networks(),
    deposits,
    withdrawals: new Withdrawals(books, deposits),
    transfers: new Transfers(books, deposits),
    currencies,
    commodities,
    prices,
    markets,
    trading: new Trading(ledger, markets, clock, scheduler),
    events: new Signal(),
    pushes: new Pushes(),
    texts: new TextFiles(),
    featureFlags: new Map(),
    remoteConfig: new Map([
      [
        'appConfig',
        '{"minAppVersion":"3.80.0","quickOrderFromChartEnabled":true,"tarnwick2026":true}',
      ],
    ]),
    captcha: new Captcha(),
    updates: new Updates(),
    store: { version: BUILD_VERSION },
    permissions: {},
    demo: demoMake(accounts, credentials, clock.now()),
  };
  new Seeding(exchange).run([accountsSeed, ...seeds]);
  return exchange;
}
