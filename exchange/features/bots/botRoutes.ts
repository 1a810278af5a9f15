/*
 * Answers the app's requests about trading bots, in three groups of routes: plans that need no
 * account, an account's consents, list and sums, and actions on a single bot. A handler checks
 * what it was sent, asks Bots or one bot, and has botRecords turn the outcome into text for the
 * app. Changes to an existing bot pass through one helper that runs them inside the exchange's
 * trading and reads the record afterwards, so the answer shows the new state. A separate set of
 * controls forces a bot into states that are hard to reach by trading.
 */
import type { BotSummary } from '#/features/bots/core/api/botList';
import {
  BotRiskLevel,
  BotStatus,
  BotType,
  BotWithdrawMode,
} from '#/shared/api/core/enums/botEnums';
import type { Whose } from '../../controlClient';
import { secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { ExchangeError, fail, failField } from '../../engine/fail';
import { unitsDecimal } from '../../engine/market/units';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { type AnyBot, Bots } from './Bots';
import {
  botCurve,
  botRecord,
  botResult,
  dcaEditPreview,
  dcaPreview,
  gridEditPreview,
  gridPreview,
  tradeRecord,
} from './botRecords';
import type { DcaBot } from './DcaBot';
import { dcaTermsRead } from './dcaPlan';
import { gridEstimate, gridPlan, gridRangeRead, gridRequestRead } from './gridPlan';
import { dcaProposal, gridProposal, templatesMake } from './proposals';
import { choiceRead, RATIO_DECIMALS, Venue, ZERO } from './terms';

export const DEMO_MONEY = 'DUSDT';
const DEMO_TOP_UP_MOST = 1000;
/**
 * Routes for each kind of bot are registered from this table, so a new bot type needs a path here.
 */
const KIND_PATHS = { [BotType.SpotGrid]: '/bots/grid', [BotType.SpotDca]: '/bots/dca' } as const;

type OfBot = Call<'/:id'>;

/** The query's `from` and `to`, which are seconds, as milliseconds. */
function periodRead({ query }: Pick<Call, 'query'>) {
  // Takes 1 to 12 digits. Anything else counts as not given and leaves that end of the period
  // open.
  const bound = (text?: string) =>
    /^\d{1,12}$/.test(text ?? '') ? Number(text) * 1000 : undefined;
  // The added 999 ms make the last second count in full: a `to` of 100 reaches 100,999 ms. `??`
  // and not `||` lets a bound of 0 stand as a real one.
  const [from, to] = [bound(query.from) ?? 0, (bound(query.to) ?? Infinity) + 999];
  return { from, to, isWithin: (at: number) => at >= from && at <= to };
}

function summaryMake({ markets }: Exchange, bots: AnyBot[]): BotSummary {
  // Each bot's money is brought to one currency by its market rate before it is added. Rounding
  // comes once, on the total, so that small remainders don't pile up from bot to bot.
  const sum = (part: (bot: AnyBot) => Decimal) =>
    bots
      .reduce(
        (total, bot) => total.plus(part(bot).times(markets.rate(bot.venue.market.money))),
        ZERO,
      )
      .toDecimalPlaces(8);
  const invested = sum((bot) => bot.invested);
  const profit = sum((bot) => botResult(bot).profit);
  // The invested sum can be zero without bots, and also with them, when their money has a rate of
  // zero. Dividing would then give no usable number.
  const ratio = invested.isZero() ? ZERO : profit.div(invested);
  return {
    count: bots.length,
    ticker: 'USDT',
    investedAmount: invested.toFixed(),
    value: sum((bot) => botResult(bot).value).toFixed(),
    totalProfit: profit.toFixed(),
    totalProfitPercent: ratio.toDecimalPlaces(RATIO_DECIMALS).toFixed(),
  };
}

/** What anybody may ask, signed in or not: none of it moves money. */
export function botPlanRoutes({ get, post }: Routes, exchange: Exchange) {
  const venueOf = (fields: { market?: unknown }) => Venue.read(exchange, fields.market);
  // The balanced level stands in just for a missing one. An unknown level is left for choiceRead
  // to refuse.
  const levelOf = ({ riskLevel = BotRiskLevel.Balanced }: Call['query']) =>
    choiceRead(riskLevel, 'riskLevel', Object.values(BotRiskLevel));

  get('/bots/templates', () => ({ data: templatesMake(exchange) }));

  get('/bots/types', () => {
    const templates = templatesMake(exchange);
    // Takes the first template of the type, so the order of the templates decides the figure
    // shown. There must be at least one for every type.
    const best = (type: BotType) => templates.find((template) => template.type === type)!;
    return { data: Object.values(BotType).map((type) => ({ type, apr: best(type).apr })) };
  });

  get('/bots/grid/ai-strategy', ({ query }) => ({
    data: gridProposal(exchange, venueOf(query), levelOf(query)),
  }));

  get('/bots/dca/ai-strategy', ({ query }) => {
    // It is asked while the amount is being typed: what isn't one yet counts as none.
    const amount = /^\d{1,12}(\.\d{1,18})?$/.test(query.amount ?? '') ? query.amount! : 0;
    return { data: dcaProposal(exchange, venueOf(query), levelOf(query), new Decimal(amount)) };
  });

  get('/bots/grid/estimate', ({ query }) => {
    const venue = venueOf(query);
    return { data: gridEstimate(venue, gridRangeRead(venue, query)) };
  });

  post('/bots/grid/preview', ({ body }) => {
    const venue = venueOf(body);
    // Read once and used twice, so that the request is checked against the same price as the grid
    // is planned on when no start price is given.
    const price = venue.lastPrice();
    const { amount, guards, range, startPrice } = gridRequestRead(venue, body, price);
    const rungs = gridPlan(venue, range, amount, startPrice ?? price);
    return { data: gridPreview(venue, rungs, guards, startPrice) };
  });

  post('/bots/dca/preview', ({ body }) => {
    const venue = venueOf(body);
    const terms = dcaTermsRead(venue, body);
    // A start price, if there is one, is where the first buy would happen, so the whole plan is
    // laid from it and not from the market.
    const entry = venue.optionalPriceRead(body.startPrice, 'startPrice') ?? venue.lastPrice();
    return { data: dcaPreview(venue, terms, entry) };
  });
}

export function botAccountRoutes({ get, post }: Routes, exchange: Exchange) {
  const { deposits, ledger, product } = exchange;
  // Accepting the bot terms and giving the trading bot consent are kept apart in here: setting one
  // leaves the other as it was.
  const bots = product(Bots);

  get('/bots/terms', ({ account }) => ({ data: { accepted: bots.termsAccepted.has(account) } }));

  post('/bots/accept-terms', ({ account }) => {
    bots.termsAccepted.add(account);
    return { data: { accepted: true } };
  });

  get('/v2/consents/tradingBot/last', ({ account }) => ({ accepted: bots.consents.get(account) }));

  post('/v2/consents/tradingBot', ({ account, body: { accepted } }) => {
    // Must be a real boolean. The text "true" or the number 1 is refused, not converted.
    if (typeof accepted !== 'boolean') failField('accepted', 'Required');
    bots.consents.set(account, accepted);
  });

  post('/bots/demo-tokens/top-up', ({ account, body }) => {
    // The limit itself is allowed: 1000 passes and 1000.01 is refused. It holds for each request,
    // not for their sum.
    if (Number(body.amount) > DEMO_TOP_UP_MOST) {
      failField('amount', `Take at most ${DEMO_TOP_UP_MOST} at a time`);
    }
    const { amount } = body;
    deposits.credit({ account, ticker: DEMO_MONEY, amount, type: 'demo_tokens' });
  });

  get('/bots', (call) => {
    const { search = '', status, type } = call.query;
    const sought = search.trim();
    // Lets a market be searched as it is shown: "sol/usdt" becomes SOL_USDT. Part of a name is
    // enough, while an id must match whole and exactly as typed.
    const name = sought.toUpperCase().replace('/', '_');
    // Several statuses can be asked for at once, parted by commas, as in "active,pending".
    const found = bots
      .of(call.account)
      .filter((bot) => !status || status.split(',').includes(bot.status))
      .filter((bot) => !type || bot.type === type)
      .filter((bot) => bot.id === sought || bot.venue.market.name.includes(name));
    const { data, pagination } = pageMake(call, found);
    // Records are made after paging, so just the bots of this page are valued. An undefined field
    // is dropped from the JSON, which keeps the orders out of the list.
    const rows = data.map((bot) => ({ ...botRecord(bot, call.language), openOrders: undefined }));
    return { data: rows, pagination };
  });

  get('/bots/summary', ({ account }) => ({
    data: summaryMake(
      exchange,
      bots.of(account).filter(({ stopped }) => !stopped),
    ),
  }));

  // The wallet holds other products' strategies too; only what can be withdrawn is the bots' alone.
  get('/v2/balances/bots/:ticker', ({ account, params: { ticker } }) => {
    // One ticker can be the money of one bot and the stock of another, as BTC is in ETH_BTC and in
    // BTC_USDT, so each bot gives two parts, with 0 where the ticker doesn't match. Spare stock is
    // kept in units and has to be turned into a decimal first.
    const spare = bots
      .of(account)
      .flatMap(({ spare, venue: { market, moneyDecimals } }) => [
        market.money === ticker ? spare.money.toDecimalPlaces(moneyDecimals) : 0,
        market.stock === ticker ? unitsDecimal(spare.stock, market.stockPrecision) : 0,
      ]);
    const { available, frozen } = ledger.holding(account, 'bots', ticker);
    // The leading 0 in the sum gives an account without bots a result too.
    const entry = {
      inOrderAmount: frozen,
      totalAmount: available.plus(frozen),
      withdrawableAmount: Decimal.sum(0, ...spare),
    };
    return { data: { [ticker]: entry } };
  });
}

export function botRoutes({ get, post, put }: Routes, exchange: Exchange) {
  const bots = exchange.product(Bots);
  // A bot of the wrong kind is answered like one that doesn't exist, so a grid's id under the DCA
  // path gives 404.
  const botOf = ({ account, params }: OfBot, type?: BotType) => {
    const bot = bots.get(account, params.id);
    return !type || bot.type === type ? bot : fail(404, 'Bot not found');
  };
  // The cast holds because botOf has just compared the type.
  const dcaOf = (call: OfBot) => botOf(call, BotType.SpotDca) as DcaBot;
  // The record is built after the change has run. A change that throws gives no record, and its
  // error goes on to the caller.
  const changed = <Kind extends AnyBot>(
    { language }: OfBot,
    bot: Kind,
    change: (bot: Kind) => void,
  ) => {
    exchange.trading.run(() => change(bot));
    return { data: botRecord(bot, language) };
  };

  for (const type of Object.values(BotType)) {
    const path = KIND_PATHS[type];
    post(path, ({ account, body, language }) => ({
      data: botRecord(bots.create(account, type, body), language),
    }));
    get(`${path}/:id`, (call) => ({ data: botRecord(botOf(call, type), call.language) }));
    put(`${path}/:id`, (call) => changed(call, botOf(call, type), (bot) => bot.edit(call.body)));
    // Shows what an edit would do. The bot reads the request into new terms or a new grid, and
    // these go to the preview without `bot.edit` being called.
    post(`${path}/:id/preview`, (call) => {
      const bot = botOf(call, type);
      return {
        data:
          bot.type === BotType.SpotGrid
            ? gridEditPreview(bot, bot.edited(call.body))
            : dcaEditPreview(bot, bot.edited(call.body)),
      };
    });
    post(`${path}/:id/increase`, (call) =>
      changed(call, botOf(call, type), (bot) => bot.increase(call.body)),
    );
  }

  // The estimate for an increase with the same body. It reads the sum from `increased` and leaves
  // the bot's own increase uncalled.
  post('/bots/dca/:id/investment', (call) => ({
    data: { investment: dcaOf(call).increased(call.body).investment },
  }));

  post('/bots/dca/:id/manual-buy', (call) =>
    changed(call, dcaOf(call), (bot) => bot.manualBuy(call.body)),
  );

  post('/bots/:id/withdraw', (call) =>
    changed(call, botOf(call), (bot) => bot.withdraw(call.body)),
  );

  // The mode is read before `bot.stop` is entered, so an unknown one is refused with the bot still
  // running.
  post('/bots/:id/stop', (call) =>
    changed(call, botOf(call), (bot) =>
      bot.stop(choiceRead(call.body.withdrawMode, 'withdrawMode', Object.values(BotWithdrawMode))),
    ),
  );

  get('/bots/:id/pnl-chart', (call) => {
    const { from, to } = periodRead(call);
    return { data: botCurve(exchange, botOf(call), from, to) };
  });

  get('/bots/:id/events', (call) => {
    const { isWithin } = periodRead(call);
    const { language } = call;
    // The filter makes a new list, so turning it round for the answer leaves the bot's own events
    // in their order. Each text is held in all languages, and the caller's is picked here.
    const events = botOf(call).events.filter(({ at }) => isWithin(at));
    return pageMake(
      call,
      events
        .map(({ at, text, ...event }) => ({
          ...event,
          text: text[language],
          timestamp: secondsOf(at),
        }))
        .reverse(),
    );
  });

  // A trade belongs to the period in which its order last changed, not the one in which it was
  // placed. The list is a fresh one, which the history below relies on when it reverses it.
  const tradesOf = (call: OfBot) => {
    const { isWithin } = periodRead(call);
    const { desk, venue } = botOf(call);
    return { trades: desk.trades.filter(({ order }) => isWithin(order.changedAt)), venue };
  };

  get('/bots/:id/orders/history', (call) => {
    const { trades, venue } = tradesOf(call);
    const { data, pagination } = pageMake(call, trades.reverse());
    return { data: data.map((trade) => tradeRecord(venue, trade)), pagination };
  });

  get('/bots/:id/orders/history/fees', (call) => {
    const { trades, venue } = tradesOf(call);
    // Adds up the whole period and not one page, so the sum can be larger than the fees on the
    // page of history in view.
    const amount = trades.reduce((sum, { order }) => sum.plus(order.fee), ZERO);
    return { data: { amount, ticker: venue.market.money } };
  });
}

export function botControls({ product }: Exchange) {
  return {
    /** Puts a running bot, the account's newest unless one is named, into a state of its own. */
    'bot-status': (body: { id?: string; status: 'error' | 'stopping' }, { account }: Whose) => {
      // Whatever isn't stopped counts as running, including a bot that waits for its start price
      // or is in error.
      const running = product(Bots)
        .of(account)
        .filter(({ status }) => status !== BotStatus.Stopped);
      // Without an id each bot is compared with its own, so the first in the list matches.
      const bot = running.find(({ id }) => id === (body.id ?? id)) ?? fail(404, 'No running bot');
      if (body.status === 'error') {
        bot.halt(new ExchangeError(503, { message: 'The market didn’t take its order' }));
      } else {
        // The desk is cleared before the status is set by hand, while an error goes through the
        // bot's own `halt`, which is given the reason.
        bot.desk.clear();
        bot.status = body.status;
      }
      return { id: bot.id };
    },
  };
}

/**
 * Adds these controls to the shared type by declaration merging, so their names and arguments are
 * checked wherever the client is used.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof botControls> {}
}
