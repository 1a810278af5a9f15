// What the user has voted in launchpad projects.
import type { HttpRequest, HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { historyPageOptions, historyRecordFind } from '#/shared/api/core/query/historyPaging';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';

export const HistoryLaunchpadStatus = {
  Active: 'active',
  Banned: 'banned',
  Canceled: 'canceled',
  CanceledByUser: 'canceled_by_user',
  Closed: 'closed',
} as const;
export type HistoryLaunchpadStatus = EnumValue<typeof HistoryLaunchpadStatus>;

export type HistoryLaunchpad = {
  id: string;
  /** Of the project's coin. */
  ticker: string;
  /** Unix seconds. */
  createdAt: number;
  status: HistoryLaunchpadStatus;
  /** Both in the stable coin: what was frozen for the vote, and what of it has come back. */
  amount: string;
  returnAmount: string;
};

/** What stayed in the project. */
export function historyLaunchpadInvestedAmount({
  amount,
  returnAmount,
}: Pick<HistoryLaunchpad, 'amount'> & { returnAmount?: string | null }): string {
  return returnAmount ? new Decimal(amount).minus(returnAmount).toFixed() : amount;
}

function historyLaunchpadList(searchParams: HttpSearchParams): HttpRequest {
  return { method: 'GET', url: { path: '/v2/history/launchpad', searchParams } };
}

export function historyLaunchpadListQuery(filters: HttpSearchParams) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(historyLaunchpadListQuery, filters),
    ...historyPageOptions<HistoryLaunchpad>(historyLaunchpadList, filters),
  });
}

// Not used yet: for the details of one record.
export function historyLaunchpadQuery(value: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(historyLaunchpadQuery, value),
    queryFn: (context) => historyRecordFind<HistoryLaunchpad>(historyLaunchpadList, value, context),
  });
}
