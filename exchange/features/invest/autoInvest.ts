/*
 * Serves auto-invest plans over HTTP and sets up sample plans for the demo account. The handlers
 * work on one shared `AutoInvestPlans` and turn its plans and purchases into answers, with amounts
 * as strings and times in seconds. Totals, averages and the profit chart start from `completedOf`,
 * while the history routes start from all purchases of a plan. The samples go through the same
 * `create` as a request does, so they have to satisfy the same checks on terms, rights and start
 * time.
 */
import type { AutoInvestRecommendedCurrency } from '#/features/autoInvest/core/api/autoInvestOffer';
import type {
  AutoInvestPlan,
  AutoInvestPlanHistoryEntry,
  AutoInvestPnlChart,
} from '#/features/autoInvest/core/api/autoInvestPlans';
import type { AutoInvestInterval } from '#/features/autoInvest/core/autoInvestEnums';
import { DAY, HOUR, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import type { Seeding } from '../../engine/seeding';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { convertibles } from '../convert/Conversions';
import {
  AutoInvestPlans,
  type AutoInvestPurchase,
  completedOf,
  type Plan,
  PRICE_DIGITS,
} from './AutoInvestPlans';
import { type Body, resultAnswer, resultSum, sum } from './RecurringPlans';
import { timeZoneOf } from './schedule';

const PATH = '/trading-automation/auto-invest';
const WEEK = 7 * DAY;
/**
 * Candidates only: those that can't be converted are dropped, and the answer is ordered by gain,
 * not as here.
 */
const RECOMMENDED = ['BTC', 'ETH', 'KXT', 'SOL', 'BNB', 'XRP', 'ADA', 'LTC', 'LINK', 'XAUT'];

function totalsOf(plan: Plan) {
  const completed = completedOf(plan);
  const invested = sum(completed.map(({ give }) => give));
  const received = sum(completed.map(({ receive }) => receive));
  // Weighted by amount: 50 spent on 1 unit and 50 on 0.5 average 100 / 1.5, about 66.67, not the
  // 75 halfway between the two prices. Null until something is received, as there is nothing to
  // divide by.
  const average = received.isZero() ? null : invested.div(received);
  return {
    invested: invested.toFixed(),
    received: received.toFixed(),
    averageRate: average?.toSignificantDigits(PRICE_DIGITS).toFixed() ?? null,
  };
}

function planAnswer(plans: AutoInvestPlans, plan: Plan): AutoInvestPlan {
  // `resultAnswer` also has an `invested`, but in USDT. The plan's own comes from `totalsOf`, in
  // the currency that the plan gives, so only the profit is taken here.
  const { pnl, pnlPerc } = resultAnswer(plans.result(plan));
  return {
    externalId: plan.id,
    name: plan.name,
    status: plan.status,
    receiveCurrency: plan.receive.ticker,
    investPlans: [
      {
        amount: plan.amount.toFixed(),
        direction: plan.direction,
        giveCurrency: plan.give.ticker,
        interval: plan.interval as AutoInvestInterval,
        iterationsNum: plan.iterations,
        lowPrice: plan.lowerPrice?.toFixed() ?? null,
        highPrice: plan.upperPrice?.toFixed() ?? null,
        balanceSource: plan.source,
      },
    ],
    purchaseCount: plan.completedCount,
    ...totalsOf(plan),
    pnl,
    pnlPerc,
    createdAt: secondsOf(plan.createdAt),
    ...plans.times(plan),
  };
}

/**
 * A purchase doesn't name its currencies, so the plan has to be passed along with it.
 */
function purchaseAnswer(plan: Plan, purchase: AutoInvestPurchase): AutoInvestPlanHistoryEntry {
  return {
    id: purchase.id,
    createdAt: secondsOf(purchase.createdAt),
    status: purchase.failure ? 'failed' : 'completed',
    reason: purchase.failure,
    giveCurrency: plan.give.ticker,
    giveAmount: purchase.give.toFixed(),
    receiveCurrency: plan.receive.ticker,
    receiveAmount: purchase.receive.toFixed(),
    rate: purchase.price.toFixed(),
  };
}

/** What the same amount every week would have made over the past year. */
function recommendedAnswer(exchange: Exchange): AutoInvestRecommendedCurrency[] {
  const { clock, prices } = exchange;
  // From one week ago back to 52 weeks ago; the present moment isn't a purchase.
  const weeks = Array.from({ length: 52 }, (_, week) => secondsOf(clock.now() - (week + 1) * WEEK));
  return convertibles(exchange)
    .filter(({ ticker }) => RECOMMENDED.includes(ticker))
    .map(({ ticker }) => {
      // One unit of money is spent each week, so the total spent equals the number of weeks. If
      // the price was 50 in half of them and 100 in the others, that buys 26 / 50 + 26 / 100 =
      // 0.78. At a price of 100 now this is worth 78 for 52 spent, a gain of 0.5, answered as
      // "50.00".
      const units = weeks.reduce((total, time) => total + 1 / prices.priceAt(ticker, time), 0);
      return { ticker, gain: (units * prices.priceNow(ticker)) / weeks.length - 1 };
    })
    .sort((a, b) => b.gain - a.gain)
    .map(({ ticker, gain }) => ({ ticker, pnlPerc: (gain * 100).toFixed(2) }));
}

export function autoInvestRoutes({ get, patch, post }: Routes, exchange: Exchange) {
  const plans = exchange.product(AutoInvestPlans);
  const planOf = ({ account, params }: Pick<Call, 'account'> & { params: { id: string } }) =>
    plans.records.get(account, params.id);

  get(`${PATH}/info`, ({ account }) => ({
    data: { termsAgreed: plans.termsAccepted.has(account) },
  }));

  post(`${PATH}/terms/accept`, ({ account }) => {
    plans.termsAccepted.add(account);
    return { data: { termsAgreed: true } };
  });

  get(`${PATH}/currencies/excluded`, () => {
    const bought = convertibles(exchange);
    // `includes` compares objects by identity, so this relies on `convertibles` handing back the
    // very objects of `exchange.currencies`; with copies, every currency would count as excluded.
    const excluded = exchange.currencies.filter((each) => !bought.includes(each));
    return { data: excluded.map(({ ticker }) => ticker) };
  });

  get(`${PATH}/currencies/recommended`, () => ({ data: recommendedAnswer(exchange) }));

  // Plans of any status count. The percentage comes from the sums: a profit of 10 on 100 and of 0
  // on 300 makes 2.5%, not the mean of 10% and 0%.
  get(`${PATH}/pnl/summary`, ({ account }) => ({
    data: resultAnswer(resultSum(plans.list(account).map((plan) => plans.result(plan)))),
  }));

  get(PATH, (call) => {
    const page = pageMake(call, plans.list(call.account, call.query.statuses));
    return { ...page, data: page.data.map((plan) => planAnswer(plans, plan)) };
  });

  post(PATH, ({ account, body, request }) => ({
    data: planAnswer(plans, plans.create(account, body, timeZoneOf(request))),
  }));

  get(`${PATH}/:id`, (call) => ({ data: planAnswer(plans, planOf(call)) }));

  patch(`${PATH}/:id`, (call) => {
    plans.update(planOf(call), call.body, timeZoneOf(call.request));
    return { data: planAnswer(plans, planOf(call)) };
  });

  // Asking for the status that the plan already has does nothing, even once it has ended. Any
  // other change of an ended plan fails.
  patch(`${PATH}/:id/status`, (call) => {
    plans.statusSet(planOf(call), call.body.status);
    return { data: planAnswer(plans, planOf(call)) };
  });

  get(`${PATH}/:id/history`, (call) => {
    const plan = planOf(call);
    // `toReversed` makes a copy; reversing in place would flip the plan's own record at every
    // request.
    const page = pageMake(call, plan.purchases.toReversed());
    return { ...page, data: page.data.map((purchase) => purchaseAnswer(plan, purchase)) };
  });

  get(`${PATH}/:id/pnl`, (call): { data: AutoInvestPnlChart } => {
    const plan = planOf(call);
    // Reversed twice: first so that pages are counted from the newest purchase, then so that the
    // chart runs forward in time. Of purchases 1 to 5 with two to a page, the first page is 5, 4
    // and is drawn as 4, 5.
    const latest = pageMake(call, completedOf(plan).reverse()).data.reverse();
    const klines = latest.map((purchase) => {
      // Each point is the result of that purchase alone, not a running total. Its `percent` is a
      // fraction: 110 for 100 paid gives 0.1, unlike `pnlPerc`, which would be 10.
      const result = plans.result(plan, [purchase]);
      return {
        rate: purchase.price.toFixed(),
        timestamp: secondsOf(purchase.createdAt),
        pnl: resultAnswer(result).pnl,
        percent: result.worth.div(result.paid).minus(1).toDecimalPlaces(8).toFixed(),
      };
    });
    const { averageRate } = totalsOf(plan);
    return { data: { klines, averageRate, currentRate: plans.price(plan).toFixed() } };
  });

  // The history of all products calls a failed purchase "cancelled", and leaves it out unless asked.
  get('/v2/history/auto-invest', (call) => {
    const isAsked = historyFilter(call);
    const rows = plans
      .list(call.account)
      .flatMap((plan) => plan.purchases.map((purchase) => ({ plan, purchase })))
      .filter(({ purchase }) => !purchase.failure || call.query.withAllStatuses === '1')
      .filter(({ plan: { give, receive }, purchase: { createdAt, id } }) =>
        isAsked({ createdAt, id, ticker: [give.ticker, receive.ticker] }),
      )
      .sort((a, b) => b.purchase.createdAt - a.purchase.createdAt);
    // The page is cut after the purchases of all plans are merged, filtered and sorted, so one
    // page can mix several plans.
    const page = pageMake(call, rows);
    // `status` has to follow the spread, or the "failed" of `purchaseAnswer` would stay.
    const data = page.data.map(({ plan, purchase }) => ({
      ...purchaseAnswer(plan, purchase),
      status: purchase.failure ? 'cancelled' : 'completed',
      planId: plan.id,
      interval: plan.interval,
    }));
    return { ...page, data };
  });
}

/** The roundest price that only the highest of these prices is above. */
function limitBelowHighest(prices: number[]): string {
  const [highest = 0, second = 0] = prices.toSorted((a, b) => b - a);
  // Rounds the second highest price up, in coarse steps first. For 68400 and 66900 the limit is
  // 67000; for 66950 and 66900, 67000 is too high and the step of 100 gives 66900. If no step
  // fits, as for 0.5 and 0.3, it is the middle, 0.4.
  const rounded = [1000, 100, 10, 1].map((step) => Math.ceil(second / step) * step);
  return (rounded.find((limit) => limit < highest) ?? (highest + second) / 2).toFixed(4);
}

export function autoInvestSeed({ clock, demo, prices, product }: Exchange, seed: Seeding) {
  const plans = product(AutoInvestPlans);
  plans.termsAccepted.add(demo.main);
  /** Starts on the full hour, so long ago. */
  const startAgo = (age: number) => Math.floor((clock.now() - age) / HOUR) * HOUR;
  // Creates the plan as of an hour before its start, because `scheduleRead` turns down a start
  // that is more than a minute past.
  const open = (start: number, body: Body) =>
    seed.ago(clock.now() - start + HOUR, () =>
      plans.create(demo.main, { ...body, giveCurrency: 'USDT', startDate: secondsOf(start) }),
    );

  // Four monthly purchases need little more than three months, so after 300 days this plan is long
  // past its last one.
  open(startAgo(300 * DAY), {
    receiveCurrency: 'SOL',
    direction: 'from',
    amount: '75',
    interval: '1mo',
    iterationsNum: '4',
  });

  // The three extra days put the present between two purchases: the 25 weekly moments below end
  // about three days ago, and the next is about four days ahead.
  const weeklyStart = startAgo(24 * WEEK + 3 * DAY);
  const weeklyPrices = Array.from({ length: 25 }, (_, week) =>
    prices.priceAt('BTC', secondsOf(weeklyStart + week * WEEK)),
  );
  open(weeklyStart, {
    name: 'Weekly Bitcoin',
    receiveCurrency: 'BTC',
    direction: 'from',
    amount: '50',
    interval: '1w',
    upperPrice: limitBelowHighest(weeklyPrices),
  });

  const paused = open(startAgo(20 * DAY), {
    receiveCurrency: 'ETH',
    direction: 'to',
    amount: '0.01',
    interval: '1d',
  });
  // The half day keeps the pause clear of the daily purchase times. Those from 20 down to 13 days
  // ago come before it, eight in all.
  seed.ago(12.5 * DAY, () => plans.statusSet(paused, 'pause'));
}
