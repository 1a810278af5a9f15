import type { RouteName, Routes, TabName, TabRoutes } from '#/shared/navigation/core/routes';
import type { Control } from '../../exchange/controlClient';
import type { Account } from '../../exchange/engine/accounts';
import type { Exchange } from '../../exchange/engine/Exchange';
import type { Balances } from '../../exchange/engine/seeding';
import type { TestBrowser } from '../../exchange/TestBrowser';

/** What a stop finds or makes its record with. `me` is signed in as `account`. */
export type Lookup = { account: Account; control: Control; exchange: Exchange; me: TestBrowser };

type Given<Params> = Params | ((lookup: Lookup) => Params | Promise<Params>);

/** What `--later` finds at a countdown, and at results since a moment: it turns the exchange's clock. */
export const COUNTDOWN = /^(\s*[-+] \d\d?)+$/;
export const RESULTS = /^(\s*[-+] [-+][\d.]+%)+$/;

/** One way to open a screen. A guest opens it with the same parameters. */
export type Stop<Params = unknown> = {
  /** Tells several stops at one screen apart. */
  label?: string;
  /** The demo account by default. All stops share one exchange: change only an account of your own. */
  email?: string;
  /** With these, the account is a new one. */
  balances?: Balances;
  /** The address that the app starts with, such as "/?appMode=lite". */
  start?: string;
  /** Findings that are as they should be here. */
  expected?: RegExp;
  /** What another phone or the other side does while the screen is open: `--later` looks on. */
  later?: (lookup: Lookup, params: Params) => unknown;
} & (undefined extends Params ? { params?: Given<Params> } : { params: Given<Params> });

/** A screen that can't be opened by itself, and why. */
export type Skip = { skip: string };

type StopsAt<Params> = Stop<Params> | Stop<Params>[] | Skip;

/**
 * What each file in `features/` exports as `stops`. A screen that none of them names is opened once,
 * without parameters.
 */
export type Stops = { [Name in RouteName]?: StopsAt<Routes[Name]> } & {
  [Name in TabName as `Tabs/${Name}`]?: StopsAt<TabRoutes[Name]>;
};
