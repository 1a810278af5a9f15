import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { balanceBotsQuery } from './api/botBalances';
import { botDetailsQuery, botPnlChartQuery } from './api/botDetails';
import {
  botHistoryEventsQuery,
  botHistoryOrdersFeesQuery,
  botHistoryOrdersQuery,
} from './api/botHistory';
import { botListQuery, botSummaryQuery } from './api/botList';

/** Whatever shows bots. No socket tells of them, nor of the money in them. */
export const BOT_VIEWS = [
  botListQuery,
  botSummaryQuery,
  botDetailsQuery,
  botPnlChartQuery,
  botHistoryEventsQuery,
  botHistoryOrdersQuery,
  botHistoryOrdersFeesQuery,
  balanceBotsQuery,
  balanceTotalQuery,
];
