// The user's plans that buy one currency again and again. Times are Unix seconds, and a price is
// what one unit of the currency bought costs in the currency paid.
import { actionsSettle } from '#/shared/action/actionSubject';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { stateIsOver } from '#/shared/api/core/answers/states';
import { fillPath } from '#/shared/api/core/contract/fillPath';
import type { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import {
  type HttpReadContext,
  httpRead,
  httpReadPage,
  httpReadPages,
} from '#/shared/api/core/http/httpRead';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { timeZoneHeaders } from '#/shared/time/timeZoneHeaders';
import {
  type AutoInvestBalance,
  type AutoInvestInterval,
  type AutoInvestPlanHistoryStatus,
  AutoInvestPlanStatus,
  PlansFilter,
} from '../autoInvestEnums';

const PATH = '/trading-automation/auto-invest';
const PAGE_SIZE = 20;

/** What all plans of a product have come to, in the stable coin. */
export type InvestSummary = { invested: string; pnl: string; pnlPerc: string };

type AutoInvestInvestPlan = {
  /** Of one purchase: what is paid ("from"), or what is bought ("to"). */
  amount: string;
  direction: ConvertDirection;
  giveCurrency: string;
  interval: AutoInvestInterval;
  /** The plan ends after so many purchases. */
  iterationsNum?: number | null;
  lowPrice?: string | null;
  highPrice?: string | null;
  balanceSource?: AutoInvestBalance;
};

export type AutoInvestPlan = {
  externalId: string;
  name?: string;
  status: AutoInvestPlanStatus;
  receiveCurrency: string;
  /** The first one holds the plan's settings. */
  investPlans: AutoInvestInvestPlan[];
  purchaseCount?: number;
  /** All that was paid, and all that was bought for it. */
  invested?: string;
  received?: string;
  averageRate?: string | null;
  /** In the stable coin. */
  pnl: string;
  pnlPerc?: string;
  createdAt: number;
  startDate?: number;
  /** Of a paused plan, when it would buy if it were resumed now; null once it has ended. */
  nextPurchaseAt?: number | null;
  deactivatedAt?: number | null;
};

const IS_OVER: Record<AutoInvestPlanStatus, boolean> = {
  [AutoInvestPlanStatus.Active]: false,
  [AutoInvestPlanStatus.Paused]: false,
  [AutoInvestPlanStatus.Inactive]: true,
};

export function autoInvestPlanIsOver({ deactivatedAt, status }: AutoInvestPlan): boolean {
  return stateIsOver(IS_OVER, status, deactivatedAt);
}

/** What a user confirms. */
export type AutoInvestParams = {
  amount: string;
  direction: ConvertDirection;
  giveCurrency: string;
  receiveCurrency: string;
  interval: AutoInvestInterval;
  name?: string;
  upperPrice?: string;
  lowerPrice?: string;
  iterationsNum?: string;
};

export type AutoInvestCreateBody = AutoInvestParams & {
  startDate: number;
  /** Spot, unless they are named. */
  balanceSource?: AutoInvestBalance;
  balanceDestination?: AutoInvestBalance;
};

/** The limits and the count that it leaves out are cleared. */
type AutoInvestUpdateParams = AutoInvestParams & {
  name: string;
  startDate: number;
  status: AutoInvestPlanStatus;
};

export type AutoInvestFailureReason =
  'funds' | 'priceAbove' | 'priceBelow' | 'tooLarge' | 'tooSmall';

/** The amounts of a failed purchase are those that it would have had. */
export type AutoInvestPlanHistoryEntry = {
  id: string;
  createdAt: number;
  status: AutoInvestPlanHistoryStatus;
  reason: AutoInvestFailureReason | null;
  giveCurrency: string;
  giveAmount: string;
  receiveCurrency: string;
  receiveAmount: string;
  rate: string;
};

/** One purchase. Its `pnl` is in the stable coin, and `percent` is a ratio. */
export type AutoInvestPnlKline = {
  rate: string;
  timestamp: number;
  pnl?: string;
  percent?: string;
};

export type AutoInvestPnlChart = {
  /** The latest purchases, the oldest of them first. */
  klines: AutoInvestPnlKline[];
  currentRate?: string | null;
  averageRate?: string | null;
};

type OfPlan = { externalId: string };

const planPath = (externalId: string) => fillPath(`${PATH}/:externalId`, { externalId });

export function autoInvestPlansQuery(params: HttpSearchParams & { statuses?: PlansFilter }) {
  const statuses = params.statuses === PlansFilter.Ongoing ? 'active,pause' : 'inactive';
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(autoInvestPlansQuery, params),
    ...httpReadPages<AutoInvestPlan>(PATH, { limit: PAGE_SIZE, ...params, statuses }, [
      'externalId',
      'investPlans',
      'receiveCurrency',
    ]),
  });
}

/** When a plan has bought something. An edit needs to know, and some exchanges tell it there alone. */
async function purchaseTimeRead(context: HttpReadContext, externalId: string) {
  const search = { externalId, limit: 1, offset: 0 };
  const path = `${planPath(externalId)}/history`;
  const read = httpReadPage<AutoInvestPlanHistoryEntry>(context, path, search);
  return read.then(({ data }) => data[0]?.createdAt).catch(() => undefined);
}

export function autoInvestPlanDetailsQuery({ externalId }: OfPlan) {
  return queryConfigMake({
    queryKey: queryKeyMake(autoInvestPlanDetailsQuery, { externalId }),
    queryFn: async (context) => {
      const plan = await httpRead<AutoInvestPlan>(context, planPath(externalId));
      if (autoInvestPlanIsOver(plan)) {
        actionsSettle(externalId, [autoInvestPlanStatusChangeMutation]);
        return plan;
      }
      const isTimed = (plan.nextPurchaseAt ?? plan.startDate) != null;
      return isTimed ? plan : { ...plan, startDate: await purchaseTimeRead(context, externalId) };
    },
  });
}

export function autoInvestPnlChartQuery({ externalId }: OfPlan) {
  return queryConfigMake({
    queryKey: queryKeyMake(autoInvestPnlChartQuery, { externalId }),
    queryFn: async (context) => {
      const search = { limit: 10, offset: 0 };
      const path = `${planPath(externalId)}/pnl`;
      const chart = await httpRead<Partial<AutoInvestPnlChart>>(context, path, search);
      // A new plan hasn't bought anything.
      return { ...chart, klines: recordsWhole(chart.klines ?? [], ['rate', 'timestamp']) };
    },
  });
}

export function autoInvestPlanHistoryQuery(params: OfPlan) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(autoInvestPlanHistoryQuery, params),
    ...httpReadPages<AutoInvestPlanHistoryEntry>(
      `${planPath(params.externalId)}/history`,
      { ...params, limit: PAGE_SIZE },
      [],
      () => ({ giveCurrency: FORMAT_MISSING, receiveCurrency: FORMAT_MISSING }),
    ),
  });
}

export function autoInvestPnlSummaryQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(autoInvestPnlSummaryQuery),
    queryFn: (context) => httpRead<InvestSummary>(context, `${PATH}/pnl/summary`),
  });
}

export function autoInvestCreatePlanMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(autoInvestCreatePlanMutation),
    mutationFn: async (body: AutoInvestCreateBody) => {
      const url = { path: PATH };
      const request = { method: 'POST', url, body, headers: timeZoneHeaders() } as const;
      return httpExecute<AutoInvestPlan>(request);
    },
    changes: [autoInvestPlansQuery],
  });
}

export function autoInvestUpdateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(autoInvestUpdateMutation),
    mutationFn: ({ id, params }: { id: string; params: AutoInvestUpdateParams }) =>
      httpExecute({
        method: 'PATCH',
        url: { path: planPath(id) },
        body: params,
        headers: timeZoneHeaders(),
      }),
    adds: false,
    changes: [autoInvestPlansQuery, autoInvestPlanDetailsQuery],
  });
}

export function autoInvestPlanStatusChangeMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(autoInvestPlanStatusChangeMutation),
    mutationFn: async ({ externalId, status }: OfPlan & { status: AutoInvestPlanStatus }) => {
      const path = `${planPath(externalId)}/status`;
      await httpExecute({ method: 'PATCH', mayWait: false, url: { path }, body: { status } });
    },
    recordOf: ({ externalId }) => externalId,
    adds: false,
    changes: [autoInvestPlansQuery, autoInvestPlanDetailsQuery],
  });
}
