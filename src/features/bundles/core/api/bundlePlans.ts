// The user's plans that buy a basket again and again. Times are Unix seconds, and money is in the
// plan's quote currency unless a ticker stands beside it.
import type { InvestSummary } from '#/features/autoInvest/core/api/autoInvestPlans';
import { actionsSettle } from '#/shared/action/actionSubject';
import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { stateIsOver } from '#/shared/api/core/answers/states';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type {
  BundlePlanReason,
  BundleTransactionStatus,
} from '#/shared/api/core/enums/bundleEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { timeZoneHeaders } from '#/shared/time/timeZoneHeaders';
import { type BundleInterval, BundlePlansFilter, BundleStatus } from '../bundlesEnums';

/**
 * Plans, history, performance and terms all lie beneath this path.
 */
const PATH = '/trading-automation/bundles';

export type BundlePlanAsset = {
  ticker: string;
  amountHeld: string;
  /** What the holding is worth, and by how many percent that is more than was paid for it. */
  value?: string;
  pnlPerc?: string;
};

export type BundlePlan = {
  id: string;
  /** The id of its preset. */
  bundleId: string;
  /**
   * Also serves as the fallback for the title of `bundle`.
   */
  name: string;
  bundle: { title: string };
  status: BundleStatus;
  /** Why it is paused or has ended. */
  reason?: BundlePlanReason | null;
  amount: string;
  /**
   * May be an hourly interval that the app itself doesn't offer, hence the wide type.
   */
  interval: BundleInterval;
  quoteCurrency: string;
  startDate: number;
  /** Of a paused plan, when it would buy if it were resumed now; null once it has ended. */
  nextPurchaseAt?: number | null;
  deactivatedAt?: number | null;
  /** Seconds. */
  runningTime: number;
  invested?: string;
  pnl: string;
  pnlPerc: string;
  assets?: BundlePlanAsset[];
};

/**
 * As a `Record` over the status type it must list each status, so adding one won't compile until
 * it is decided here whether it ends a plan. A paused plan isn't over, since it can be resumed.
 */
const IS_OVER: Record<BundleStatus, boolean> = {
  [BundleStatus.Active]: false,
  [BundleStatus.Pause]: false,
  [BundleStatus.Inactive]: true,
  [BundleStatus.Delisted]: true,
  [BundleStatus.Unavailable]: true,
};

/**
 * The time of deactivation is handed on beside the status, so the table alone isn't the whole
 * input.
 */
export function bundlesPlanIsOver({ deactivatedAt, status }: BundlePlan): boolean {
  return stateIsOver(IS_OVER, status, deactivatedAt);
}

/**
 * `amount` is in `currency`, while `historicQuoteAmount` is what was paid for it in the quote
 * currency: 0.001 BTC for 60.
 */
export type BundleTransactionAsset = {
  currency: string;
  amount: string;
  historicQuoteAmount: string;
};

/** One purchase of a basket. An unsuccessful one has no assets. */
export type BundleTransaction = {
  id: string;
  /**
   * The plan that bought, not the preset that it follows.
   */
  planId: string;
  createdAt: number;
  status: BundleTransactionStatus;
  /** Why it was unsuccessful, as for auto-invest. */
  reason: 'funds' | 'tooLarge' | null;
  /**
   * Paid for the whole purchase, in `quoteCurrency`.
   */
  amount: string;
  quoteCurrency: string;
  assets: BundleTransactionAsset[];
};

type BundleTerms = { approved: boolean };

/**
 * What creating and editing have in common. The preset and the name are sent only on creation, so
 * an edit can't move a plan to another basket.
 */
type BundleSettings = { amount: string; interval: BundleInterval; startDate: number };

/**
 * For the id '1' the path ends in `/bundles/1`.
 */
const planPath = (id: string) => fillPath(`${PATH}/:id`, { id });

/** A plan is called as its preset is, and pays with what the app offers for it. */
const planStandIn = ({ name }: BundlePlan) => ({
  bundle: { title: name ?? FORMAT_MISSING },
  quoteCurrency: CURRENCY_STABLE,
});

/**
 * The key holds the app's own filter, so ongoing and deactivated plans are cached apart. The
 * server is asked in its own status words: Ongoing becomes 'active,pause'.
 */
export function bundlesPlansQuery(params: { statuses: BundlePlansFilter }) {
  const statuses = params.statuses === BundlePlansFilter.Ongoing ? 'active,pause' : 'inactive';
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(bundlesPlansQuery, params),
    ...httpReadPages<BundlePlan>(PATH, { statuses, limit: 100 }, ['id'], planStandIn),
  });
}

/**
 * Reading has a side effect here: a plan that is over also settles the status changes under its
 * id.
 */
export function bundlesPlanDetailQuery({ id }: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(bundlesPlanDetailQuery, { id }),
    queryFn: async (context): Promise<BundlePlan> => {
      const plan = await httpRead<BundlePlan>(context, planPath(id));
      // Works on the plan as it was read. That is enough, because the check uses only the status
      // and the deactivation time, and the fallbacks supply neither.
      if (bundlesPlanIsOver(plan)) actionsSettle(id, [bundlesStatusChangeMutation]);
      return recordFill(plan, planStandIn(plan));
    },
  });
}

/** Some exchanges tell what was bought of each currency in a row of its own. */
function purchaseWhole(row: BundleTransaction & Partial<BundleTransactionAsset>) {
  // In a row for one currency `amount` counts that currency. 0.001 BTC bought for 60 becomes a
  // purchase with the amount '60' and one asset that keeps the 0.001.
  const { amount, currency, historicQuoteAmount } = row;
  // A row without a currency is already a whole purchase and passes unchanged. Comparing with
  // undefined lets an empty or zero-like string through as a value.
  if (!currency || historicQuoteAmount === undefined) return row;
  const assets = [{ amount, currency, historicQuoteAmount }];
  // The overrides must follow the spread, or the row's own amount and its empty list of assets
  // would win.
  return { ...row, amount: historicQuoteAmount, assets };
}

/**
 * Shared by the history of one plan and that of all plans, so both treat rows alike. The limit
 * stands after the caller's search and overrides a limit given there.
 */
function purchasesRead(path: string, search: HttpSearchParams) {
  const { queryFn, ...paging } = httpReadPages<BundleTransaction>(
    path,
    { ...search, limit: 20 },
    [],
    () => ({ assets: [], quoteCurrency: CURRENCY_STABLE }),
  );
  // The paging settings stay as they are; only `queryFn` is wrapped.
  return {
    ...paging,
    queryFn: async (context: Parameters<typeof queryFn>[0]) => {
      const page = await queryFn(context);
      // Each row gives exactly one row, so the page keeps its length and still agrees with its
      // pagination.
      return { ...page, data: page.data.map(purchaseWhole) };
    },
  };
}

/** Here `bundleId` is a plan's id. */
export function bundlesTransactionsQuery(params: HttpSearchParams & { bundleId: string }) {
  // The id goes into the path and the rest into the search. The key is made from all of it, so two
  // plans don't share cached purchases.
  const { bundleId, ...search } = params;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(bundlesTransactionsQuery, params),
    ...purchasesRead(`${planPath(bundleId)}/transactions`, search),
  });
}

/** The purchases of all plans. */
export function bundlesHistoryQuery(params: HttpSearchParams = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(bundlesHistoryQuery, params),
    ...purchasesRead(`${PATH}/history`, params),
  });
}

/**
 * Has the same shape as auto-invest's summary. Creating a plan and changing a status name it among
 * their changes; an edit doesn't.
 */
export function bundlesPerfQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(bundlesPerfQuery),
    queryFn: (context) => httpRead<InvestSummary>(context, `${PATH}/perf`),
  });
}

/**
 * Acceptance changes this through `bundlesTermsAcceptMutation`, which names this query, so it
 * isn't read at intervals.
 */
export function bundlesTermsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(bundlesTermsQuery),
    queryFn: (context) => httpRead<BundleTerms>(context, `${PATH}/terms`),
    refetchInterval: false,
  });
}

export function bundlesCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(bundlesCreateMutation),
    // Here `bundleId` is the preset's id, unlike in `bundlesTransactionsQuery`. The time zone goes
    // along as headers, and the new plan is returned.
    mutationFn: async (body: BundleSettings & { bundleId: string; name: string }) => {
      const url = { path: PATH };
      const request = { method: 'POST', url, body, headers: timeZoneHeaders() } as const;
      return httpExecute<BundlePlan>(request);
    },
    changes: [bundlesPlansQuery, bundlesPerfQuery],
  });
}

/**
 * Resolves with nothing, so callers see the new settings through the list and the detail, which
 * are both named as changed.
 */
export function bundlesEditMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(bundlesEditMutation),
    mutationFn: async ({ id, params }: { id: string; params: BundleSettings }) => {
      const url = { path: planPath(id) };
      await httpExecute({ method: 'PATCH', url, body: params, headers: timeZoneHeaders() });
    },
    adds: false,
    changes: [bundlesPlansQuery, bundlesPlanDetailQuery],
  });
}

/**
 * Pausing, resuming and ending all go through this one request, and only the status is sent. The
 * summary is named as changed too, beside the list and the plan.
 */
export function bundlesStatusChangeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(bundlesStatusChangeMutation),
    mutationFn: async ({ id, status }: { id: string; status: BundleStatus }) => {
      const path = `${planPath(id)}/status`;
      await httpExecute({ method: 'PATCH', mayWait: false, url: { path }, body: { status } });
    },
    adds: false,
    changes: [bundlesPlansQuery, bundlesPerfQuery, bundlesPlanDetailQuery],
  });
}

/**
 * Takes no variables and sends no body.
 */
export function bundlesTermsAcceptMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(bundlesTermsAcceptMutation),
    mutationFn: () => httpPost(`${PATH}/terms`, undefined, { acts: false }),
    changes: [bundlesTermsQuery],
  });
}
