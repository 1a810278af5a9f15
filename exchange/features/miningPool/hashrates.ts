import type { MiningPoolWorkerStatus } from '#/shared/api/core/enums/miningPoolEnums';
import { DAY, MINUTE } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { noise } from '../../engine/market/noise';

// Hashrates are whole GH/s here, so that their sums are exact.

/** The pool measures once in each such stretch of time. */
export const SLOT = 5 * MINUTE;
export const TERA = 1000;
const HASHES = 1e9;
const SLOTS_PER_OUTAGE = 12;

export type Alert = { percent: number } | { limit: Decimal };

export type Worker = {
  name: string;
  seed: number;
  /** What it was set to do from when on, the latest last. */
  settings: { from: number; rate: number }[];
  /** Has neither noise nor outages. */
  isSteady: boolean;
  alert: Alert | null;
};

/** The one truth about a worker: every figure of the pool comes from it. */
export function hashrateAt({ isSteady, seed, settings }: Worker, moment: number): number {
  let index = settings.length - 1;
  while (index >= 0 && settings[index]!.from > moment) index -= 1;
  const rate = settings[index]?.rate ?? 0;
  if (isSteady || rate === 0) return rate;
  const slot = Math.floor(moment / SLOT);
  if (noise(~seed, Math.floor(slot / SLOTS_PER_OUTAGE)) < 0.01) return 0;
  return Math.round(rate * (0.92 + 0.16 * noise(seed, slot)));
}

/** Of the workers together, from the start of `from`'s slot up to `to`, which is included. */
export function hashrateMean(workers: Worker[], from: number, to: number): Decimal {
  let [sum, count] = [0, 0];
  for (let start = from - (from % SLOT); start <= to; start += SLOT, count += 1) {
    const moment = Math.min(start + SLOT - 1, to);
    for (const worker of workers) sum += hashrateAt(worker, moment);
  }
  return new Decimal(sum).div(count);
}

export function hashrateOfDay(workers: Worker[], until: number): Decimal {
  return hashrateMean(workers, until - DAY + SLOT, until);
}

/** As it travels: hashes a second. */
export function hashrateText(rate: Decimal | number): string {
  return new Decimal(rate).times(HASHES).toFixed(0);
}

export function hashrateFromHashes(hashes: Decimal): Decimal {
  return hashes.div(HASHES);
}

/** A percentage is one of the last day's mean, so it needs a day. */
export function alertLimitOf(worker: Worker, now: number): Decimal | null {
  const { alert, settings } = worker;
  if (!alert) return null;
  if ('limit' in alert) return alert.limit;
  if (now - settings[0]!.from < DAY) return null;
  return hashrateOfDay([worker], now).times(alert.percent).div(100);
}

export function statusOf(worker: Worker, now: number): MiningPoolWorkerStatus {
  const rate = hashrateAt(worker, now);
  if (rate === 0) return 'offline';
  return alertLimitOf(worker, now)?.gt(rate) ? 'low' : 'online';
}

export function lastShareOf(worker: Worker, now: number): number | null {
  const stop = worker.settings.findLastIndex(({ rate }) => rate > 0);
  if (stop < 0) return null;
  let moment = Math.min(now, (worker.settings[stop + 1]?.from ?? Number.POSITIVE_INFINITY) - 1);
  for (; moment >= worker.settings[0]!.from; moment -= (moment % SLOT) + 1) {
    if (hashrateAt(worker, moment) > 0) return moment;
  }
  return null;
}

/** The mean of each period that has begun since `from`, the running one last. */
export function hashrateSeries(workers: Worker[], from: number, now: number, period: number) {
  const points = [];
  for (let start = Math.ceil(from / period) * period; start <= now; start += period) {
    points.push({ rate: hashrateMean(workers, start, Math.min(start + period - 1, now)), start });
  }
  return points;
}
