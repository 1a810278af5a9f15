import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { BotStatus, type BotType } from '#/shared/api/core/enums/botEnums';
import { httpRead, httpReadPages } from '#/shared/api/core/http/httpRead';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { BotListItem } from '../bot';

/** The status filters of the list. */
export const BotStatusGroup = {
  Active: `${BotStatus.Active},${BotStatus.Pending}`,
  /** Still holding funds. */
  Funded: `${BotStatus.Active},${BotStatus.Pending},stopping,error`,
  Stopped: BotStatus.Stopped,
} as const;
export type BotStatusGroup = EnumValue<typeof BotStatusGroup>;

type BotListFilters = {
  limit?: number;
  /** A part of the market's name, or a bot's id. */
  search?: string;
  status?: BotStatusGroup;
  type?: BotType;
};

/** All bots that hold funds, counted in `ticker`. Demo bots are in `count` and in no sum. */
export type BotSummary = {
  count: number;
  ticker: string;
  investedAmount: string;
  value: string;
  totalProfit: string;
  /** As a ratio. */
  totalProfitPercent: string;
};

const LIMIT = 10;

/** The newest first. */
export function botListQuery(filters: BotListFilters = {}) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(botListQuery, filters),
    ...httpReadPages<BotListItem>(
      '/bots',
      { ...filters, limit: filters.limit ?? LIMIT },
      ['id', 'market', 'type'],
      ({ market }) => {
        const { moneyTicker, stockTicker } = marketMetaGuess(market);
        return { moneyTicker, stockTicker };
      },
    ),
  });
}

export function botSummaryQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(botSummaryQuery),
    queryFn: (context) => httpRead<BotSummary>(context, '/bots/summary'),
  });
}
