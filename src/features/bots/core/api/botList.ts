import { BotStatus, type BotType } from '#/shared/api/core/enums/botEnums';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { getNextPageParam, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The status filters of the list. */
export const BotStatusGroup = {
  Active: `${BotStatus.Active},${BotStatus.Pending}`,
  /** Still holding funds. */
  Funded: `${BotStatus.Active},${BotStatus.Pending},stopping,error`,
  Stopped: BotStatus.Stopped,
} as const;
export type BotStatusGroup = EnumValue<typeof BotStatusGroup>;

export type BotListItem = {
  id: string;
  market: string;
  type: BotType;
  /** What the bot is worth now, in the money currency of its market. */
  value?: { amount: string } | null;
};

export type BotListFilters = { limit?: number; status?: BotStatusGroup };

const LIMIT = 10;

export function botListQuery(filters: BotListFilters = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(botListQuery, filters),
    queryFn: async (context) => {
      const searchParams = { ...filters, limit: filters.limit ?? LIMIT, offset: context.pageParam };
      const page = await httpExecute<Page<BotListItem> | undefined>(
        { method: 'GET', url: { path: '/bots', searchParams } },
        { scope: apiScopeFromQuery(context) },
      );
      if (!page?.data) throw new Error('Failed to fetch bot list: unexpected response');
      return page;
    },
    initialPageParam: 0,
    getNextPageParam,
    enabled: ({ isLoggedIn }) => isLoggedIn,
  });
}
