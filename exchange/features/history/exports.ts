/*
 * Lets a user order a history list as a spreadsheet and download it a little later. An order reads
 * all rows through the list's own endpoint with the user's cookie, so the file holds what the list
 * would show, and keeps them in HistoryExports. Readiness isn't stored but worked out from the
 * clock at each request. Seeded exports have no rows yet and go through the same reading at their
 * first download.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import type {
  HistoryExportItem,
  HistoryExportSettings,
} from '#/features/history/core/api/historyExports';
import type { Account } from '../../engine/accounts';
import { DAY, SECOND, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { Records } from '../../engine/records';
import type { Seeding } from '../../engine/seeding';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { timeZoneOf } from '../invest/schedule';
import { exportWorkbook } from './exportsWorkbook';

/** The endpoint of each list that can be had as a file, by its `exportType`. */
const HISTORY_EXPORT_LISTS: Record<string, string> = {
  autoInvest: '/v2/history/auto-invest',
  borrow: '/v2/trade/borrow/positions/history',
  bundles: '/trading-automation/bundles/history',
  // Whoever reads an active code can take its money: a file has only its beginning.
  code: '/v2/history/codes?isMasked=1',
  collateralOrders: '/v2/history/orders?balance=collateral',
  collateralPositions: '/v2/history/positions',
  convert: '/v2/trade/convert/history',
  deals: '/v2/history/deals?balance=spot',
  deposit: '/v2/history/deposits',
  flexEarn: '/v2/smart/flex-plans/investments/history',
  funding: '/v2/history/funding',
  orders: '/v2/history/orders?balance=spot',
  investment: '/v2/history/investments',
  launchpad: '/v2/history/launchpad',
  miningPool: '/v2/history/mining-pool',
  transfer: '/v2/history/transfers',
  withdrawal: '/v2/history/withdrawals',
};

/**
 * In milliseconds, like the engine's clock. The rows are already read when the waiting starts, so
 * the delay doesn't change what a file contains.
 */
const EXPORT_TIME = 3 * SECOND;
const PAGE_SIZE = 100;
/**
 * Sent to the client as it is and also enforced by filtersRead(), so the two limits can't drift
 * apart.
 */
const SETTINGS: Required<HistoryExportSettings> = { periodDaysMax: 366 };

type Filters = NonNullable<HistoryExportItem['params']>;

type Export = {
  id: string;
  account: Account;
  createdAt: number;
  /** The list that it holds. */
  subType: string;
  params: Filters;
  /** In which its times are written. */
  timeZone?: string;
  /** Seeded exports read theirs when they are first downloaded. */
  rows?: object[];
};

export class HistoryExports extends Records<Export> {
  constructor(private readonly exchange: Exchange) {
    super();
  }

  make(draft: Omit<Export, 'id' | 'createdAt'>): Export {
    return this.add({ id: randomUUID(), createdAt: this.exchange.clock.now(), ...draft });
  }

  /**
   * Worked out on demand, with no timer or stored status, so moving the clock is enough to finish
   * an export.
   */
  isDone({ createdAt }: Export): boolean {
    return this.exchange.clock.now() >= createdAt + EXPORT_TIME;
  }
}

/** All that the user's own list answers to the same filters. */
async function rowsRead(
  { headers: { cookie }, server }: FastifyRequest,
  subType: string,
  filters: Filters,
): Promise<object[]> {
  // The table's address is a path, perhaps with a query of its own, and is resolved against the
  // server that is handling this request.
  const url = new URL(HISTORY_EXPORT_LISTS[subType]!, server.listeningOrigin);
  // Fixed parameters win over the caller's: isMasked=0 in a request for codes changes nothing,
  // because the table already says isMasked=1.
  for (const [name, value] of Object.entries(filters)) {
    // What the list's own address says stands.
    if (!url.searchParams.has(name)) url.searchParams.set(name, String(value));
  }
  // Set after the filters, so a limit sent by the caller is replaced.
  url.searchParams.set('limit', String(PAGE_SIZE));
  const rows: object[] = [];
  // Pages until one comes back short: 250 rows take three calls, and 200 also take three, the last
  // one empty. Each list has to grant the full 100 a page, or reading would end after the first.
  for (;;) {
    url.searchParams.set('offset', String(rows.length));
    const answer = await fetch(url, { headers: { cookie: cookie ?? '' } });
    const { data, message } = (await answer.json()) as { data: object[]; message?: string };
    // Throws instead of returning what was read so far. An order then leaves no export behind,
    // since it is recorded only after this succeeds.
    if (!answer.ok) throw new Error(`${subType} can't be exported: ${message}`);
    rows.push(...data);
    if (data.length < PAGE_SIZE) return rows;
  }
}

function filtersRead({ exportType: _, ...body }: Call['body']): Filters {
  const filters = body as Filters;
  // Filters are in seconds, so a day is 86,400 of them. A span of 31,622,400 is exactly 366 days
  // and passes; one second more is refused.
  const days = ((filters.to ?? 0) - (filters.from ?? 0)) / (DAY / SECOND);
  const isWhole = filters.from !== undefined && filters.to !== undefined;
  // Written as a negation so that NaN, from ends that aren't numbers, is refused along with
  // reversed and overlong spans.
  if (isWhole && !(days >= 0 && days <= SETTINGS.periodDaysMax)) {
    failField('from', `A report spans at most ${SETTINGS.periodDaysMax} days.`);
  }
  return filters;
}

export function historyExportsRoutes({ get, post }: Routes, { product }: Exchange) {
  const exports = product(HistoryExports);

  get('/v2/export/settings', ({ account: _ }) => ({ data: SETTINGS }));

  get('/v2/export', (call) => {
    const { data, pagination } = pageMake(call, exports.of(call.account));
    const record = (item: Export): HistoryExportItem => ({
      id: item.id,
      subType: item.subType,
      status: exports.isDone(item) ? 'done' : 'pending',
      date: secondsOf(item.createdAt),
      params: item.params,
    });
    return { data: data.map(record), pagination };
  });

  const generate = async ({ account, body, request }: Call) => {
    const subType = String(body.exportType);
    // Looks at the table's own keys only; a name such as "constructor", which every object
    // inherits, isn't taken for a list.
    if (!Object.hasOwn(HISTORY_EXPORT_LISTS, subType)) {
      failField('exportType', 'There are no reports of this list.');
    }
    const params = filtersRead(body);
    // The rows are fixed at the time of the order. Changes made to the list afterwards don't reach
    // the file.
    const rows = await rowsRead(request, subType, params);
    exports.make({ account, params, rows, subType, timeZone: timeZoneOf(request) });
  };
  post('/v2/export/history', generate);
  post('/v2/export/archive/history', generate);

  get('/v2/export/:id', async ({ account, params, reply, request }) => {
    const item = exports.get(account, params.id);
    // The lookup by account comes first, so only the owner learns that a report isn't ready yet.
    if (!exports.isDone(item)) fail(409, 'The report isn’t ready yet.');
    // Reads once and keeps the result, so later downloads have the same rows. An empty array isn't
    // nullish and isn't read again.
    item.rows ??= await rowsRead(request, item.subType, item.params);
    return reply
      .type('application/vnd.openxmlformats-officedocument.spreadsheetml.sheet')
      .header('content-disposition', `attachment; filename="${item.subType}.xlsx"`)
      .send(await exportWorkbook(item.subType, item.rows, item.timeZone));
  });
}

/**
 * Leaves two exports in the demo account without rows or a time zone, as there is no request here
 * whose cookie could fetch them.
 */
export function historyExportsSeed({ clock, demo, product }: Exchange, seed: Seeding) {
  const account = demo.main;
  for (const [subType, age, days] of [
    ['investment', 21, 180],
    ['miningPool', 4, 30],
  ] as const) {
    seed.ago(age * DAY, () => {
      const to = secondsOf(clock.now());
      // Days become seconds: 180 days are 15,552,000. These filters don't pass through
      // filtersRead(), so the spans here have to keep to its limit themselves.
      const params = { from: to - (days * DAY) / SECOND, to };
      product(HistoryExports).make({ account, params, subType });
    });
  }
}
