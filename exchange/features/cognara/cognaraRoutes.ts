/*
 * Registers the assistant's HTTP routes in four groups: settings, chat, launching and strategies.
 * Every group takes its verbs from one guard, so a handler runs only for a signed-in viewer and
 * outside maintenance. Handlers hold no state of their own: they find a record by account and id,
 * hand the work to `Strategies`, `Chats` or `Offers`, and wrap the outcome in `data`. Long lists
 * go out through one of two pagers, by offset or by a cursor on the id. An estimate and a launch
 * both start from an offer, which comes from a template or from a chat session.
 */
import type { CognaraCard } from '#/features/cognara/core/api/cognaraCards';
import type { CognaraRisk } from '#/features/cognara/core/api/cognaraEnums';
import type { CognaraConfig, CognaraSettings } from '#/features/cognara/core/api/cognaraSettings';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { amountRead } from '../../engine/ledger';
import { feesOf } from '../../engine/trading/fees';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { Chats, chatView } from './Chats';
import { LEVERAGES, MIN_CAPITAL, Offers, RISK_MAX_LEVERAGE } from './Offers';
import { backtest, planName } from './rules';
import { SLOTS, Strategies } from './Strategies';
import { portfolioView, strategyView, waitingView } from './strategyViews';

type CallWithId = { account: Account; params: { id: string } };

/** Milliseconds that the assistant takes to answer. */
const THINKING_TIME = 700;

/**
 * The keys are typed `unknown` so that a raw query value can be looked up as it is; a value that
 * isn't here gives no figure and leaves the rows in their order.
 */
const SORT_FIGURES = new Map<unknown, (card: CognaraCard) => string | null | undefined>([
  ['estimated_roi', (card) => card.estimatedRoiPct],
  ['min_capital', (card) => card.minCapital],
  ['recommended_capital', (card) => card.recommendedCapital],
  ['win_rate', (card) => card.winRatePct],
]);

/** The API's routes: below its root, for a signed-in user, and closed during maintenance. */
function assistantRoutes(
  routes: Routes,
  { product }: Exchange,
): Pick<Routes, 'get' | 'post' | 'put'> {
  // The checks sit inside the registered handler, so they run on each call and a maintenance
  // switch takes effect without registering anything again. A visitor who isn't signed in gets 401
  // even during maintenance.
  const guarded =
    (add: Routes['get']): Routes['get'] =>
    (path, handler) =>
      add(`/ai-trading/v1${path}`, (call) => {
        if (!call.viewer) fail(401, 'Unauthenticated.');
        if (product(Strategies).isUnderMaintenance)
          fail(503, 'Cognara is under maintenance', { code: 'maintenance' });
        // The cast only quiets the type checker, as the wrapper can't name the call type that a
        // given path yields. It changes nothing at run time.
        return handler(call as never);
      });
  return { get: guarded(routes.get), post: guarded(routes.post), put: guarded(routes.put) };
}

/**
 * With offset 20 and limit 10, a total of 31 has more (30 < 31) and a total of 30 has not.
 */
function offsetPage<Row>(call: Pick<Call, 'query'>, rows: Row[]) {
  const { data, pagination } = pageMake(call, rows);
  const { limit, offset, total } = pagination;
  return { data, pagination: { hasMore: offset + limit < total, limit, offset } };
}

/**
 * Newest first. Ids are strings but compare as numbers, or '9' would rank above '10'.
 */
function cursorPage<Row extends { id: string }>(
  { query }: Pick<Call, 'query'>,
  cursor: string,
  rows: Row[],
) {
  // The cursor itself is excluded, so a client passes the last id it holds without getting that
  // row twice. Without a cursor the bound is infinity and every numeric id passes.
  const older = rows.filter(
    ({ id }) => Number(id) < Number(query[cursor] ?? Number.POSITIVE_INFINITY),
  );
  // Only the limit goes on to the pager, because the filter has already done the skipping. The
  // sort works on the array that `filter` made, so a chat's own messages keep their order.
  const { data, pagination } = offsetPage(
    { query: { limit: query.limit } },
    older.sort((a, b) => Number(b.id) - Number(a.id)),
  );
  return { data, pagination: { hasMore: pagination.hasMore } };
}

/**
 * Both bounds are inclusive, and an absent or empty one leaves its side open.
 */
function isWithin(moment: number | null | undefined, from?: string, to?: string): boolean {
  // A row without a moment can't satisfy a bound, so it stays only when none is given. The loose
  // comparison covers null and undefined but lets a moment of 0 through.
  if (moment == null) return !from && !to;
  return (!from || moment >= Number(from)) && (!to || moment <= Number(to));
}

export function cognaraSettingsRoutes(routes: Routes, exchange: Exchange) {
  const { get, post, put } = assistantRoutes(routes, exchange);
  const strategies = exchange.product(Strategies);
  // Built anew on every call, so the free capital and slots reflect the strategies live now. The
  // fee is a share turned into a percentage: 0.0005 becomes '0.05'. The taker fee of `BTC_PERP`
  // stands for all markets here, and that market has to exist.
  const settingsOf = (account: Account): { data: CognaraSettings } => ({
    data: {
      fees: {
        tradingPct: new Decimal(feesOf(exchange.markets.find('BTC_PERP')!).takerFee)
          .times(100)
          .toFixed(),
      },
      maxAllocatedCapital: strategies.freeCapital(account).toFixed(),
      riskStrategy: strategies.profile(account).risk,
      slots: { available: SLOTS - strategies.live(account).length, max: SLOTS },
    },
  });

  // `effectiveMaxLeverage` is the limit for this account's risk level, while `riskMaxLeverage`
  // carries the whole table, so a client can show the other levels too.
  get('/config', ({ account }): { data: CognaraConfig } => {
    const { acceptedTerms, risk } = strategies.profile(account);
    return {
      data: {
        allowedLeverages: LEVERAGES,
        effectiveMaxLeverage: RISK_MAX_LEVERAGE[risk],
        features: { reinvest: true },
        minAllocatedCapital: MIN_CAPITAL,
        riskMaxLeverage: RISK_MAX_LEVERAGE,
        userTerms: { acceptedVersion: acceptedTerms, currentVersion: strategies.termsVersion },
      },
    };
  });
  get('/settings', ({ account }) => settingsOf(account));
  put('/settings', ({ account, body: { riskStrategy } }) => {
    // The body is matched against the known levels, so nothing else reaches the profile, where it
    // serves as a key into `RISK_MAX_LEVERAGE`.
    const risk =
      Object.keys(RISK_MAX_LEVERAGE).find((each) => each === riskStrategy) ??
      failField('riskStrategy', 'Choose a risk level');
    strategies.profile(account).risk = risk as CognaraRisk;
    return settingsOf(account);
  });
  post('/user-terms', ({ account }) => {
    // Acceptance records the version in force now, whatever the body says. Raising `termsVersion`
    // later leaves this number behind it.
    strategies.profile(account).acceptedTerms = strategies.termsVersion;
  });
}

export function cognaraChatRoutes(routes: Routes, exchange: Exchange) {
  const { get, post, put } = assistantRoutes(routes, exchange);
  const chats = exchange.product(Chats);
  const chatOf = ({ account, params }: CallWithId) => chats.records.get(account, params.id);

  get('/sessions', (call) =>
    cursorPage(call, 'lastId', chats.records.of(call.account).map(chatView)),
  );
  post('/sessions', ({ account }) => ({ data: chatView(chats.create(account)) }));
  // The pattern `/sessions/:id` fits this path too, so keep this route ahead of it.
  get('/sessions/current', ({ account }) => ({ data: chatView(chats.current(account)) }));
  get('/sessions/:id', (call) => ({ data: chatView(chatOf(call)) }));
  get('/sessions/:id/messages', (call) => cursorPage(call, 'beforeId', chatOf(call).messages));
  post('/sessions/:id/messages', async (call) => {
    const chat = chatOf(call);
    // The question goes in before the wait and the answer is made after it, so other requests for
    // the same chat can run in between.
    const question = chats.ask(chat, call.body.content);
    await new Promise<void>((resolve) => exchange.scheduler.after(THINKING_TIME, resolve));
    const answer = chats.answer(chat, question, siteOf(call.request).origin);
    return { data: { messages: [question, answer] } };
  });
  put('/sessions/:id/messages/:messageId/rating', (call) => ({
    data: chats.rate(chatOf(call), call.params.messageId, call.body),
  }));
  post('/strategies/:id/chat', ({ account, params }) => ({
    data: chatView(chats.about(exchange.product(Strategies).get(account, params.id))),
  }));
}

export function cognaraLaunchRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = assistantRoutes(routes, exchange);
  const { clock, prices, product } = exchange;
  const chats = product(Chats);
  const strategies = product(Strategies);
  // The client names both the template and the card it saw. If the template's card has another id,
  // the request ends in 404 and doesn't go on with a different plan.
  const templateOffer = (templateId: unknown, cardId: unknown) => {
    const offer = product(Offers).template(templateId);
    return offer.card.id === cardId ? offer : fail(404, 'Not found', { code: 'not_found' });
  };

  get('/templates', (call) => {
    const rows = product(Offers).templates();
    const figure = SORT_FIGURES.get(call.query.sortBy);
    // Anything but 'asc' sorts downwards.
    const way = call.query.sortOrder === 'asc' ? 1 : -1;
    // Figures are decimal strings, and as plain text '90' would rank above '100'. A missing one
    // counts as 0.
    if (figure)
      rows.sort((a, b) => way * new Decimal(figure(a.card) ?? 0).cmp(figure(b.card) ?? 0));
    return offsetPage(call, rows);
  });
  get('/templates/:id', ({ params: { id } }) => ({
    data: { card: product(Offers).template(id).card, templateId: id },
  }));
  get('/strategies/:id/estimate', ({ account, params, query }) => {
    // A template id takes precedence; without one the card must come from the given chat session
    // of this account.
    const { plan } = query.templateId
      ? templateOffer(query.templateId, params.id)
      : chats.offer(chats.records.get(account, query.sessionId), params.id);
    // Query values are text, so the comparison is on text as well: '2.0' doesn't match 2.
    const leverage =
      LEVERAGES.find((each) => String(each) === query.leverage) ??
      failField('leverage', 'Choose a leverage');
    const capital = amountRead(query.allocatedCapital, 'allocatedCapital');
    return { data: backtest(plan, leverage, capital, clock.now(), prices) };
  });
  post('/strategies/activate', ({ account, body }) => {
    // Same choice of source as in the estimate. The body goes along whole, since it also carries
    // the capital and leverage.
    const strategy = body.templateId
      ? strategies.activate(account, templateOffer(body.templateId, body.strategyId), body)
      : chats.launch(chats.records.get(account, body.sessionId), body);
    return { data: strategyView(strategy, strategies) };
  });
}

export function cognaraStrategyRoutes(routes: Routes, exchange: Exchange) {
  const { get, post, put } = assistantRoutes(routes, exchange);
  const strategies = exchange.product(Strategies);
  const strategyOf = ({ account, params }: CallWithId) => strategies.get(account, params.id);
  // `filter` makes a new array, so reversing it leaves the strategy's own orders and signals
  // untouched.
  const periodPage = <Row extends { createdAt?: number }>(call: Pick<Call, 'query'>, rows: Row[]) =>
    offsetPage(
      call,
      rows.filter(({ createdAt }) => isWithin(createdAt, call.query.from, call.query.to)).reverse(),
    );

  get('/portfolio', ({ account }) => ({ data: portfolioView(strategies.live(account)) }));
  get('/strategies', (call) => {
    const { from, market, search = '', status, stoppedFrom, stoppedTo, to } = call.query;
    const sought = search.trim().toLowerCase();
    // 'active' keeps live strategies and any other status the rest. An id must match in full, a
    // name only in part: ' Eth ' becomes 'eth' and finds 'ETH Trend', and an empty search finds
    // every name. A strategy without `stoppedAt` drops out once either stop bound is given.
    const rows = strategies
      .of(call.account)
      .filter(
        ({ createdAt, id, isLive, stoppedAt, terms: { plan } }) =>
          (!status || isLive === (status === 'active')) &&
          (!market || plan.market.name === market) &&
          (id === sought || planName(plan).toLowerCase().includes(sought)) &&
          isWithin(createdAt, from, to) &&
          isWithin(stoppedAt, stoppedFrom, stoppedTo),
      );
    return offsetPage(
      call,
      rows.map((strategy) => strategyView(strategy, strategies)),
    );
  });
  get('/strategies/:id', (call) => ({ data: strategyView(strategyOf(call), strategies) }));
  get('/strategies/:id/waiting-status', (call) => ({
    data: waitingView(strategyOf(call), call.language),
  }));
  get('/strategies/:id/fee', (call) => ({ data: { paidAmount: strategyOf(call).feesPaid } }));
  get('/strategies/:id/orders/active', (call) => offsetPage(call, strategyOf(call).activeOrders()));
  get('/strategies/:id/orders/history', (call) => periodPage(call, strategyOf(call).orders));
  get('/strategies/:id/signals', (call) => periodPage(call, strategyOf(call).signals));

  post('/strategies/:id/stop', (call) => strategies.stop(strategyOf(call), 'manual'));
  put('/strategies/:id/reinvest', (call) =>
    strategies.reinvestSet(strategyOf(call), call.body.enabled),
  );
  // Each word is both the path's last segment and the name of the method on `Strategies`, so
  // renaming one means renaming the other.
  for (const way of ['claim', 'increase', 'withdraw'] as const) {
    post(`/strategies/:id/${way}`, (call) => ({
      data: strategies[way](strategyOf(call), call.body.amount),
    }));
  }
}
