// What went into earn plans, came back and was earned there.
import type { EarnFixedHistoryRecord } from '#/features/earn/core/api/earnFixedHistory';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { type HttpReadContext, httpReadPage } from '#/shared/api/core/http/httpRead';
import { type Page, pageIsFinal } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  LiteHistoryEarnDirectionFilter as Filter,
  LiteHistoryEarnKind as Kind,
  type LiteHistoryEarnDirectionFilter,
  type LiteHistoryEarnKind,
  LiteHistoryEarnPlanKind,
  type LiteHistoryEarnPlanState,
  LiteHistorySign,
  LiteHistoryEarnRequestDirection as Request,
} from './liteHistoryEnums';

type Plan = {
  /** Of the user's investment, not of the offer. */
  id: string;
  kind: LiteHistoryEarnPlanKind;
  state: LiteHistoryEarnPlanState;
};

export type LiteHistoryEarnItem = {
  id: string;
  kind: LiteHistoryEarnKind;
  ticker: string;
  amount: string;
  /** Seconds. */
  createdAt: number;
  plan: Plan;
};

/** As it comes: the exchange may know kinds that the app doesn't. */
export type LiteHistoryEarnRecord = Omit<LiteHistoryEarnItem, 'kind'> & { kind: string };

/** Moments are seconds, both included. */
type LiteHistoryEarnParams = {
  ticker?: string;
  direction?: LiteHistoryEarnDirectionFilter;
  planKind?: LiteHistoryEarnPlanKind;
  from?: number;
  to?: number;
};

const PAGE_SIZE = 20;

const KINDS = new Map<string, LiteHistoryEarnKind>(Object.values(Kind).map((kind) => [kind, kind]));

function liteHistoryEarnFromResponse(record: LiteHistoryEarnRecord): LiteHistoryEarnItem {
  return { ...record, kind: KINDS.get(record.kind) ?? Kind.Other };
}

const DIRECTIONS: Partial<Record<LiteHistoryEarnKind, LiteHistoryEarnDirectionFilter>> = {
  [Kind.Bonus]: Filter.Reward,
  [Kind.Closed]: Filter.ReceivedFromPlan,
  [Kind.ClosedEarly]: Filter.ReceivedFromPlan,
  [Kind.EarlyUnlockFee]: Filter.ReceivedFromPlan,
  [Kind.InterestPaymentFee]: Filter.ReceivedFromPlan,
  [Kind.Opened]: Filter.MovedToPlan,
  [Kind.PartialRedeem]: Filter.ReceivedFromPlan,
  [Kind.PeriodicPayout]: Filter.Reward,
  [Kind.ReinvestedReward]: Filter.Reward,
  [Kind.Reward]: Filter.Reward,
  [Kind.TopUp]: Filter.MovedToPlan,
};

export function liteHistoryEarnMatchesDirection(
  { kind }: Pick<LiteHistoryEarnItem, 'kind'>,
  direction?: LiteHistoryEarnDirectionFilter,
): boolean {
  return !direction || DIRECTIONS[kind] === direction;
}

export function liteHistoryEarnIsReward(kind: LiteHistoryEarnKind): boolean {
  return liteHistoryEarnMatchesDirection({ kind }, Filter.Reward);
}

/** What goes into a plan and comes back stays the user's. */
export function liteHistoryEarnSign(kind: LiteHistoryEarnKind): LiteHistorySign {
  if (liteHistoryEarnIsReward(kind)) return LiteHistorySign.Plus;
  const isFee = kind === Kind.EarlyUnlockFee || kind === Kind.InterestPaymentFee;
  return isFee ? LiteHistorySign.Minus : LiteHistorySign.None;
}

/** Finds the plan while it runs and after it was closed. */
export const liteHistoryEarnPlanTargetId = ({ id }: Plan): string => id;

/** Where each list goes on; null for one that has ended or takes no part. */
type Offsets = (number | null)[];

type LiteHistoryEarnMerged<Row> = { data: Row[]; nextOffsets?: Offsets };

/** Makes one list of several, the newest first. A row that isn't taken is asked for again. */
export function liteHistoryEarnPagesMerge<Row extends { createdAt: number }>(
  pages: (Page<Row> | null)[],
  limit: number,
): LiteHistoryEarnMerged<Row> {
  const data: Row[] = [];
  const taken = pages.map(() => 0);
  while (data.length < limit) {
    let next: { index: number; row: Row } | undefined;
    for (const [index, page] of pages.entries()) {
      const row = page?.data[taken[index]!];
      if (row && (!next || row.createdAt > next.row.createdAt)) next = { index, row };
    }
    if (!next) break;
    data.push(next.row);
    taken[next.index]! += 1;
  }
  const offsets = pages.map((page, index) => {
    const count = taken[index]!;
    if (!page || (pageIsFinal(page) && count === page.data.length)) return null;
    return page.pagination.offset + count;
  });
  return offsets.some((offset) => offset !== null) ? { data, nextOffsets: offsets } : { data };
}

/** An exchange without a history for lite mode still tells which fixed plans were opened. */
async function openedRead(
  context: HttpReadContext,
  request: Request,
  { limit, offset, ...search }: LiteHistoryEarnParams & { limit: number; offset: number },
): Promise<Page<LiteHistoryEarnRecord>> {
  if (request !== Request.MovedToPlan) return { data: [], pagination: { limit, offset } };
  const searchParams = { ...search, limit, offset };
  const page = await httpReadPage<EarnFixedHistoryRecord>(
    context,
    '/v2/history/investments',
    searchParams,
  );
  const data = page.data.map(({ id, openedAmount, openedDate, status, ticker }) => ({
    id,
    ticker,
    kind: Kind.Opened,
    amount: openedAmount,
    createdAt: openedDate,
    plan: { id, kind: LiteHistoryEarnPlanKind.Fixed, state: status },
  }));
  return { ...page, data };
}

const REQUESTS = Object.values(Request);

function isAsked(request: Request, direction?: LiteHistoryEarnDirectionFilter): boolean {
  return !direction || direction === (request === Request.Bonus ? Filter.Reward : request);
}

/** Each list is asked for a whole page, or a later row could come before an earlier one. */
export function liteHistoryEarnQuery({ direction, ...params }: LiteHistoryEarnParams = {}) {
  return queryConfigInfiniteMake<Page<LiteHistoryEarnItem> & { nextOffsets?: Offsets }, Offsets>({
    queryKey: queryKeyMake(liteHistoryEarnQuery, { direction, ...params }),
    queryFn: async (context) => {
      const pageFetch = async (request: Request, offset: number) => {
        const searchParams = { ...params, direction: request, limit: PAGE_SIZE, offset };
        const page = await httpReadPage<LiteHistoryEarnRecord>(
          context,
          '/v2/history/lite/earn',
          searchParams,
        ).catch((error) => {
          // Of returns, rewards and flexible plans that list says nothing: it would read as none.
          const isElsewhere =
            (direction && request !== Request.MovedToPlan) ||
            params.planKind === LiteHistoryEarnPlanKind.Flexible;
          if (isElsewhere || !apiErrorIsNotFound(error)) throw error;
          return openedRead(context, request, { ...params, limit: PAGE_SIZE, offset });
        });
        return { ...page, data: page.data.map(liteHistoryEarnFromResponse) };
      };
      const pages = await Promise.all(
        context.pageParam.map((offset, index) =>
          offset === null ? null : pageFetch(REQUESTS[index]!, offset),
        ),
      );
      const merged = liteHistoryEarnPagesMerge(pages, PAGE_SIZE);
      return { ...merged, pagination: { limit: PAGE_SIZE, offset: 0 } };
    },
    initialPageParam: REQUESTS.map((request) => (isAsked(request, direction) ? 0 : null)),
    getNextPageParam: ({ nextOffsets }) => nextOffsets,
  });
}
