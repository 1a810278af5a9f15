/*
 * Answers an account's requests about its past: profit and loss, the course of its equity and its
 * traded volumes. A request's bounds in seconds become a range on the exchange's clock, cut off at
 * the present, and for the charts the range becomes a list of moments. `Portfolios` turns such
 * moments into standings, from which the routes take the points and one overall result. Amounts
 * and percentages go out as decimal texts.
 */
import type {
  AnalyticsEquityTrend,
  AnalyticsPnl,
  AnalyticsPnlChart,
} from '#/features/analytics/core/api/analyticsQueries';
import { DAY, HOUR, SECOND, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Market } from '../../engine/markets';
import type { Call, Routes } from '../../server/routes';
import { Portfolios, type Scope, type Standing } from './Portfolios';

const PATH = '/v2/finance/analysis';
const POINTS_MAX = 400;
const PERIODS_MAX = 12;

/**
 * Takes 1 to 11 digits and nothing else, so a sign, a fraction, a missing value or a repeated
 * parameter is refused.
 */
function momentRead(seconds: unknown, field: string): number {
  const isTime = typeof seconds === 'string' && /^\d{1,11}$/.test(seconds);
  return isTime ? Number(seconds) * SECOND : failField(field, 'Enter a time in seconds');
}

function scopeRead(type: unknown = 'total'): Scope {
  return type === 'total' || type === 'collateral' ? type : failField('type', 'No such balance');
}

/** Both ends, and the full hours or UTC days between them. */
function momentsOf({ from, to }: { from: number; to: number }): number[] {
  const span = to - from;
  // Up to two days the step is an hour. Beyond that it is whole days, widened to keep the inner
  // points near `POINTS_MAX`: 400 days give steps of one day, 800 days steps of two.
  const step = span <= 2 * DAY ? HOUR : Math.ceil(span / DAY / POINTS_MAX) * DAY;
  const moments = [from];
  // Starts at the first multiple of the step after `from`: 10:30 leads to 11:00, and 11:00 itself
  // to 12:00. With `at < to` neither end is repeated.
  for (let at = (Math.floor(from / step) + 1) * step; at < to; at += step) moments.push(at);
  return [...moments, to];
}

/** Exact enough that only a change from nothing, which has no percentage, reads as 0. */
function percentOf(part: Decimal, whole: Decimal): string {
  // A part of 5 in a whole of 200 gives "2.5". Rounding is towards zero, and `toFixed` keeps
  // exponents out of the text.
  if (whole.lte(0)) return '0';
  return part.div(whole).times(100).toDecimalPlaces(10, Decimal.ROUND_DOWN).toFixed();
}

/**
 * Reads the last standing alone, so its profit and capital have to cover the whole period.
 */
function resultOf(standings: Standing[]) {
  const { capital, profit } = standings.at(-1)!;
  return { pnl: profit.toFixed(), percent: percentOf(profit, capital) };
}

export function analyticsRoutes({ get }: Routes, { clock, markets, product }: Exchange) {
  const portfolios = product(Portfolios);
  /** Ranges end just before their last moment, and the present must be within them. */
  const present = () => clock.now() + 1;

  /** `to` is the last second that counts. Without bounds it is the account's whole life. */
  const rangeRead = ({ account, query }: Pick<Call, 'account' | 'query'>) => {
    const from = query.from ? momentRead(query.from, 'from') : account.createdAt;
    // The added second makes the named one count in full: `to=100` ends the range at 101. An open
    // end is infinite until it is cut below.
    const to = query.to ? momentRead(query.to, 'to') + SECOND : Number.POSITIVE_INFINITY;
    if (to <= from) failField('to', 'The period must end after it begins');
    // The cut comes after the check, so a period wholly in the future passes and shrinks to the
    // present moment.
    return { from: Math.min(from, present()), to: Math.min(to, present()) };
  };

  const pnlChart = (call: Call, scope: Scope, market?: Market): AnalyticsPnlChart => {
    const standings = portfolios.standings(call.account, scope, momentsOf(rangeRead(call)), market);
    return {
      ...resultOf(standings),
      points: standings.map(({ at, profit }) => ({
        timestamp: secondsOf(at),
        pnl: profit.toFixed(),
      })),
    };
  };

  get(`${PATH}/total-pnl`, ({ account, query }): AnalyticsPnl[] => {
    const scope = scopeRead(query.type);
    // One `from[]` comes as a text and several as an array; `flat` makes a list of both. A missing
    // one becomes `[undefined]`, which `momentRead` refuses.
    const starts = [query['from[]']].flat();
    if (starts.length > PERIODS_MAX) failField('from', 'Too many periods');
    return starts.map((start) => {
      const from = Math.min(momentRead(start, 'from'), present());
      const standings = portfolios.standings(account, scope, [from, present()]);
      // Gives back the start as it was asked for, even where the calculation used the present
      // instead.
      return { from: Number(start), ...resultOf(standings) };
    });
  });

  get(`${PATH}/chart/pnl`, (call) => pnlChart(call, 'total'));

  get(`${PATH}/chart/collateral-pnl`, (call) => pnlChart(call, 'collateral'));

  get(`${PATH}/chart/collateral-pnl/:market`, (call) =>
    pnlChart(call, 'collateral', markets.find(call.params.market) ?? fail(404, 'No such market')),
  );

  get(`${PATH}/chart/equity-trend`, (call): AnalyticsEquityTrend => {
    const moments = momentsOf(rangeRead(call));
    const standings = portfolios.standings(call.account, scopeRead(call.query.type), moments);
    // The change is measured against the first moment: from 200 to 250 is 50, or 25 percent.
    const opening = standings[0]!.worth;
    const change = standings.at(-1)!.worth.minus(opening);
    return {
      amount: change.toFixed(),
      percent: percentOf(change, opening),
      points: standings.map(({ at, worth }) => ({
        timestamp: secondsOf(at),
        balance: worth.toFixed(),
      })),
    };
  });

  get(`${PATH}/volumes/total`, (call) => {
    const { from, to } = rangeRead(call);
    return portfolios.volumes(call.account, from, to);
  });
}
