/*
 * Serves the flexible plans over HTTP: the offer with its rates, an account's positions with their
 * noted history, and the calls that put money in or take it out. The offer routes read plans and
 * rates and keep the consents, while the investment routes work on what FlexEarn holds for the
 * calling account. Handlers check the form of the input, hand money moves on to FlexEarn and shape
 * its positions for the app. On the way out, amounts become plain decimal strings and moments
 * become seconds.
 */
import type {
  EarnFlexDailyPayment,
  EarnFlexHourlyAccrual,
  EarnFlexInvestment,
  EarnFlexOperation,
} from '#/features/earn/core/api/earnFlexInvestments';
import type { EarnFlexAprPoint, EarnFlexPlan } from '#/features/earn/core/api/earnFlexPlans';
import { EarnFlexInvestmentStatus } from '#/shared/api/core/enums/earnEnums';
import { DAY, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { FlexEarn, type FlexPosition } from './FlexEarn';
import { DECIMALS, FLEX_PLANS, flexRateAt } from './plans';
import { earnEnabledCheck, planIsOffered, summaryMake } from './principal';

const PLANS = '/v2/smart/flex-plans';
const POSITION = `${PLANS}/investments/:ticker`;

/**
 * A closed position keeps showing the rate of the day it closed, while an open one shows the rate
 * of now. Interest still accruing is cut to the 8 decimals that a payment has.
 */
function positionRecord(position: FlexPosition, now: number): EarnFlexInvestment {
  const { accrued, amount, closedAt, createdAt, earned, isAutoReinvest, plan } = position;
  return {
    id: position.id,
    plan: plan.id,
    ticker: plan.ticker,
    status: closedAt ? EarnFlexInvestmentStatus.Closed : EarnFlexInvestmentStatus.Active,
    investedAmount: amount.toFixed(),
    maxRate: flexRateAt(plan, closedAt ?? now).toFixed(),
    earned: earned.toFixed(),
    accrued: accrued.toDecimalPlaces(DECIMALS).toFixed(),
    openedAt: secondsOf(createdAt),
    closedAt: closedAt ? secondsOf(closedAt) : null,
    lastDeposit: secondsOf(position.lastDepositAt),
    isAutoReinvest,
  };
}

export function earnFlexOfferRoutes({ get, post }: Routes, exchange: Exchange) {
  const { clock, product } = exchange;
  const earn = product(FlexEarn);

  get(PLANS, (call) => {
    // Plans whose currency is being delisted drop out before paging, so they leave no gaps in a
    // page, and rates are worked out just for the page asked.
    const { data, pagination } = pageMake(
      call,
      FLEX_PLANS.filter((plan) => planIsOffered(exchange, plan)),
    );
    // Keying by ticker loses no plan, since FLEX_PLANS has one plan per currency.
    const rates = data.map((plan) => [
      plan.ticker,
      { ticker: plan.ticker, maxRate: flexRateAt(plan, clock.now()).toFixed() },
    ]);
    return { data: Object.fromEntries(rates), pagination };
  });

  get(`${PLANS}/:ticker/detail`, ({ params, viewer }) => {
    const plan = earn.plan(params.ticker);
    // A visitor who isn't signed in still gets the plan: without a position the amount falls back
    // to '0' and reinvesting to false.
    const position = viewer && earn.find(viewer, plan.ticker);
    // The rate is a fraction, and the percent is the same figure times 100: 0.0482 goes out as
    // '0.0482' and '4.82'.
    const rate = flexRateAt(plan, clock.now());
    const data: EarnFlexPlan = {
      id: plan.id,
      ticker: plan.ticker,
      maxRate: rate.toFixed(),
      percent: rate.times(100).toFixed(),
      amount: position?.amount.toFixed() ?? '0',
      minInvestment: plan.min,
      maxInvestment: plan.max,
      isAutoReinvest: position?.isAutoReinvest ?? false,
    };
    return { data };
  });

  get(`${PLANS}/:ticker/annual-percentage-rate-history`, ({ params, query }) => {
    const plan = earn.plan(params.ticker);
    // Text that is no number becomes NaN and fails the integer test, as 7.5 does, while 0 and 367
    // fail the range.
    const length = Number(query.days ?? 30);
    if (!Number.isInteger(length) || length < 1 || length > 366) failField('days', 'Up to a year');
    const today = Math.floor(clock.now() / DAY) * DAY;
    const data = Array.from({ length }, (_, index): EarnFlexAprPoint => {
      // The points run from the oldest day to today: for 30 days, index 0 lies 29 days back and
      // index 29 is today.
      const day = today - (length - 1 - index) * DAY;
      return { date: secondsOf(day), rate: flexRateAt(plan, day).toFixed() };
    });
    return { data };
  });

  get('/v2/consents/smartInvestFlex/last', ({ account }) => ({
    data: earn.consents.has(account) ? { accepted: true } : {},
  }));

  post('/v2/consents/smartInvestFlex', ({ account, body }) => {
    // Only the boolean true is consent; 1 or the text 'true' is refused.
    if (body.accepted !== true) failField('accepted', 'Accept the disclaimer first');
    earn.consents.add(account);
  });
}

export function earnFlexInvestmentRoutes({ get, post }: Routes, exchange: Exchange) {
  const earn = exchange.product(FlexEarn);

  get(`${PLANS}/investments/summary`, ({ account }) => {
    // Closed positions stay in the rows, because summaryMake adds up the earnings of all rows but
    // counts and sums deposits of the active ones alone.
    const rows = earn.records.of(account).map(({ amount, closedAt, earned, plan }) => ({
      ticker: plan.ticker,
      isActive: !closedAt,
      amount,
      earned,
    }));
    return { data: summaryMake(exchange, rows) };
  });

  get(`${PLANS}/investments/history`, (call) => {
    const isAsked = historyFilter(call);
    // Query values are text, so the status is compared as a string, and only after the mapping,
    // since positionRecord is what derives it.
    const { status } = call.query;
    // The app shows, and filters by, the latest deposit.
    const rows = earn.records
      .of(call.account)
      .sort((a, b) => b.lastDepositAt - a.lastDepositAt)
      .filter(({ id, lastDepositAt: createdAt, plan: { ticker } }) =>
        isAsked({ createdAt, id, ticker }),
      )
      .map((position) => positionRecord(position, exchange.clock.now()))
      .filter((row) => !status || String(row.status) === status);
    return pageMake(call, rows);
  });

  /** What a position, the currency's latest unless one is named, has noted in the asked period. */
  function notesOf<Note extends { at: number }>(
    call: Pick<Call<typeof POSITION>, 'account' | 'params' | 'query'>,
    read: (position: FlexPosition) => Note[],
  ): Note[] {
    // The id is taken out first, so the period filter sees just the rest of the query.
    const { investment, ...query } = call.query;
    const isAsked = historyFilter({ query });
    // With no id asked, a position is compared with its own id and passes, so the first one in the
    // currency is taken. An id from another currency or account finds nothing and gives an empty
    // list.
    const position = earn.records
      .of(call.account)
      .find(({ id, plan }) => plan.ticker === call.params.ticker && id === (investment ?? id));
    if (!position) return [];
    // The filter makes a new array, which matters for the reversal: reversing the list that read
    // returns would turn round the position's own notes.
    return read(position)
      .filter(({ at: createdAt }) => isAsked({ createdAt, id: position.id }))
      .reverse();
  }

  get(`${POSITION}/operations`, (call) => {
    const { data, pagination } = pageMake(
      call,
      notesOf(call, ({ operations }) => operations),
    );
    // The currency comes from the path, which notesOf has already matched with the position's
    // plan.
    const rows = data.map(
      ({ amount, at, type }): EarnFlexOperation => ({
        date: secondsOf(at),
        type,
        amount: amount.toFixed(),
        currency: call.params.ticker,
      }),
    );
    return { data: rows, pagination };
  });

  get(`${POSITION}/daily-payments`, (call) => {
    const { data, pagination } = pageMake(
      call,
      notesOf(call, ({ payments }) => payments),
    );
    const rows = data.map(
      ({ amount, at, isReinvested }): EarnFlexDailyPayment => ({
        date: secondsOf(at),
        amount: amount.toFixed(),
        currency: call.params.ticker,
        isReinvested,
      }),
    );
    return { data: rows, pagination };
  });

  get(`${POSITION}/hourly-accruals`, (call) => {
    const { data, pagination } = pageMake(
      call,
      notesOf(call, ({ accruals }) => accruals),
    );
    // The rate is the one noted with the accrual, so old rows don't change as the plan's rate
    // drifts.
    const rows = data.map(
      ({ amount, at, rate }): EarnFlexHourlyAccrual => ({
        date: secondsOf(at),
        amount: amount.toFixed(),
        currency: call.params.ticker,
        rate: rate.toFixed(),
      }),
    );
    return { data: rows, pagination };
  });

  post(`${POSITION}/invest`, ({ account, body, params }) => {
    // The withdraw and close routes go without this check, so switching earning off doesn't lock
    // deposits in.
    earnEnabledCheck(exchange);
    earn.invest(account, params.ticker, body.amount, body.withReinvest === true);
  });

  post(`${POSITION}/withdraw`, ({ account, body, params }) =>
    earn.withdraw(account, params.ticker, body.amount),
  );

  post(`${POSITION}/close`, ({ account, params }) => earn.close(account, params.ticker));

  post(`${POSITION}/auto-reinvest-setting`, ({ account, body, params }) => {
    const position = earn.running(account, params.ticker);
    // A real boolean is required, since the text 'false' would count as on.
    if (typeof body.enable !== 'boolean') return failField('enable', 'Choose on or off');
    position.isAutoReinvest = body.enable;
  });
}

/**
 * The steps run from the oldest on, as the withdrawal and the closing need the position opened
 * before them. USDC starts with 250, gives back 100 four days later and closes after two more
 * days, while ETH stays open.
 */
export function earnFlexSeed({ demo, product }: Exchange, seed: Seeding) {
  const earn = product(FlexEarn);
  seed.ago(98 * DAY, () => earn.invest(demo.main, 'USDC', '250', true));
  seed.ago(94 * DAY, () => earn.withdraw(demo.main, 'USDC', '100'));
  seed.ago(92 * DAY, () => earn.close(demo.main, 'USDC'));
  seed.ago(3 * DAY, () => earn.invest(demo.main, 'ETH', '0.5', false));
}
