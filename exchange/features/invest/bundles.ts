/*
 * Serves the catalogue of bundles, with its charts and pictures, and the plans that buy them, and
 * sets up two sample plans for the demo account. The preset routes read `PRESETS` directly or
 * through `BundlePlans`, while the plan routes find a plan by account and id, let `BundlePlans`
 * change it and answer with its new state. Amounts held and profit are worked out from the
 * purchases for each answer. The history of one plan and that of all plans share `purchasesPage`.
 */
import type { BundlePlan, BundleTransaction } from '#/features/bundles/core/api/bundlePlans';
import type { BundlePreset } from '#/features/bundles/core/api/bundlePresets';
import type { BundleInterval } from '#/features/bundles/core/bundlesEnums';
import { BundlePlanReason } from '#/shared/api/core/enums/bundleEnums';
import { DAY, HOUR, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Language } from '../../engine/languages';
import type { Seeding } from '../../engine/seeding';
import { historyFilter } from '../../server/historyFilter';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { BundlePlans, type BundlePurchase, type Plan, QUOTE_CURRENCY } from './BundlePlans';
import { PRESETS, type Preset, presetCurve, presetPicture, RANGES } from './presets';
import { AMOUNT_DECIMALS, type Body, resultAnswer, resultSum } from './RecurringPlans';
import { timeZoneOf } from './schedule';

const PATH = '/trading-automation/bundles';

/**
 * Searches all presets, unlike `BundlePlans.presets()`. A bundle with a currency that can no
 * longer be bought is missing from the list, but its details, chart and picture still open.
 */
function presetGet(id: string): Preset {
  return PRESETS.find((preset) => preset.id === id) ?? fail(404, 'No such bundle');
}

function presetAnswer(
  exchange: Exchange,
  preset: Preset,
  { language, request }: Pick<Call, 'language' | 'request'>,
): BundlePreset {
  const { id, title, description, shares } = preset;
  return {
    id,
    title: title[language],
    description: description[language],
    image: `${siteOf(request).origin}/cdn/static/img/bundles/${id}.svg`,
    status: 'published',
    assets: Object.entries(shares).map(([ticker, share]) => ({ ticker, percentage: `${share}` })),
    performance: presetCurve(exchange, preset, RANGES.get('1y')!),
  };
}

function reasonOf(plans: BundlePlans, plan: Plan): BundlePlanReason | null {
  if (plan.status === 'active') return null;
  if (plan.status === 'inactive') return BundlePlanReason.DeactivatedByUser;
  // Both kinds of pause share one status, so the count of shortfalls tells them apart. Pausing by
  // hand after two shortfalls still counts as the user's doing; after three in a row the plan has
  // paused itself. Resuming sets the count to zero.
  return plans.isStarved(plan)
    ? BundlePlanReason.PausedByExecutionFailures
    : BundlePlanReason.PausedByUser;
}

function planAnswer({ clock, product }: Exchange, plan: Plan, language: Language): BundlePlan {
  const plans = product(BundlePlans);
  // Used for the plan's totals and for its list of assets, so the two agree. For an ended plan the
  // worth is taken at the rates kept from its end, and the running time stops there too; a pause
  // doesn't stop it. Without purchases the list is empty and the totals are zero.
  const holdings = plans.holdings(plan);
  return {
    id: plan.id,
    bundleId: plan.preset.id,
    name: plan.name,
    bundle: { title: plan.preset.title[language] },
    status: plan.status,
    reason: reasonOf(plans, plan),
    amount: plan.amount.toFixed(),
    interval: plan.interval as BundleInterval,
    quoteCurrency: QUOTE_CURRENCY,
    ...plans.times(plan),
    runningTime: secondsOf((plan.ended?.at ?? clock.now()) - plan.createdAt),
    ...resultAnswer(resultSum(holdings)),
    assets: holdings.map((holding) => ({
      ticker: holding.ticker,
      amountHeld: holding.amount.toFixed(),
      value: holding.worth.toDecimalPlaces(AMOUNT_DECIMALS).toFixed(),
      pnlPerc: resultAnswer(holding).pnlPerc,
    })),
  };
}

/**
 * A failed purchase has no assets but still shows the amount that it would have cost.
 */
function purchaseAnswer({
  id,
  planId,
  createdAt,
  amount,
  failure,
  parts,
}: BundlePurchase): BundleTransaction {
  return {
    id,
    planId,
    createdAt: secondsOf(createdAt),
    status: failure ? 'unsuccessful' : 'successful',
    reason: failure,
    amount: amount.toFixed(),
    quoteCurrency: QUOTE_CURRENCY,
    assets: parts.map((part) => ({
      currency: part.ticker,
      amount: part.amount.toFixed(),
      historicQuoteAmount: part.paid.toFixed(),
    })),
  };
}

function purchasesPage(call: Pick<Call, 'query'>, plans: Plan[]) {
  // `flatMap` and `filter` build new arrays, so the sort below can work in place without
  // reordering the plans' own purchases, which are kept oldest first.
  const purchases = plans.flatMap((plan) => plan.purchases).filter(historyFilter(call));
  const page = pageMake(
    call,
    purchases.sort((a, b) => b.createdAt - a.createdAt),
  );
  return { ...page, data: page.data.map(purchaseAnswer) };
}

export function bundlePresetsRoutes({ get }: Routes, exchange: Exchange) {
  get(`${PATH}/presets`, (call) => {
    const page = pageMake(call, exchange.product(BundlePlans).presets());
    return { ...page, data: page.data.map((preset) => presetAnswer(exchange, preset, call)) };
  });

  get(`${PATH}/presets/:id`, (call) => ({
    data: presetAnswer(exchange, presetGet(call.params.id), call),
  }));

  get(`${PATH}/presets/:id/performance`, ({ params, query }) => {
    // Read before the bundle is looked up, so a request with both wrong is told about the range.
    const span = RANGES.get(query.range) ?? failField('range', 'No such range');
    return { data: presetCurve(exchange, presetGet(params.id), span) };
  });

  get('/static/img/bundles/:file', ({ params, reply }) => {
    // `big-three.svg` becomes the id `big-three`; a name without the ending works as well. The
    // picture may be cached for a day, 86400 seconds.
    const picture = presetPicture(presetGet(params.file.replace(/\.svg$/, '')));
    return reply.type('image/svg+xml').header('cache-control', 'max-age=86400').send(picture);
  });
}

export function bundlePlansRoutes({ get, patch, post }: Routes, exchange: Exchange) {
  const plans = exchange.product(BundlePlans);
  const planOf = ({ account, params }: Pick<Call, 'account'> & { params: { id: string } }) =>
    plans.records.get(account, params.id);

  get(`${PATH}/terms`, ({ account }) => ({ data: { approved: plans.termsAccepted.has(account) } }));

  // Until this is called, `create` fails for the account. Accepting again changes nothing, as
  // accounts are kept in a set.
  post(`${PATH}/terms`, ({ account }) => {
    plans.termsAccepted.add(account);
    return { data: { approved: true } };
  });

  // Holdings of plans of any status are added up, and the percentage is taken from the sums. A
  // currency held by two plans counts once for each, at that plan's own rates.
  get(`${PATH}/perf`, ({ account }) => ({
    data: resultAnswer(resultSum(plans.list(account).flatMap((plan) => plans.holdings(plan)))),
  }));

  get(`${PATH}/history`, (call) => purchasesPage(call, plans.list(call.account)));

  get(PATH, (call) => {
    const page = pageMake(call, plans.list(call.account, call.query.statuses));
    return { ...page, data: page.data.map((plan) => planAnswer(exchange, plan, call.language)) };
  });

  post(PATH, ({ account, body, language, request }) => ({
    data: planAnswer(exchange, plans.create(account, body, timeZoneOf(request)), language),
  }));

  get(`${PATH}/:id`, (call) => ({ data: planAnswer(exchange, planOf(call), call.language) }));

  // The change has already rescheduled the plan, so the answer carries the new time of the next
  // purchase.
  patch(`${PATH}/:id`, (call) => {
    plans.update(planOf(call), call.body, timeZoneOf(call.request));
    return { data: planAnswer(exchange, planOf(call), call.language) };
  });

  // A resumed plan goes on with the first moment after now; purchases that fell into the pause
  // aren't made up for.
  patch(`${PATH}/:id/status`, (call) => {
    plans.statusSet(planOf(call), call.body.status);
    return { data: planAnswer(exchange, planOf(call), call.language) };
  });

  get(`${PATH}/:id/transactions`, (call) => purchasesPage(call, [planOf(call)]));
}

export function bundlesSeed({ clock, demo, product }: Exchange, seed: Seeding) {
  const plans = product(BundlePlans);
  plans.termsAccepted.add(demo.main);
  // The clock is read inside the callback, so the start follows the moment of creation and not the
  // present. Rounding up to the full hour, 10:20 to 11:00, keeps it from lying in the past, which
  // `create` would refuse.
  const open = (age: number, body: Body) =>
    seed.ago(age + HOUR, () => {
      const startDate = secondsOf(Math.ceil(clock.now() / HOUR) * HOUR);
      return plans.create(demo.main, { ...body, startDate });
    });

  const ended = open(260 * DAY, { bundleId: 'big-three', amount: '150', interval: '1mo' });
  // Ends the plan a hundred days after it started, which fixes its profit at the rates of that
  // moment.
  seed.ago(160 * DAY, () => plans.statusSet(ended, 'inactive'));
  // 79 days are eleven weeks and two days, so the latest purchase fell about two days ago and the
  // next is about five ahead.
  open(79 * DAY, { bundleId: 'big-three', amount: '100', interval: '1w' });
}
