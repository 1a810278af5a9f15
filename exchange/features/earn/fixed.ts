/*
 * Connects fixed plans to the outside: HTTP routes for offers, investments and reward currencies,
 * the investments the demo account starts with, and controls that put a plan into a special state.
 * Handlers find a plan or investment through `FixedEarn`, leave the rules to it and to
 * `RewardCurrencies`, and shape the answer with the record makers. Routes, seed and controls reach
 * these two through the exchange and share their state, so what a control changes shows in later
 * requests.
 */
import type { EarnFixedClosePreview } from '#/features/earn/core/api/earnFixedInvestments';
import type { EarnFixedCurrencyRate, EarnPlanOffer } from '#/features/earn/core/api/earnFixedPlans';
import type {
  EarnRewardCurrencyAvailable,
  EarnRewardCurrencySetting,
} from '#/features/earn/core/api/earnRewardCurrency';
import { EarnFixedPlanStatus } from '#/shared/api/core/enums/earnEnums';
import type { Whose } from '../../controlClient';
import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import { accountsSeed } from '../../engine/seed';
import type { Seeding } from '../../engine/seeding';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { HOLDING_LEVELS } from '../kxt/levels';
import { FixedEarn } from './FixedEarn';
import {
  blendRecord,
  historyRecord,
  investmentRecord,
  planRecord,
  profitRecord,
  progressRecord,
  rateOf,
} from './fixedRecords';
import { earnEnabledCheck, planIsOffered, summaryMake } from './principal';
import { REWARD_LIMITS, RewardCurrencies } from './RewardCurrencies';

const PLANS = '/v2/smart/fixed-plans';

export function earnFixedOfferRoutes({ get, post }: Routes, exchange: Exchange) {
  const earn = exchange.product(FixedEarn);
  // Worked out anew on each call, as a plan can stop being offered while the exchange runs.
  const regular = () => earn.plans.filter((plan) => !plan.special && planIsOffered(exchange, plan));
  const plansOf = (ticker: string) => regular().filter((plan) => plan.ticker === ticker);

  // `invested` is true whenever the viewer can't invest, so it follows the rule in `canInvest` and
  // not a search for an investment.
  get('/v2/smart/show_invest_plans', ({ viewer }) => ({
    data: regular().map(
      (plan): EarnPlanOffer => ({
        id: plan.id,
        ticker: plan.ticker,
        percent: rateOf(plan).times(100).toFixed(),
        status: EarnFixedPlanStatus.Active,
        invested: !earn.canInvest(viewer, plan),
      }),
    ),
  }));

  // Needs at least one regular plan in the currency, since the maximum of an empty list fails. Its
  // one caller takes the tickers from `regular()`. The bonus rate is what the last holding level
  // would bring, or null when no plan of the currency has a bonus.
  function currencyRate(ticker: string): EarnFixedCurrencyRate {
    const plans = plansOf(ticker);
    const best = HOLDING_LEVELS.at(-1)!.cryptoLendingBenefit;
    const raised = plans.filter(({ hasBonus }) => hasBonus).map((plan) => rateOf(plan, best));
    return {
      ticker,
      maxRate: Decimal.max(...plans.map((plan) => rateOf(plan))).toFixed(),
      maxBonusRate: raised.length > 0 ? Decimal.max(...raised).toFixed() : null,
    };
  }

  // The set keeps each currency once, in the order of its first plan.
  get(PLANS, () => ({
    data: [...new Set(regular().map(({ ticker }) => ticker))].map(currencyRate),
  }));

  get(`${PLANS}/:ticker/detail`, ({ params, viewer }) => ({
    data: plansOf(params.ticker).map((plan) => planRecord(plan, earn, viewer)),
  }));

  // Special plans are left out of `regular()`. They appear here just while the account can invest
  // in them.
  get(`${PLANS}/specials`, ({ account }) => ({
    data: earn.plans
      .filter((plan) => plan.special && earn.canInvest(account, plan))
      .map((plan) => planRecord(plan, earn, account)),
  }));

  // Here `:id` is a plan, such as usdt-90, and not an investment. The terms are worked out from
  // the body and turned into a forecast, and no investment is opened.
  post(`${PLANS}/investments/:id/calculate-profit`, ({ account, body, params }) => {
    const plan = earn.plan(params.id);
    return { data: profitRecord(plan, earn.terms(account, plan, body), exchange.clock.now()) };
  });
}

export function earnFixedInvestmentRoutes({ get, post }: Routes, exchange: Exchange) {
  const earn = exchange.product(FixedEarn);

  post('/v2/smart/invest', ({ account, body }) => {
    // The seed calls `open` directly, so this check doesn't apply to it.
    earnEnabledCheck(exchange);
    const investment = earn.open(account, body);
    return { data: { id: investment.id, ...blendRecord(investment) } };
  });

  get(`${PLANS}/investments`, ({ account }) => ({
    data: earn.active(account).map((each) => investmentRecord(each, exchange.clock.now())),
  }));

  get(`${PLANS}/investments/summary`, ({ account }) => {
    // Closed investments are passed on too, marked by `isActive`, so the summary can tell past
    // earnings from running ones.
    const rows = earn.records.of(account).map(({ amount, closed, interestPaid, plan }) => ({
      ticker: plan.ticker,
      isActive: !closed,
      amount,
      earned: interestPaid,
    }));
    return { data: summaryMake(exchange, rows) };
  });

  // Works out a closing without making it. `amountReturned` is the figure to send as
  // `expectedReturnAmount` when closing: 1000 less a fee of 5 gives 995.
  get(`${PLANS}/investments/:id/close-preview`, ({ account, params }) => {
    const investment = earn.running(account, params.id);
    const { fee, reason } = earn.closeFee(investment);
    const data: EarnFixedClosePreview = {
      ...progressRecord(investment),
      amount: investment.amount.toFixed(),
      feeReason: reason,
      feeAmount: fee.toFixed(),
      amountReturned: investment.amount.minus(fee).toFixed(),
    };
    return { data };
  });

  post(`${PLANS}/investments/close`, ({ account, body }) =>
    earn.closeEarly(account, body.id, body.expectedReturnAmount),
  );

  // Filters first and pages afterwards, so a page is cut from matching rows. A missing `status`
  // lets both kinds through, and one other than closed or active matches nothing.
  function historyPage(call: Call) {
    const isAsked = historyFilter(call);
    const { status } = call.query;
    const rows = earn.records
      .of(call.account)
      .filter(({ createdAt, id, plan: { ticker } }) => isAsked({ createdAt, id, ticker }))
      .filter(({ closed }) => !status || status === (closed ? 'closed' : 'active'));
    const { data, pagination } = pageMake(call, rows);
    const rewards = exchange.product(RewardCurrencies);
    // The reward currency is the account's choice as it stands now, even for an investment closed
    // before that choice was made.
    return {
      data: data.map((each) => historyRecord(each, rewards.chosen(call.account, each.plan))),
      pagination,
    };
  }

  get(`${PLANS}/investments/history`, historyPage);
  get('/v2/history/investments', historyPage);
}

/**
 * `product` is taken off the exchange and called on its own, so it has to work without `this`. The
 * seed and the controls rely on the same.
 */
export function earnRewardCurrencyRoutes(routes: Routes, { product }: Exchange) {
  const earn = product(FixedEarn);
  const rewards = product(RewardCurrencies);

  // Lists the plans that have a setting, even an empty one. After a `clear` the plan is still here
  // with an undefined ticker, while a plan without a setting is absent.
  routes.get(`${PLANS}/reward-currency`, ({ account }) => ({
    data: [...rewards.of(account)].map(
      ([plan, { blockedBy, ticker }]): EarnRewardCurrencySetting => ({
        planId: plan.id,
        defaultCurrencyTicker: plan.ticker,
        rewardCurrencyTicker: ticker,
        editable: !blockedBy,
        blockedReason: blockedBy,
      }),
    ),
  }));

  const available: EarnRewardCurrencyAvailable = {
    tickers: rewards.tickers,
    limits: REWARD_LIMITS,
  };
  routes.get(`${PLANS}/reward-currency/available`, () => ({ data: available }));

  routes.post(`${PLANS}/reward-currency/:planId`, ({ account, body, params }) => {
    const plan = earn.plan(params.planId);
    // Just the boolean `true` passes, not 1 or a string. It is asked before anything is stored.
    if (body.disclaimerAccepted !== true) failField('disclaimerAccepted', 'Accept the terms first');
    // Without a running investment in the plan, `interest` is undefined and `choose` sets no
    // limits on its worth.
    const running = earn.active(account).find((each) => each.plan === plan);
    rewards.choose(account, plan, body.rewardCurrencyTicker, running?.interest);
  });

  routes.delete(`${PLANS}/reward-currency/:planId`, ({ account, params }) =>
    rewards.clear(account, earn.plan(params.planId)),
  );
}

export function earnFixedSeed({ demo, product }: Exchange, seed: Seeding) {
  // The accounts have to exist first, as the demo account pays for these investments.
  seed.needs(accountsSeed);
  const open = (age: number, id: string, amount: string, periodicPayouts = false) => {
    // Both versions have to match those of the plans at the start, or the opening is refused.
    const request = { id, amount, periodicPayouts, periodicTermsVersion: 1, rateBandVersion: 1 };
    seed.ago(age + 5 * HOUR, () => product(FixedEarn).open(demo.main, request));
  };
  // Past its 30 days by now, so it belongs to the history and not to the running investments.
  open(120 * DAY, 'usdt-30', '400');
  // With 71 days behind it, this one has passed day 60 and had two of its twelve payouts.
  open(71 * DAY, 'usdt-360', '600', true);
  open(64 * DAY, 'usdt-180', '900');
}

export function earnFixedControls({ product }: Exchange) {
  const earn = product(FixedEarn);
  return {
    /** Makes the forecasts of a plan out of date: its rate bands, or its periodic terms. */
    'earn-version': ({ planId, of }: { planId: string; of: 'bands' | 'terms' }) => {
      // Changes the plan itself, so it holds for every account. An opening that still names the
      // older number is then refused until it is sent with the new one.
      earn.plan(planId)[of === 'terms' ? 'termsVersion' : 'bandVersion'] += 1;
    },
    /** Locks a plan's reward currency, as a running payout does. */
    'earn-reward-lock': (body: { planId: string; isLocked: boolean }, { account }: Whose) => {
      const settings = product(RewardCurrencies).of(account);
      const plan = earn.plan(body.planId);
      const blockedBy = body.isLocked ? 'payout_in_progress' : null;
      // Written to the map directly, since `store` refuses to touch a blocked setting and so could
      // never unlock it. The spread keeps the ticker already chosen.
      settings.set(plan, { ...settings.get(plan), blockedBy });
    },
  };
}

/**
 * Takes the types of the controls from what the function returns, so a control added there needs
 * no second declaration.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof earnFixedControls> {}
}
