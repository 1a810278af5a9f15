/*
 * Serves what can be read about the pool: dashboards, workers, rewards, CSV reports and the public
 * landing data. Owners and watchers get the same answers from the same functions, and just the way
 * to the accounts differs. An owner's come from the signed-in user, a watcher's from the link,
 * whose rights are checked before anything is built. Lists are filtered and ordered before they
 * are cut into pages. The routes here change nothing in the pool.
 */
import type { MiningPoolSummary } from '#/features/miningPool/core/api/miningPoolRewards';
import type { MiningPoolWatcherLinkPermission } from '#/shared/api/core/enums/miningPoolEnums';
import { DAY, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { devPageSend } from '../../server/devPageSend';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { hashrateMean, hashrateText, statusOf } from './hashrates';
import { linkOpen } from './linkEndpoints';
import { othersHashrate, Pool, type PoolAccount, REFERRAL_SHARE } from './Pool';
import {
  csvSend,
  isoOf,
  performanceOf,
  pointsOf,
  rewardsWithin,
  summaryRecord,
  totalsRecord,
  workerRecord,
} from './poolRecords';

const ROOT = '/v2/mining-pool';
/**
 * Full days before today; the running day comes on top.
 */
const WORKER_REPORT_DAYS = 14;
/** Of the miners who have no account with this exchange. */
const OTHERS = { miners: 1840, workers: 61_200 };

/**
 * A list of alternatives: holding one of them is enough.
 */
type Rights = MiningPoolWatcherLinkPermission[];
type Params = Record<string, string | undefined>;

/**
 * Takes the exact name, unlike the search in the worker list, and looks within the one account it
 * is given.
 */
function workerOf({ workers }: PoolAccount, name: unknown) {
  return workers.find((each) => each.name === name) ?? fail(404, 'No such worker');
}

/** The accounts behind a link that has one of the rights. */
function watched(exchange: Exchange, linkId: string, rights: Rights): PoolAccount[] {
  // The link is opened first, so an ended one answers 404 whatever its rights were. A 403
  // therefore tells that the link is alive but does not cover the request.
  const { accounts, permissions } = linkOpen(exchange, linkId);
  return rights.some((each) => permissions.includes(each))
    ? accounts
    : fail(403, 'The link doesn’t show this');
}

/** What owners and watchers read. A link needs one of the rights that an endpoint names. */
export function miningPoolViewRoutes({ get }: Routes, exchange: Exchange) {
  const { clock } = exchange;
  const pool = exchange.product(Pool);

  // Registers one answer under two paths, so a new endpoint cannot be given to owners and
  // forgotten for watchers, or be open to watchers without naming its rights.
  const ofAccount = (
    rest: string,
    rights: Rights,
    answer: (account: PoolAccount, call: Call) => unknown,
  ) => {
    get(`${ROOT}/accounts/:name${rest}`, (call) =>
      answer(pool.get(call.account, (call.params as Params).name), call),
    );
    // The path's `:id` is the link, so the account comes from the query. It is sought among the
    // link's own accounts, not in the whole pool. Without `accountName` nothing matches and the
    // answer is 403.
    get(`${ROOT}/watcher-links/:id${rest}`, (call) => {
      const account = watched(exchange, (call.params as Params).id!, rights).find(
        ({ name }) => name === call.query.accountName,
      );
      return answer(account ?? fail(403, 'The link doesn’t show this account'), call);
    });
  };

  // For views over all accounts at once. An owner gets every account of theirs, a watcher those of
  // the link, and the right needed is `dashboard` throughout.
  const ofAll = (rest: string, answer: (accounts: PoolAccount[], call: Call) => unknown) => {
    get(`${ROOT}/accounts${rest}`, (call) => answer(pool.of(call.account), call));
    get(`${ROOT}/watcher-links/:id${rest}`, (call) =>
      answer(watched(exchange, (call.params as Params).id!, ['dashboard']), call),
    );
  };

  // Named by account, so several charts in one answer can be told apart.
  const seriesOf = ({ name, workers }: PoolAccount, { query }: Call) => ({
    miner: name,
    performance: performanceOf(workers, query, clock.now()),
  });

  ofAll('/summary', (accounts) => ({ data: summaryRecord(accounts, clock.now()) }));
  // `toReversed` makes a copy; reversing in place could disturb the order of the accounts for
  // other readers.
  ofAll('/performance', (accounts, call) => ({
    data: accounts.toReversed().map((each) => seriesOf(each, call)),
  }));
  // Part of the dashboard as well as of the worker list, so either right opens it.
  ofAccount('/workers/summary', ['dashboard', 'workers'], (account) => ({
    data: summaryRecord([account], clock.now()),
  }));
  ofAccount('/workers/performance', ['dashboard', 'workers'], (account, call) => ({
    data: seriesOf(account, call),
  }));

  ofAccount('/workers', ['workers'], ({ workers }, call) => {
    // Only the search text is lower-cased, so the match relies on worker names being in lower
    // case. An empty name matches all.
    const { name = '', status } = call.query;
    // One moment serves both the filter and the records; read twice, a worker could pass as online
    // and be shown as offline.
    const now = clock.now();
    const page = pageMake(
      call,
      workers.filter(
        (each) =>
          each.name.includes(name.toLowerCase()) && (!status || statusOf(each, now) === status),
      ),
    );
    // Records are made after paging, so hashrates are worked out for the rows shown and not for
    // the whole farm.
    return { ...page, data: page.data.map((each) => workerRecord(each, now)) };
  });

  // The same record as in the list, plus a chart of this one worker.
  ofAccount('/workers/:worker', ['workers'], (account, { params, query }) => {
    const worker = workerOf(account, (params as Params).worker);
    return {
      data: {
        ...workerRecord(worker, clock.now()),
        performance: performanceOf([worker], query, clock.now()),
      },
    };
  });

  // The period's bounds come from the query, and `pageMake` then cuts the page out of what is
  // left.
  ofAccount('/rewards', ['rewards'], (account, call) =>
    pageMake(call, rewardsWithin([account], call.query)),
  );
  ofAccount('/rewards/total', ['rewards'], (account) => ({
    data: totalsRecord(account, clock.now()),
  }));
}

/** The same as files, and the rewards as a part of the user's history. */
export function miningPoolReportRoutes({ get }: Routes, exchange: Exchange) {
  const { clock } = exchange;
  const pool = exchange.product(Pool);

  // Shares its rows with the JSON list, so both follow the same period and order. There is no
  // paging: a file holds the whole period. A reward that belongs to no block leaves its cell
  // empty.
  const rewardsSend = (accounts: PoolAccount[], { query, reply }: Call) =>
    csvSend(
      reply,
      ['Date', 'Account', 'Scheme', 'Block', 'Amount', 'Currency', 'Status'],
      rewardsWithin(accounts, query).map((each) => [
        isoOf(each.createdAt),
        each.accountName,
        each.rewardSchema.toUpperCase(),
        each.block ?? '',
        each.amount,
        each.ticker,
        each.status,
      ]),
    );
  get(`${ROOT}/accounts/:name/rewards/export`, (call) =>
    rewardsSend([pool.get(call.account, call.params.name)], call),
  );
  // Takes no account name: the file covers every account of the link, and the Account column tells
  // them apart.
  get(`${ROOT}/watcher-links/:id/rewards/export`, (call) =>
    rewardsSend(watched(exchange, call.params.id, ['rewards']), call),
  );

  // No time frame is passed on, so the rows are days. `to` is applied afterwards because the
  // series itself always runs up to now; a day that starts exactly at `to` is kept.
  get(`${ROOT}/accounts/daily-hashrate/report`, ({ account, query, reply }) => {
    const accounts = query.account ? [pool.get(account, query.account)] : pool.of(account);
    const rows = accounts.flatMap(({ name, workers }) =>
      performanceOf(workers, { from: query.from }, clock.now())
        .filter(({ time }) => time <= Number(query.to ?? 'Infinity'))
        .map(({ hashrate, time }) => [isoOf(time), name, hashrate]),
    );
    return csvSend(reply, ['Date', 'Account', 'Hashrate (H/s)'], rows);
  });

  get('/internal/mining-pool/:name/workers/:worker/report', ({ account, params, reply }) => {
    const now = clock.now();
    // Built as a query would carry it, as text in seconds, because `performanceOf` reads it that
    // way. It falls on midnight, so the first day of the report is a full one.
    const from = String(secondsOf(now - (now % DAY) - WORKER_REPORT_DAYS * DAY));
    const points = performanceOf(
      [workerOf(pool.get(account, params.name), params.worker)],
      { from },
      now,
    );
    return csvSend(
      reply,
      ['Date', 'Hashrate (H/s)'],
      points.map(({ hashrate, time }) => [isoOf(time), hashrate]),
    );
  });

  get('/v2/history/mining-pool', (call) => {
    // `account` in the query is a pool account's name, while `call.account` is the user. It is
    // renamed so the two are not mixed up.
    const { account: name, status, value } = call.query;
    const rows = rewardsWithin(
      name ? [pool.get(call.account, name)] : pool.of(call.account),
      call.query,
    )
      .filter((each) => (!status || each.status === status) && (!value || each.id === value))
      .map(({ amount, ticker, ...reward }) => ({
        reward,
        userTransaction: { amount, currency: ticker, externalId: reward.id },
      }));
    return pageMake(call, rows);
  });
}

/** The pool as a whole, and who came to it through whom. */
export function miningPoolLandingRoutes({ get }: Routes, { clock, product }: Exchange) {
  const pool = product(Pool);
  // A function and not a list, so accounts and workers added after the start are counted.
  const allWorkers = () => [...pool.accounts.values()].flatMap(({ workers }) => workers);
  // `filter` has already made a new array, so reversing it leaves the pool's list alone. Referrals
  // are stored oldest first, which puts the newest on top here.
  const referredBy = ({ account }: Call) =>
    pool.referrals.filter(({ referrer }) => referrer === account).reverse();

  get(`${ROOT}/summary`, (): { data: MiningPoolSummary } => {
    const [now, workers] = [clock.now(), allWorkers()];
    // The same moment is used for both parts of the sum: the workers known here and the miners
    // outside.
    const hashrate = hashrateText(hashrateMean(workers, now, now).plus(othersHashrate(now)));
    return {
      data: {
        blocksCount: pool.blocks.length,
        hashrate,
        minersCount: OTHERS.miners + pool.accounts.size,
        workersCount: OTHERS.workers + workers.length,
      },
    };
  });

  get(`${ROOT}/performance`, ({ query }) => {
    // The outside share is taken at the start of each point, so it varies along the chart instead
    // of adding one flat figure.
    const performance = pointsOf(allWorkers(), query, clock.now()).map(({ rate, start }) => ({
      hashrate: hashrateText(rate.plus(othersHashrate(start))),
      time: secondsOf(start),
    }));
    return { data: { performance } };
  });

  // The stored time is renamed and turned into seconds; the other fields of a block go out
  // unchanged.
  get(`${ROOT}/blocks`, (call) =>
    pageMake(
      call,
      pool.blocks
        .toReversed()
        .map(({ foundAt, ...block }) => ({ ...block, createdAt: secondsOf(foundAt) })),
    ),
  );

  // Stands in for the block explorer.
  get('/provider/blocks/bitcoin/block/:height', ({ params, reply }) => {
    // Heights are compared as text, so `0123` does not find block 123.
    const { amount, foundAt, height, status } =
      pool.blocks.find((each) => String(each.height) === params.height) ??
      fail(404, 'Unknown block');
    return devPageSend(
      reply,
      `Block ${height}`,
      `<p>${amount} BTC, ${status}. Found ${isoOf(secondsOf(foundAt))}.</p>`,
    );
  });

  get(`${ROOT}/referral/info`, (call) => {
    const referrals = referredBy(call);
    const referralCode = pool.referralCodeOf(call.account);
    // The origin is taken from the request, so the link leads back to the site the user came
    // through.
    const referralLink = `${siteOf(call.request).origin}/mining-pool/overview?referralCode=${referralCode}`;
    // The leading 0 is needed: `Decimal.sum` throws without arguments, and a user who has referred
    // nobody must get `0`.
    const earned = Decimal.sum(0, ...referrals.map((each) => each.earned)).toFixed();
    return {
      data: {
        count: referrals.length,
        earned,
        referralCode,
        referralLink,
        sharePercent: REFERRAL_SHARE,
      },
    };
  });

  // The referrer sees the start of the name alone: `aurora` goes out as `aur***`.
  get(`${ROOT}/referral/list`, (call) =>
    pageMake(
      call,
      referredBy(call).map(({ createdAt, earned, id, name }) => ({
        id,
        name: `${name.slice(0, 3)}***`,
        createdAt: secondsOf(createdAt),
        earned: earned.toFixed(),
      })),
    ),
  );
}
