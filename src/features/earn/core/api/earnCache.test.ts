/*
 * Runs the real queries, mutations and cache updates of the earn API against a mocked HTTP layer.
 * Each test first sets the answers by path, then fetches or mutates, and looks at the result or at
 * what the cache holds afterwards. The query client is shared by all tests, so it is cleared after
 * each one. Setting answers again within a test replaces the earlier ones.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { historyEarnFixedQuery } from './earnFixedHistory';
import {
  type EarnFixedInvestment,
  earnFixedInvestmentsQuery,
  updateEarnFixedInvestmentsQuery,
  updateEarnFixedPlanQuery,
} from './earnFixedInvestments';
import {
  earnFixedPlanProfitQuery,
  earnFixedPlanQuery,
  earnFixedPlansSpecialsQuery,
  earnPlansQuery,
} from './earnFixedPlans';
import {
  EARN_FLEX_ACTIVE_ALL,
  earnFlexActiveOne,
  earnFlexInvestMutation,
  earnFlexInvestmentHistoryQuery,
  earnFlexWithdrawMutation,
  updateEarnFlexPlanQuery,
} from './earnFlexInvestments';
import { earnFlexPlanQuery, earnFlexPlansQuery } from './earnFlexPlans';
import { earnRewardCurrencyAvailableQuery } from './earnRewardCurrency';

// Jest lifts these mocks above the imports, so the modules under test already get the mocked
// versions.
jest.mock('#/shared/api/core/http/httpExecute');
// Special plans are read only for a logged-in user; without this they would come back empty and
// the tests about them would prove nothing.
jest.mock('#/shared/api/core/session/apiSession', () => ({ isLoggedIn: () => true }));

/** Answers by the last segment of the path; any other request fails. */
function exchangeAnswers(answers: Record<string, unknown>) {
  jest.mocked(httpExecute).mockImplementation(async ({ url }, options) => {
    // For `/v2/smart/fixed-plans/BTC/detail` the key is `detail`, whatever the currency. `null` is
    // a valid answer, as for a post that returns nothing; only `undefined` makes the request fail.
    const data = answers[url.path.split('/').at(-1)!];
    if (data === undefined) throw new Error(`No answer for ${url.path}`);
    return options?.isPage ? { data, pagination: { limit: 10, offset: 0 } } : data;
  });
}

/**
 * `canInvest` starts as false so that a test can see an event turn it on.
 */
const planMake = (id: string, ticker = 'BTC') => ({
  canInvest: false,
  id,
  maxInvestment: '9',
  minInvestment: '1',
  period: 60,
  rate: '0.1',
  rateBands: [],
  ticker,
});

// Without this a query could be served from what an earlier test left in the cache.
afterEach(() => queryClient.clear());

const usdt = { maxRate: '0.04', ticker: 'USDT' };
const eth = { maxRate: '0.02', ticker: 'ETH' };

test.each([
  ['records', [{ USDT: usdt }, { ETH: eth }]],
  ['one record', { USDT: usdt, ETH: eth }],
])('the currencies of flexible plans come as %s', async (_, plans) => {
  exchangeAnswers({ 'flex-plans': plans });
  expect(pagesFlat(await queryFetch(earnFlexPlansQuery()))).toEqual([usdt, eth]);
});

// Both 4 and 0.04 have to end up as the fraction 0.04, which is also the rate listed for USDT.
test.each(['4', '0.04'])(
  'a flexible plan that tells only a percent of %s has a rate',
  async (percent) => {
    exchangeAnswers({
      detail: { id: '1', percent, ticker: 'USDT' },
      'flex-plans': [{ USDT: usdt }],
    });
    const plan = await queryFetch(earnFlexPlanQuery({ ticker: 'USDT' }));
    expect(plan.maxRate).toBe('0.04');
  },
);

test.each([
  ['tickers', { limits: {}, tickers: ['BTC'] }],
  ['currencies', { currencies: [{ ticker: 'BTC' }], limits: {} }],
])('the reward currencies on offer come as %s', async (_, available) => {
  exchangeAnswers({ available });
  expect((await queryFetch(earnRewardCurrencyAvailableQuery())).tickers).toEqual(['BTC']);
});

// The quote is recognised by its `termsVersion`, first in the forecast itself and then in the
// records within it. Neither answer has `payouts`, so an empty list is expected.
test.each([
  ['beside the interest', { payoutsCount: 3, profit: '1', termsVersion: 'v2' }],
  ['in a record of their own', { profit: '1', terms: { payoutsCount: 3, termsVersion: 'v2' } }],
])('the terms of periodic payouts are found %s', async (_, forecast) => {
  exchangeAnswers({ 'calculate-profit': forecast });
  const asked = { amount: '1', id: '1', periodicPayouts: true };
  const { periodic } = await queryFetch(earnFixedPlanProfitQuery(asked));
  expect(periodic).toMatchObject({ payouts: [], payoutsCount: 3, termsVersion: 'v2' });
});

// Compared as text, "10" would come before "5". As decimals 5 and 5.0 are equal, so b stays ahead
// of d, and a follows. Offer c has another status and drops out despite its percent.
test('active offers rise by percent, and equal ones keep their order', async () => {
  const offer = (id: string, percent: string, status = 1) => ({
    id,
    percent,
    status,
    ticker: 'BTC',
  });
  exchangeAnswers({
    show_invest_plans: [offer('a', '10'), offer('b', '5'), offer('c', '99', 2), offer('d', '5.0')],
  });
  const { BTC } = await queryFetch(earnPlansQuery());
  expect(BTC?.map(({ id }) => id)).toEqual(['b', 'd', 'a']);
});

// At first `specials` has no answer, so that read fails and counts as an empty list. Then it
// succeeds, and the ETH plan is filtered out of the BTC ones.
test('a currency’s plans lose a special one that is gone, and don’t fail with them', async () => {
  const ids = async () =>
    (await queryFetch(earnFixedPlanQuery({ ticker: 'BTC' }))).map(({ id }) => id);
  const detail = [planMake('regular')];
  exchangeAnswers({ detail });
  expect(await ids()).toEqual(['regular']);
  exchangeAnswers({
    detail,
    specials: [planMake('special'), planMake('other', 'ETH')],
  });
  expect(await ids()).toEqual(['regular', 'special']);
  exchangeAnswers({ detail, specials: [] });
  // The list of specials is cached by now and would be reused. Declaring it out of date makes the
  // next read of the plans fetch it again.
  await queryInvalidate(earnFixedPlansSpecialsQuery());
  expect(await ids()).toEqual(['regular']);
});

// Only the post is answered, so any read that follows it fails.
test('a deposit stays a success when the read after it fails', async () => {
  exchangeAnswers({ invest: null });
  const deposit = { amount: '1', ticker: 'ETH', withReinvest: false };
  expect(await mutationExecute(earnFlexInvestMutation(), deposit)).toBe(true);
});

// Both lists are fetched first so that there is something to lose. The answer still says 0.3, and
// the expected `undefined` means that the entries are gone, not merely marked as old.
test('after a withdrawal no list keeps the former amount', async () => {
  exchangeAnswers({ history: [{ investedAmount: '0.3', ticker: 'ETH' }], withdraw: null });
  const all = earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_ALL);
  const one = earnFlexInvestmentHistoryQuery(earnFlexActiveOne('ETH'));
  await Promise.all([queryFetch(all), queryFetch(one)]);
  await mutationExecute(earnFlexWithdrawMutation(), { amount: '0.1', ticker: 'ETH' });
  expect([queryGet(all), queryGet(one)]).toEqual([undefined, undefined]);
});

// The investment belongs to the plan `short`, so only that one becomes open to investing again
// while `long` stays false. The second investment shares the plan and differs by id alone, which
// shows that removal goes by the investment's id.
test('the event of a close frees its plan and drops its investment, and no other', async () => {
  const investment: EarnFixedInvestment = {
    amount: '1',
    earlyClosureCheckpoints: [],
    id: '1',
    interestAmount: '0.1',
    openedAt: 1,
    payouts: [],
    period: 60,
    periodic: null,
    periodicPayouts: false,
    planId: 'short',
    rate: '0.1',
    rateBands: [],
    ticker: 'BTC',
  };
  const other = { ...investment, id: '2' };
  exchangeAnswers({
    detail: [planMake('short'), planMake('long')],
    investments: [investment, other],
  });
  const plans = earnFixedPlanQuery({ ticker: 'BTC' });
  await Promise.all([queryFetch(plans), queryFetch(earnFixedInvestmentsQuery())]);
  updateEarnFixedPlanQuery({ investment, type: 'close' });
  updateEarnFixedInvestmentsQuery({ investment, type: 'close' });
  expect(queryGet(plans)?.map(({ canInvest }) => canInvest)).toEqual([true, false]);
  expect(queryGet(earnFixedInvestmentsQuery())).toEqual([other]);
});

// Only `id` and `ticker` are required of a record. Missing lists become empty ones, and a null
// amount is kept instead of costing the user the row.
test('an investment of which little is told is still there', async () => {
  const told = {
    amount: '1',
    id: '1',
    interestAmount: '0.1',
    period: 60,
    rate: '0.1',
    ticker: 'BTC',
  };
  exchangeAnswers({ investments: [told, { ...told, amount: null }] });
  expect(await queryFetch(earnFixedInvestmentsQuery())).toEqual([
    { ...told, payouts: [], rateBands: [] },
    expect.objectContaining({ amount: null }),
  ]);
});

// The event names its plan `eth`, so the second row goes from 1 to 3 and the first stays at 1. In
// the plan, percent 4 also has to bring `maxRate` to 0.04.
test('the event of a flexible position reaches its plan and its row', async () => {
  const history = ['btc', 'eth'].map((plan) => ({ investedAmount: '1', plan, ticker: plan }));
  exchangeAnswers({ detail: { amount: '1', percent: '2' }, history });
  const plan = earnFlexPlanQuery({ ticker: 'ETH' });
  const all = earnFlexInvestmentHistoryQuery(EARN_FLEX_ACTIVE_ALL);
  await Promise.all([queryFetch(plan), queryFetch(all)]);
  updateEarnFlexPlanQuery({
    investment: { amount: '3', percent: '4', planId: 'eth', ticker: 'ETH' },
  });
  expect(queryGet(plan)).toEqual({ amount: '3', maxRate: '0.04', percent: '4' });
  expect(pagesFlat(queryGet(all)!).map((row) => row.investedAmount)).toEqual(['1', '3']);
});

// The list is answered but empty, so the rejection comes from the search and not from a failed
// request.
test('an id that the fixed history lacks is not found', async () => {
  exchangeAnswers({ investments: [] });
  await expect(queryFetch(historyEarnFixedQuery('eth-flex'))).rejects.toThrow('Not found');
});
