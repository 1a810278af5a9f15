/*
 * Checks how the plan queries fill gaps in what the exchange answers, and how a plan is judged to
 * be over. The queries run for real through queryFetch, and httpExecute alone is replaced, so the
 * path handling and the defaults are tested too. The check for a plan's end needs no request and
 * is called directly.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import {
  type AutoInvestPlan,
  autoInvestPlanDetailsQuery,
  autoInvestPlanIsOver,
  autoInvestPnlChartQuery,
} from './autoInvestPlans';

// Jest hoists this call above the imports, so the queries already get the mocked httpExecute when
// they load.
jest.mock('#/shared/api/core/http/httpExecute');

test('the chart of a plan that hasn’t bought anything has no purchases', async () => {
  jest.mocked(httpExecute).mockResolvedValue({});
  expect(await queryFetch(autoInvestPnlChartQuery({ externalId: '1' }))).toEqual({ klines: [] });
});

// "running" isn't a known status, so the time of the end decides: without one the plan goes on,
// with one it is over.
test.each([
  ['pause', undefined, false],
  ['inactive', undefined, true],
  ['running', undefined, false],
  ['running', 1_798_000_000, true],
])('a plan in the state "%s" that was ended at %s is over: %s', (status, deactivatedAt, isOver) => {
  expect(autoInvestPlanIsOver({ deactivatedAt, status } as AutoInvestPlan)).toBe(isOver);
});

// The plan has neither nextPurchaseAt nor startDate, so the details query also reads the history.
// The expected time is that of the purchase, 1_798_000_000, not the plan's own createdAt.
test('a plan that doesn’t tell when it buys has the time of a purchase', async () => {
  jest
    .mocked(httpExecute)
    .mockImplementation(async ({ url }) =>
      url.path.endsWith('/history')
        ? { data: [{ createdAt: 1_798_000_000 }], pagination: { limit: 1, offset: 0 } }
        : { createdAt: 1_797_000_000, externalId: '2', status: 'active' },
    );
  const plan = await queryFetch(autoInvestPlanDetailsQuery({ externalId: '2' }));
  expect(plan.startDate).toBe(1_798_000_000);
});
