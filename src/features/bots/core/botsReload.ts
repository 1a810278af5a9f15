import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { balancesReload } from '#/shared/currency/balance/balancesReload';
import { balanceBotsQuery } from './api/botBalances';
import { botDetailsQuery, botPnlChartQuery } from './api/botDetails';
import {
  botHistoryEventsQuery,
  botHistoryOrdersFeesQuery,
  botHistoryOrdersQuery,
} from './api/botHistory';
import { botListQuery, botSummaryQuery } from './api/botList';

const QUERIES = [
  botListQuery,
  botSummaryQuery,
  botDetailsQuery,
  botPnlChartQuery,
  botHistoryEventsQuery,
  botHistoryOrdersQuery,
  botHistoryOrdersFeesQuery,
  balanceBotsQuery,
];

/** For when a bot has changed, or may have. No socket tells of bots, nor of the money in them. */
export async function botsReload(): Promise<void> {
  await Promise.all([...QUERIES.map(queryInvalidateAll), balancesReload()]);
}
