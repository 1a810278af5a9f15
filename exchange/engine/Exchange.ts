import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { type Account, Accounts } from './accounts';
import { Captcha } from './captcha';
import { Clock } from './clock';
import { type Currency, currenciesMake } from './currencies';
import { Ledger } from './ledger';
import { Markets } from './markets';
import { PricePath } from './pricePath';
import { Pushes } from './pushes';
import { type Demo, seed } from './seed';
import { Sessions } from './sessions';
import { Signal } from './signal';
import { TextFiles } from './texts';
import { Updates } from './updates';

/** An event that an account hears of on the event socket. */
export interface AccountEvent {
  account: Account;
  name: string;
  payload: unknown;
}

/** The one truth that every answer and every push comes from. */
export interface Exchange {
  clock: Clock;
  accounts: Accounts;
  sessions: Sessions;
  ledger: Ledger;
  currencies: Currency[];
  prices: PricePath;
  markets: Markets;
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
}

export interface DemoCredentials {
  email: string;
  password: string;
}

export function exchangeMake(credentials: DemoCredentials): Exchange {
  const clock = new Clock();
  const currencies = currenciesMake();
  const prices = new PricePath(currencies, clock);
  const accounts = new Accounts();
  const ledger = new Ledger(clock);
  return {
    clock,
    accounts,
    sessions: new Sessions(clock),
    ledger,
    currencies,
    prices,
    markets: new Markets(currencies, prices, clock),
    events: new Signal(),
    pushes: new Pushes(),
    texts: new TextFiles(),
    featureFlags: new Map(),
    remoteConfig: new Map([['appConfig', '{"minAppVersion":"3.80.0"}']]),
    captcha: new Captcha(),
    updates: new Updates(),
    store: { version: '3.90.0' },
    permissions: {},
    demo: seed({ accounts, clock, ledger }, credentials),
  };
}
