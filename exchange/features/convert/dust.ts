/*
 * Finds main balances too small to be of use and converts them into one currency, at once or every
 * week. Both the estimate and the sweep start from the same list of balances, and the sweep books
 * what was estimated through Conversions. Dust remembers each account's weekly plan and its latest
 * sweep, the latter to answer a repeated confirmation. The confirm route sweeps first and only
 * then starts the weekly plan, whose own first run comes a week later.
 */
import type {
  ConvertDustBalance,
  ConvertDustEstimate,
  ConvertDustOverview,
  ConvertDustResult,
} from '#/features/convert/core/api/convertDust';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { rightRequire } from '../../engine/rights';
import type { Cancel } from '../../engine/scheduler';
import type { Seeding } from '../../engine/seeding';
import type { Routes } from '../../server/routes';
import { Conversions, convertibles, type Terms } from './Conversions';

const PATH = '/v2/trade/convert/dust';
const QUOTE_CURRENCY = 'USDT';
/** A main balance is dust while it is worth less than this. */
const THRESHOLD = '1';
const TARGETS = ['USDT', 'USDC', 'BTC', 'KXT'];
const WEEK = 7 * DAY;
const REPEAT_TIME = 2 * MINUTE;

/**
 * The plan has to keep cancel: removing it from the map alone would leave the schedule running.
 */
type WeeklyPlan = { target: string; cancel: Cancel };

/**
 * The leading 0 makes an empty sweep add up to 0.
 */
const receivedIn = (sweep: Terms[]) => Decimal.sum(0, ...sweep.map(({ receive }) => receive));

/** Sweeps small main balances into one currency, once or every week. */
class Dust {
  readonly plans = new Map<Account, WeeklyPlan>();
  /**
   * Holds just the last sweep that converted something, for sweptJustNow.
   */
  private readonly latest = new Map<Account, { at: number; deals: Terms[]; target: string }>();
  /** Accounts whose weekly switch refuses to come on. */
  readonly jammed = new Set<Account>();

  constructor(private readonly exchange: Exchange) {}

  /**
   * Works from what can be spent, and compares the value before rounding it: 2 TRX at 0.25 are
   * worth 0.5 and count, while a balance worth exactly 1 doesn't. The eight decimal places are for
   * the answer only.
   */
  balances(account: Account): ConvertDustBalance[] {
    const { markets, product } = this.exchange;
    return convertibles(this.exchange).flatMap(({ ticker }) => {
      const amount = product(Conversions).spendable(account, 'main', ticker);
      const value = amount.times(markets.rate(ticker));
      if (amount.isZero() || value.gte(THRESHOLD)) return [];
      return { ticker, amount: amount.toFixed(), value: value.toDecimalPlaces(8).toFixed() };
    });
  }

  /** What would give nothing stays where it is. */
  estimate(account: Account, to: string): Terms[] {
    // The target is left out, as it would be converted into itself. A balance so small that its
    // result rounds to zero is dropped after the estimate, so the customer doesn't lose it for
    // nothing.
    const conversions = this.exchange.product(Conversions);
    return this.balances(account)
      .filter(({ ticker }) => ticker !== to)
      .map(({ amount, ticker: from }) =>
        conversions.estimate({ amount, direction: 'from', from, to }),
      )
      .filter(({ receive }) => receive.gt(0));
  }

  /**
   * All deals are worked out before the first is booked, and the bookings then share one
   * ledger.whole call.
   */
  sweep(account: Account, target: string): Terms[] {
    const { clock, ledger, product } = this.exchange;
    const deals = this.estimate(account, target);
    ledger.whole(() => {
      for (const terms of deals) product(Conversions).book(account, terms, 'main');
    });
    // An empty sweep must not replace the last real one, or a second phone would be told that
    // nothing was converted.
    if (deals.length > 0) this.latest.set(account, { at: clock.now(), deals, target });
    return deals;
  }

  /** Whoever confirms on a second phone is told what the first one has just converted. */
  sweptJustNow(account: Account, target: string): Terms[] {
    const latest = this.latest.get(account);
    // Without an earlier sweep the targets differ, so latest.at isn't read. At exactly two minutes
    // the sweep is no longer recent.
    const isSame = latest?.target === target && this.exchange.clock.now() - latest.at < REPEAT_TIME;
    return isSame ? latest.deals : [];
  }

  /** The first run is a week from now. */
  weeklyStart(account: Account, target: string): void {
    const { accounts, clock, scheduler } = this.exchange;
    // Ends the earlier plan first; otherwise choosing another target would leave two schedules
    // sweeping the same account.
    this.weeklyStop(account);
    // The account is checked at each run, not when the plan is made. A blocked account skips that
    // week, and the plan goes on once it is open again.
    const run = () => {
      const isOpen = accounts.stateOf(account) === 'open' && account.rights.spotEnabled;
      if (isOpen) this.sweep(account, target);
    };
    const cancel = scheduler.every(WEEK, run, clock.now() + WEEK);
    this.plans.set(account, { target, cancel });
  }

  weeklyStop(account: Account): void {
    this.plans.get(account)?.cancel();
    this.plans.delete(account);
  }
}

export function dustRoutes(routes: Routes, { markets, product }: Exchange) {
  const dust = product(Dust);
  // Only an exact ticker from the list passes, so btc in small letters is refused.
  const targetRead = (value: unknown) =>
    TARGETS.find((each) => each === value) ?? failField('currency', 'Choose a currency');
  const autoConvertOf = (account: Account): ConvertDustOverview['autoConvert'] => {
    const plan = dust.plans.get(account);
    return plan ? { enabled: true, currency: plan.target } : { enabled: false };
  };

  routes.get(PATH, ({ account }): { data: ConvertDustOverview } => ({
    data: {
      autoConvert: autoConvertOf(account),
      quoteCurrency: QUOTE_CURRENCY,
      targets: TARGETS,
      threshold: THRESHOLD,
    },
  }));

  // Nothing is booked here. The balances listed are cut down to those in the sweep, so the list
  // and the total agree.
  routes.post(`${PATH}/estimate`, ({ account, body }): { data: ConvertDustEstimate } => {
    const target = targetRead(body.currency);
    const sweep = dust.estimate(account, target);
    const amount = receivedIn(sweep);
    return {
      data: {
        amount: amount.toFixed(),
        balances: dust
          .balances(account)
          .filter(({ ticker }) => sweep.some(({ from }) => from === ticker)),
        quoteValue: amount.times(markets.rate(target)).toDecimalPlaces(8).toFixed(),
      },
    };
  });

  routes.post(`${PATH}/confirm`, ({ account, body }): { data: ConvertDustResult } => {
    // Has to come before the sweep, which moves money.
    rightRequire(account, 'spotEnabled');
    const target = targetRead(body.currency);
    const isWeekly = body.recurring === true;
    const now = dust.sweep(account, target);
    // The earlier result is repeated only for a single conversion. A weekly request is fine with
    // nothing to convert today: it reports 0 and still starts the plan.
    const sweep = now.length > 0 || isWeekly ? now : dust.sweptJustNow(account, target);
    if (sweep.length === 0 && !isWeekly) fail(422, 'You have no small balances to convert');
    // By now the sweep is booked, so a switch that won't come on is reported beside the result and
    // not as an error, which would hide the conversion.
    const isJammed = isWeekly && dust.jammed.has(account);
    if (isWeekly && !isJammed) dust.weeklyStart(account, target);
    return {
      data: {
        converted: { amount: receivedIn(sweep).toFixed(), currency: target },
        autoConvert: autoConvertOf(account),
        ...(isJammed && { autoConvertEnableFailed: true }),
      },
    };
  });

  routes.delete(`${PATH}/autoconvert`, ({ account }) => dust.weeklyStop(account));
}

export function dustSeed({ demo }: Exchange, seed: Seeding) {
  seed.balances(demo.main, { main: { TRX: '1.2', SHIB: '18400', XLM: '0.85' } });
}

export function dustControls({ product }: Exchange) {
  return {
    /** While it is jammed, a weekly confirmation converts but doesn't switch the plan on. */
    'dust-weekly-jam': ({ isJammed = true }: { isJammed?: boolean }, { account }: Whose) => {
      product(Dust).jammed[isJammed ? 'add' : 'delete'](account);
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof dustControls> {}
}
