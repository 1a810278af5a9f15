/*
 * Refreshes what the app holds about earning, together with the balances, since opening or closing
 * a plan moves money between them. A query of this feature that isn't in the list keeps its old
 * data after such a change.
 */
import { queryInvalidateAll } from '#/shared/api/core/query/queryInvalidate';
import { balancesReload } from '#/shared/currency/balance/balancesReload';
import { historyEarnFixedListQuery } from './api/earnFixedHistory';
import {
  earnFixedInvestmentsQuery,
  earnFixedInvestmentsSummaryQuery,
} from './api/earnFixedInvestments';
import { earnFixedPlanQuery, earnFixedPlansSpecialsQuery } from './api/earnFixedPlans';
import { earnFlexInvestmentHistoryQuery, earnFlexSummaryQuery } from './api/earnFlexInvestments';
import { earnFlexPlanQuery } from './api/earnFlexPlans';
import { earnRewardCurrencySettingsQuery } from './api/earnRewardCurrency';

const QUERIES = [
  earnFixedInvestmentsQuery,
  earnFixedInvestmentsSummaryQuery,
  earnFixedPlansSpecialsQuery,
  earnFixedPlanQuery,
  historyEarnFixedListQuery,
  earnFlexInvestmentHistoryQuery,
  earnFlexSummaryQuery,
  earnFlexPlanQuery,
  earnRewardCurrencySettingsQuery,
];

/** For when a plan may have been opened, changed or closed unseen. */
export async function earnReload(): Promise<void> {
  // All of them start at once. The first failure rejects the promise, but the others still run.
  await Promise.all([...QUERIES.map(queryInvalidateAll), balancesReload()]);
}
