/*
 * Reads workers, their summaries and their hashrate charts for one account, one watcher link or
 * all accounts, and sets alerts. Chart reads share one path: `windowOf` works out the start of the
 * period when the request is made, and `seriesWhole` then brings the answer into one shape. The
 * alert mutation names in `changes` the reads whose answers carry alert figures.
 */
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import {
  type MiningPoolAlertType,
  MiningPoolHashrateUnit,
  MiningPoolTimeFrame,
  type MiningPoolWorkerStatus,
} from '#/shared/api/core/enums/miningPoolEnums';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { dateOffsetBackBy, dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import { DURATION_DAY } from '#/shared/time/duration';
import {
  accountPath,
  linkPath,
  type MiningPoolBy,
  miningPoolPath,
  poolPagedQuery,
  poolQuery,
  urlBy,
} from './miningPoolRequest';

/** Hashrates are decimal texts in hashes a second. */
type Hashrates = { hashrate?: string; hashrate24h?: string };

export type MiningPoolWorker = Hashrates & {
  name: string;
  status: MiningPoolWorkerStatus;
  /** Seconds since 1970. */
  lastShareAt?: number | null;
  /** With a percentage, what that stands for; null until there is a day's mean. */
  alertLimit: string | null;
  /**
   * The alert form opens as an absolute one when this is null, and as a percentage otherwise.
   */
  alertPercent: number | null;
};

/**
 * One shape for both summaries, that of a single `by` and that of all accounts together.
 */
export type MiningPoolWorkerSummary = Hashrates &
  Record<'low' | 'offline' | 'online', number> & { alertPercent: number | null };

/** The latest last; `time` is in seconds since 1970. */
export type MiningPoolHashrateSeries = {
  miner?: string;
  performance: { time: number; hashrate: string }[];
};

/**
 * Wider steps get a longer window, which keeps the number of points moderate: a day of 5 minute
 * steps is 288 points, a week of hours is 168, and 30 days are 30.
 */
const WINDOW_DAYS: Record<MiningPoolTimeFrame, number> = { '5m': 1, '1h': 7, '24h': 30 };

/** Each read asks for a window that ends at that moment. */
function windowOf(timeFrame: MiningPoolTimeFrame) {
  // For '1h' this is the moment seven days ago, in seconds. No end is sent along.
  const from = dateToSeconds(dateOffsetBackBy(dateNow(), WINDOW_DAYS[timeFrame] * DURATION_DAY));
  return { from, timeFrame, unit: MiningPoolHashrateUnit.Hash };
}

export function miningPoolWorkersQuery(parameters: {
  by: MiningPoolBy;
  name?: string;
  status?: MiningPoolWorkerStatus;
}) {
  // `by` decides the address and the rest become filters, but the key takes them together, so that
  // each combination of filters is cached apart.
  const { by, ...filters } = parameters;
  return poolPagedQuery<MiningPoolWorker>(
    queryKeyMake(miningPoolWorkersQuery, parameters),
    urlBy(by, '/workers', filters),
    20,
  );
}

export function miningPoolWorkerSummaryQuery({ by }: { by: MiningPoolBy }) {
  return poolQuery<MiningPoolWorkerSummary>(
    queryKeyMake(miningPoolWorkerSummaryQuery, { by }),
    urlBy(by, '/workers/summary'),
  );
}

/**
 * With a link the path is the link's own, and without one it goes under '/accounts': '/summary'
 * becomes '/accounts/summary'.
 */
const allPath = (linkId: string | undefined, rest: string) =>
  linkId ? linkPath(linkId, rest) : miningPoolPath(`/accounts${rest}`);

export function miningPoolAllAccountsSummaryQuery({ linkId }: { linkId?: string }) {
  return poolQuery<MiningPoolWorkerSummary>(
    queryKeyMake(miningPoolAllAccountsSummaryQuery, { linkId }),
    { path: allPath(linkId, '/summary') },
  );
}

type Point = MiningPoolHashrateSeries['performance'][number];

/** A point is a time and one figure, whatever an exchange calls that. */
function pointRead({ hashrate, time, ...named }: Point): Point {
  // Falls back to the first value left besides the time, so { time: 300, x: '7' } reads as a
  // hashrate of '7'. This counts on the figure being the first of the remaining fields. A point
  // with no other field keeps an undefined hashrate for `recordsWhole` to judge.
  return { hashrate: hashrate ?? Object.values<string>(named)[0], time };
}

/**
 * Generic so that fields beside the points, such as those of a worker, keep their type and pass
 * through. A series that arrives with no points stays empty and doesn't throw.
 */
function seriesWhole<Series extends MiningPoolHashrateSeries>(series: Series): Series {
  // The points are renamed first: checked before that, a figure under another name would count as
  // a missing hashrate.
  const performance = recordsWhole(series.performance.map(pointRead), ['hashrate', 'time']);
  // An empty chart would say that nothing was mined.
  if (series.performance.length > 0 && performance.length === 0)
    throw new Error('[MiningPool] No point of the chart has a hashrate');
  return { ...series, performance };
}

/**
 * The address is given as a function, so the window is worked out anew for each read. The key
 * holds the time frame and not the start, and so stays the same while time passes.
 */
export function miningPoolPerformanceQuery(
  parameters: MiningPoolBy & { timeFrame: MiningPoolTimeFrame },
) {
  return poolQuery<MiningPoolHashrateSeries>(
    queryKeyMake(miningPoolPerformanceQuery, parameters),
    () => urlBy(parameters, '/workers/performance', windowOf(parameters.timeFrame)),
    { read: seriesWhole },
  );
}

/** The exchange sends the newest account first. */
export function miningPoolAllAccountsPerformanceQuery(parameters: {
  linkId?: string;
  timeFrame: MiningPoolTimeFrame;
}) {
  // Accounts are checked for having `performance` before their points are read, as `seriesWhole`
  // maps over it. If one account's points all turn out unusable, the whole read fails.
  return poolQuery<MiningPoolHashrateSeries[]>(
    queryKeyMake(miningPoolAllAccountsPerformanceQuery, parameters),
    () => ({
      path: allPath(parameters.linkId, '/performance'),
      searchParams: windowOf(parameters.timeFrame),
    }),
    { read: (accounts) => recordsWhole(accounts, ['performance']).map(seriesWhole) },
  );
}

/**
 * The answer holds the worker's own fields together with its series, and `seriesWhole` leaves the
 * former as they are.
 */
export function miningPoolPerformanceByWorkerQuery(parameters: {
  by: MiningPoolBy;
  timeFrame: MiningPoolTimeFrame;
  workerName: string;
}) {
  const { by, timeFrame, workerName } = parameters;
  return poolQuery<MiningPoolHashrateSeries & MiningPoolWorker>(
    queryKeyMake(miningPoolPerformanceByWorkerQuery, parameters),
    () => urlBy(by, fillPath('/workers/:workerName', { workerName }), windowOf(timeFrame)),
    { read: seriesWhole },
  );
}

/**
 * Needs neither an account nor a link, and its time frame is fixed, so there is one cache entry
 * for it.
 */
export function miningPoolLandingPerformanceQuery() {
  return poolQuery<MiningPoolHashrateSeries>(
    queryKeyMake(miningPoolLandingPerformanceQuery),
    () => ({
      path: miningPoolPath('/performance'),
      searchParams: windowOf(MiningPoolTimeFrame.OneDay),
    }),
    { read: seriesWhole },
  );
}

/** `value` is a percentage, or hashes a second. An account's alert is always a percentage. */
type Alert = {
  accountName: string;
  value: string;
  worker?: { name: string; type: MiningPoolAlertType };
};

/**
 * The reads in `changes` are those with an alert limit or percentage in their answers; the other
 * chart reads carry none.
 */
export function miningPoolAlertCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(miningPoolAlertCreateMutation),
    mutationFn: ({ accountName, value, worker }: Alert) => {
      // A worker named 'rig1' gives '/alerts/workers/rig1'. Without a worker the alert is for the
      // account, and `type` below is undefined.
      const rest = worker ? fillPath('/alerts/workers/:name', { name: worker.name }) : '/alerts';
      return httpPost(accountPath(accountName, rest), { type: worker?.type, value });
    },
    changes: [
      miningPoolWorkersQuery,
      miningPoolWorkerSummaryQuery,
      miningPoolAllAccountsSummaryQuery,
      miningPoolPerformanceByWorkerQuery,
    ],
  });
}
