/*
 * Turns pool accounts, workers and rewards into the records, charts, totals and CSV that the
 * routes send. It stores nothing: callers pass `now` in, so the figures of one answer can share
 * one moment. Time inside the exchange is in milliseconds, while queries and records use seconds,
 * and the conversion happens here. Charts go from the query through `pointsOf`, which also limits
 * how far back they reach.
 */
import type { FastifyReply } from 'fastify';
import type {
  MiningPoolReward,
  MiningPoolRewardTotals,
} from '#/features/miningPool/core/api/miningPoolRewards';
import type {
  MiningPoolWorker,
  MiningPoolWorkerSummary,
} from '#/features/miningPool/core/api/miningPoolWorkers';
import { DAY, HOUR, SECOND, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { failField } from '../../engine/fail';
import type { Call } from '../../server/routes';
import {
  alertLimitOf,
  hashrateMean,
  hashrateOfDay,
  hashrateSeries,
  hashrateText,
  lastShareOf,
  SLOT,
  statusOf,
  type Worker,
} from './hashrates';
import type { PoolAccount, Reward } from './Pool';

const PERIODS = new Map([
  ['5m', SLOT],
  ['1h', HOUR],
  ['24h', DAY],
]);
/**
 * Limits the work one request can cause: hourly points reach back 300 hours, or 12.5 days, and
 * daily ones 300 days.
 */
const POINTS_MOST = 300;

function hashratesOf(workers: Worker[], now: number) {
  return {
    hashrate: hashrateText(hashrateMean(workers, now, now)),
    hashrate24h: hashrateText(hashrateOfDay(workers, now)),
  };
}

export function workerRecord(worker: Worker, now: number): MiningPoolWorker {
  const { alert, name } = worker;
  // Both may be missing. A worker without a last share or an alert limit shows null there, not a
  // zero that would read as a real value.
  const [lastShare, limit] = [lastShareOf(worker, now), alertLimitOf(worker, now)];
  return {
    name,
    status: statusOf(worker, now),
    ...hashratesOf([worker], now),
    lastShareAt: lastShare === null ? null : secondsOf(lastShare),
    alertLimit: limit && hashrateText(limit),
    alertPercent: alert && 'percent' in alert ? alert.percent : null,
  };
}

/**
 * Several accounts may have different alert levels, so the percentage is given just when there is
 * a single account.
 */
export function summaryRecord(accounts: PoolAccount[], now: number): MiningPoolWorkerSummary {
  const workers = accounts.flatMap((each) => each.workers);
  const statuses = workers.map((worker) => statusOf(worker, now));
  const count = (status: string) => statuses.filter((each) => each === status).length;
  return {
    ...hashratesOf(workers, now),
    online: count('online'),
    low: count('low'),
    offline: count('offline'),
    alertPercent: accounts.length === 1 ? accounts[0]!.alertPercent : null,
  };
}

/** The points that the query's `timeFrame` and `from` ask for. */
export function pointsOf(workers: Worker[], { from, timeFrame }: Call['query'], now: number) {
  // No time frame means days, while an unknown one is the caller's error and not a silent default.
  const period = PERIODS.get(timeFrame ?? '24h') ?? failField('timeFrame', 'Unknown time frame');
  // A missing or unreadable `from` becomes NaN and then 0, so the series starts at the 300-period
  // limit. With `1h` at 10:20, a `from` of 10:45 is moved back to 10:00.
  const asked = Number(from) * SECOND || 0;
  // The phone's clock may be ahead; it gets the running period at least.
  const first = Math.min(Math.max(asked, now - POINTS_MOST * period), now - (now % period));
  return hashrateSeries(workers, first, now, period);
}

export function performanceOf(workers: Worker[], query: Call['query'], now: number) {
  return pointsOf(workers, query, now).map(({ rate, start }) => ({
    hashrate: hashrateText(rate),
    time: secondsOf(start),
  }));
}

/**
 * A reward holds its amount by currency, and the one it was given in is picked here. `toFixed`
 * keeps tiny amounts such as 0.0000001 out of exponent notation.
 */
function rewardRecord({
  amounts,
  block,
  createdAt,
  id,
  scheme,
  status,
  ticker,
}: Reward): MiningPoolReward {
  return {
    id,
    createdAt: secondsOf(createdAt),
    rewardSchema: scheme,
    block: block?.height ?? null,
    amount: amounts[ticker].toFixed(),
    ticker,
    status,
  };
}

/** The newest first; both ends of the query's period belong to it. */
export function rewardsWithin(
  accounts: PoolAccount[],
  { from = '0', to = 'Infinity' }: Call['query'],
) {
  // The filter runs on finished records, so both sides of the comparison are in seconds. A bound
  // that is not a number matches nothing. Rewards of the same second keep the order of their
  // accounts.
  return accounts
    .flatMap(({ name, rewards }) =>
      rewards.map((each) => ({ ...rewardRecord(each), accountName: name })),
    )
    .filter(({ createdAt }) => createdAt >= Number(from) && createdAt <= Number(to))
    .sort((a, b) => b.createdAt - a.createdAt);
}

export function totalsRecord(
  { rewards, ticker }: PoolAccount,
  now: number,
): MiningPoolRewardTotals {
  // Days begin at midnight UTC, as the clock's zero does.
  const midnight = now - (now % DAY);
  // The upper end is excluded, so a reward of exactly midnight counts for today and not for
  // yesterday too. Every reward is summed in the account's present currency, even if it was given
  // in another.
  const sum = (status: Reward['status'], from = 0, until = Number.POSITIVE_INFINITY) =>
    rewards
      .filter((each) => each.status === status && each.createdAt >= from && each.createdAt < until)
      .reduce((total, { amounts }) => total.plus(amounts[ticker]), new Decimal(0))
      .toFixed();
  return {
    ticker,
    today: sum('successful', midnight),
    yesterday: sum('successful', midnight - DAY, midnight),
    pending: sum('pending'),
    total: sum('successful'),
  };
}

/**
 * Whole seconds are expected: 0 gives `1970-01-01T00:00:00Z`, while a fraction would stay in the
 * text.
 */
export function isoOf(seconds: number): string {
  return new Date(seconds * SECOND).toISOString().replace('.000', '');
}

/** No cell needs quoting: names hold only letters and digits. */
export function csvSend(reply: FastifyReply, head: string[], rows: (number | string)[][]) {
  // Without rows the file still has its header line, and it ends in a line break either way.
  return reply
    .type('text/csv')
    .send(`${[head, ...rows].map((cells) => cells.join(',')).join('\n')}\n`);
}
