/** @jest-environment node */
import type { BotDetails, BotSpotDcaDetails, BotSpotGridDetails } from '#/features/bots/core/bot';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';
import { Bots } from './Bots';

/**
 * Five levels ten apart: 80, 90, 100, 110 and 120. At the opening price of 105, three of them are
 * bids and two are asks, and the expected lists below build on that.
 */
const GRID = {
  market: 'SOL_USDT',
  amount: '1000',
  minPrice: '80',
  maxPrice: '120',
  ordersQuantity: 5,
};
/**
 * Reserves 800: the initial 100 and safety orders of 100, 200 and 400. Their depths are 4, 10 and
 * 19 %, as each step is 1.5 times the one before.
 */
const DCA = {
  market: 'SOL_USDT',
  initialOrder: '100',
  safetyOrder: '100',
  maxSafetyOrders: 3,
  amountMultiplier: '2',
  orderMultiplier: '1.5',
  priceSteps: '4',
  takeProfit: '5',
};

/** A user with 5,000 USDT who has accepted the terms, and SOL held at 105. */
async function start() {
  // Each call starts an exchange of its own, so tests share no balances, bots or prices.
  const running = await testExchangeStart();
  const { control, exchange } = running;
  const me = await running.signIn('ann@korvex.test', { main: { USDT: '5000' } });
  const price = (value: string) => control('price', { ticker: 'SOL', price: value });
  await me.post('/bots/accept-terms', {});
  await price('105');

  /** The wallet holds exactly the bots' shares, and no order has set spare profit aside. */
  const booksCheck = () => {
    const bots = exchange.product(Bots).of(me.account);
    // Frozen money is counted too, since what lies in open orders still belongs to the bots.
    const held = (ticker: string) => {
      const { available, frozen } = exchange.ledger.holding(me.account, 'bots', ticker);
      return available.plus(frozen).toFixed();
    };
    // The sums are compared for this one market, so a test that adds a bot elsewhere with USDT as
    // its money would upset the first comparison.
    const sol = bots.filter(({ venue }) => venue.market.name === 'SOL_USDT');
    expect(Decimal.sum(0, ...sol.map(({ desk }) => desk.money)).toFixed()).toBe(held('USDT'));
    expect(
      Decimal.sum(0, ...sol.map(({ desk, venue }) => venue.amountText(desk.stock))).toFixed(),
    ).toBe(held('SOL'));
    // Spare profit must be covered by money that no order holds, or a withdrawal could not be paid
    // at once.
    for (const { desk, spare } of bots) expect(desk.free().gte(spare.money)).toBe(true);
  };

  // Fails right here if the bot is refused, so a test doesn't go on with an undefined id.
  const create = async <Bot extends BotDetails>(kind: string, body: object) => {
    const answer = await me.post(`/bots/${kind}`, body);
    expect(answer).toMatchObject({ status: 200 });
    const { id } = answer.data;
    // Every read checks the books as well, so each test that looks at a bot also proves that the
    // wallet still matches.
    const read = async (): Promise<Required<Bot>> => {
      const { data } = await me.get(`/bots/${kind}/${id}`);
      booksCheck();
      return data;
    };
    // Sets the prices one after another, so their order matters: "99" then "111" fills a buy first
    // and then the sells above it.
    const through = async (...prices: string[]) => {
      for (const each of prices) await price(each);
      return read();
    };
    return { id, path: `/bots/${kind}/${id}`, read, through };
  };
  return {
    ...running,
    me,
    price,
    // Fields given here replace the defaults one by one, and the rest of the plan stays as it is.
    grid: (body: object = {}) => create<BotSpotGridDetails>('grid', { ...GRID, ...body }),
    dca: (body: object = {}) => create<BotSpotDcaDetails>('dca', { ...DCA, ...body }),
  };
}

/**
 * Prices and amounts arrive as text and are turned into numbers just for comparing.
 */
type Line = { price: string; amount: string };
const pricesOf = (lines: Line[] = []) => lines.map(({ price }) => Number(price));
const totalOf = ({ amount, price }: Line) => Number(amount) * Number(price);

describe('a grid', () => {
  test('places what its preview showed, trades a level down and up, and gives all back', async () => {
    const { me, guest, grid, exchange } = await start();
    // Asked by a guest, which also proves that a preview needs no account.
    const { data: preview } = await guest.post('/bots/grid/preview', GRID);
    // Leaves out the line of the starting purchase, which is filled at once and so isn't among the
    // bot's open orders later.
    const bids = preview.bid.filter(({ type }: { type: string }) => type === 'grid');
    // Each order is worth the same at its own price. Three bids cost 3x, and the stock for 110 and
    // 120, bought at 105, costs 0.95x and 0.88x. So 4.83x is 1000 and x is near 207, a little less
    // after fees.
    for (const line of [...bids, ...preview.ask]) expect(totalOf(line)).toBeCloseTo(206.9, 0);

    const bot = await grid();
    const { openOrders } = await bot.read();
    // The texts are compared exactly: the orders placed must be the previewed ones to the last
    // digit.
    expect(openOrders.bid).toEqual(bids);
    expect(pricesOf(openOrders.ask)).toEqual([110, 120]);
    expect(me.balance('USDT')).toBe('4000');
    // A bot's orders must not show among the account's own, and cancelling all of those must leave
    // the bot's in place. The trades that follow would fail otherwise.
    expect(exchange.trading.orders(me.account)).toEqual([]);
    exchange.trading.cancelAll(me.account);

    // The fall to 99 fills the buy at 100, which puts a sell one level up. That makes two at 110.
    expect(pricesOf((await bot.through('99')).openOrders.ask)).toEqual([110, 110, 120]);
    const after = await bot.through('111');
    // Both sells at 110 fill, and each is followed by a buy one level down at 100.
    expect(pricesOf(after.openOrders.bid)).toEqual([100, 100, 90, 80]);
    // Both orders at 110 are bought back at 100; each deal costs 0.1 %.
    const sold = new Decimal(bids[0].amount).plus(openOrders.ask![0]!.amount);
    // Each unit gains 10 between 100 and 110 and pays 0.1 % on both deals, 0.10 and 0.11, which
    // leaves 9.79.
    const profit = sold.times('9.79').toFixed();
    expect(after).toMatchObject({ completedCycles: 2, withdrawable: { money: profit } });

    const withdraw = (money: string) => me.post(`/bots/${bot.id}/withdraw`, { money });
    // Adding a digit to the text asks for slightly more than is spare, which has to be refused.
    expect((await withdraw(`${profit}1`)).status).toBe(422);
    // What was paid out still counts in the profit, so the total must not move.
    expect((await withdraw(profit)).data.totalProfit).toBe(after.totalProfit);
    expect(me.balance('USDT')).toBe(new Decimal(4000).plus(profit).toFixed());

    const { data: stopped } = await me.post(`/bots/${bot.id}/stop`, { withdrawMode: 'money' });
    expect(stopped).toMatchObject({ status: 'stopped', value: null, openOrders: { bid: [] } });
    // With all stock sold nothing is left to be valued, so the realized and the total profit meet.
    expect(stopped.realizedProfit).toBe(stopped.totalProfit);
    expect(me.balance('USDT')).toBe(new Decimal(5000).plus(stopped.totalProfit).toFixed());
    expect((await me.get('/v2/balances')).data).toMatchObject({
      SOL: { total: '0' },
      USDT: { bots: '0' },
    });
    // A second stop is refused as a conflict, so the funds can't be handed over twice.
    expect((await me.post(`/bots/${bot.id}/stop`, { withdrawMode: 'money' })).status).toBe(409);

    const { data: orders } = await me.get(`/bots/${bot.id}/orders/history`);
    // Newest first: the closing sale, the two sells at 110 and the buy at 100, and at the end the
    // purchase that started the grid.
    expect(orders.map(({ type }: { type: string }) => type)).toEqual([
      'close',
      'grid',
      'grid',
      'grid',
      'initial',
    ]);
    const { data: curve } = await me.get(`/bots/${bot.id}/pnl-chart`);
    // The curve starts at nothing gained and closes on the very figure that the record tells.
    expect([curve[0].pnl, curve.at(-1).pnl]).toEqual(['0', stopped.totalProfit]);
  });

  test('waits for its start price, warns outside its range, and stops at its guards', async () => {
    const { grid, me } = await start();
    // The start price lies below the market of 105, so the first bot waits while the second trades
    // at once.
    const waiting = await grid({ startPrice: '95', stopLoss: '70' });
    const rising = await grid({ takeProfit: '130' });
    expect(await waiting.read()).toMatchObject({ status: 'pending', warnings: [{ type: 'info' }] });
    // 125 lies above the range, which ends at 120, but below the take profit at 130: a warning and
    // no stop.
    expect(await rising.through('125')).toMatchObject({ warnings: [{ type: 'warning' }] });
    expect(await rising.through('131')).toMatchObject({ deactivatedReason: 'take_profit' });
    // The bot that starts at 94 buys the stock for all three levels above it.
    expect(pricesOf((await waiting.through('94')).openOrders.ask)).toEqual([100, 110, 120]);
    expect(await waiting.through('69')).toMatchObject({ deactivatedReason: 'stop_loss' });
    // Both guards have closed their bots, so no SOL is left over and the bots' wallet is empty.
    expect([me.balance('SOL'), me.balance('USDT', 'bots')]).toEqual(['0', '0']);
  });

  test('trades within its range, wherever the price is, and not at all beyond its stop loss', async () => {
    const { grid, me, price } = await start();
    const waiting = await grid({ startPrice: '95', stopLoss: '70' });
    // The price leaps from 105 past the start at 95 and the stop loss at 70 in one move. The bot
    // must end without a deal, hence a profit of exactly 0.
    expect(await waiting.through('65')).toMatchObject({
      deactivatedReason: 'stop_loss',
      totalProfit: '0',
    });
    await price('130');
    const above = await grid();
    // Above the range everything is a buy. The order of the 120 level can't be bought at 120 and
    // sold higher within the range, so it stands one level down, next to the one at 110.
    expect(pricesOf((await above.read()).openOrders.bid)).toEqual([110, 110, 100, 90, 80]);
    // Both buys at 110 fill, and each is to be sold at 120.
    expect(pricesOf((await above.through('109')).openOrders.ask)).toEqual([120, 120]);
    await price('65');
    await me.post(`${above.path}/increase`, { amount: '500' });
    // The mirror case. Below the range everything is a sell, and the order of the 80 level moves
    // up to 90.
    expect(pricesOf((await above.read()).openOrders.ask)).toEqual([90, 90, 100, 110, 120]);
    // The two sold at 90 come back as buys at 80.
    expect(pricesOf((await above.through('91')).openOrders.bid)).toEqual([80, 80]);
  });

  test('is laid anew by a new range or more money, and keeps its spare profit', async () => {
    const { grid, me } = await start();
    const bot = await grid();
    // The price stays at 111 from here on, which decides the sides of the new grid: 110 and 100
    // are bids, 120 and 130 are asks.
    const { withdrawable } = await bot.through('111');
    await me.put(bot.path, {
      minPrice: '100',
      maxPrice: '130',
      ordersQuantity: '4',
      reinvest: null,
    });
    const edited = await bot.read();
    expect([pricesOf(edited.openOrders.bid), pricesOf(edited.openOrders.ask)]).toEqual([
      [110, 100],
      [120, 130],
    ]);

    await me.post(`${bot.path}/increase`, { amount: '1000', reinvest: { mode: 'off' } });
    const increased = await bot.read();
    // The spare profit must pass through both the edit and the increase untouched, and not be
    // worked into the new orders.
    expect(increased).toMatchObject({ investedAmount: '2000', withdrawable });
    // The capital goes from about 1000 to 2000 on the same levels, so each order should double.
    expect(
      totalOf(increased.openOrders.bid![0]!) / totalOf(edited.openOrders.bid![0]!),
    ).toBeCloseTo(2, 1);
    // 5000 less the two investments of 1000. The edit in between took nothing.
    expect(me.balance('USDT')).toBe('3000');
  });

  // The sale at 110 earns 18.40 USDT; the buys then stand at 100, 100, 90 and 80.
  test.each([
    [{ mode: 'reinvest_profit' }, [0, 18.4, 0, 0], 0],
    [{ mode: 'increase_order_size' }, [4.6, 4.6, 4.6, 4.6], 0],
    [{ mode: 'increase_order_size', distribution: 'proportional' }, [2, 4, 5.5, 7.3], 0],
    [{ mode: 'hodl' }, [0, 0, 0, 0], 0.166],
  ])('reinvests by %j', async (reinvest, growth, stock) => {
    const { grid } = await start();
    // The second bot has the same plan but doesn't reinvest, so the difference between the two is
    // what the reinvestment added.
    const [bot, plain] = [await grid({ reinvest }), await grid()];
    // The price belongs to the market, so this moves the plain bot through the same trades.
    const { openOrders, withdrawable } = await bot.through('111');
    const plainBids = (await plain.read()).openOrders.bid!;
    const grown = openOrders.bid!.map((line, index) => totalOf(line) - totalOf(plainBids[index]!));
    // The two at 100 come in no set order.
    const atHundred = grown.splice(0, 2).sort((a, b) => a - b);
    // Within half a USDT. Spread evenly, 18.40 over four orders gives 4.6 each.
    expect([...atHundred, ...grown]).toEqual(growth.map((each) => expect.closeTo(each, 0)));
    // The profit of 18.40 buys about 0.166 SOL at 111, which is set aside as spare stock.
    expect(Number(withdrawable.stock)).toBeCloseTo(stock, 2);
    // Whatever the mode, the profit has been used and no more than a remainder is left to
    // withdraw.
    expect(Number(withdrawable.money)).toBeLessThan(0.5);
  });

  test.each([
    ['down', { minPrice: '70.00', maxPrice: '120.00', ordersQuantity: 6 }],
    ['up', { minPrice: '80.00', maxPrice: '140.00', ordersQuantity: 7 }],
    ['both', { minPrice: '70.00', maxPrice: '130.00', ordersQuantity: 7 }],
  ])('widens its range %s with its profit', async (direction, parameters) => {
    const { grid } = await start();
    const bot = await grid({ reinvest: { mode: 'expand_range', direction } });
    // Four swings from below the range to above it. Each crosses all the levels, so that enough
    // profit gathers to pay for new ones.
    const after = await bot.through(...Array.from({ length: 4 }, () => ['79', '121']).flat());
    expect(after).toMatchObject({ parameters, status: 'active' });
    const { ask = [], bid = [] } = after.openOrders;
    // A widened grid must still have one open order for each level it reports.
    expect(ask.length + bid.length).toBe(parameters.ordersQuantity);
  });
});

describe('a DCA bot', () => {
  test('averages down, moves its take-profit, and stops after its last cycle', async () => {
    const { dca, guest, me, price } = await start();
    // An entry at 100 lets the depths be read straight off the prices: 4, 10 and 19 % below are
    // 96, 90 and 81, and the stop loss of 25 % is 75.
    await price('100');
    const { data: preview } = await guest.post('/bots/dca/preview', { ...DCA, stopLoss: '25' });
    expect(preview.investmentAmount).toBe('800');
    expect(pricesOf(preview.bid)).toEqual([100, 96, 90, 81, 75]);

    const bot = await dca({ stopExecution: 2 });
    // The whole plan of 800 is taken at once, not order by order as the price falls.
    expect(me.balance('USDT')).toBe('4200');
    // The list runs from the highest price down, so the take profit is its first line.
    const [before] = (await bot.read()).openOrders;
    const fallen = await bot.through('95');
    // 100 USDT at 100 buy 1 SOL and 100 at 96 buy 1.0417, so 200 over 2.0417 gives 97.96.
    expect(Number(fallen.averagePrice)).toBeCloseTo(97.96, 1);
    expect(fallen.openOrders[0]).toMatchObject({ type: 'tp', amount: fallen.holdings.stock });
    // The average fell by 2.04, and the take profit, 5 % above it, by 1.05 times as much: 2.14.
    expect(Number(before!.price) - Number(fallen.openOrders[0]!.price)).toBeCloseTo(2.14, 1);

    // The take profit stands near 102.86, so 103 fills it. Five per cent on 200 is 10, less about
    // 0.4 in fees. The next cycle begins at once, with none of its safety orders filled.
    const second = await bot.through('103');
    expect(second).toMatchObject({ completedCycles: 1, filledSafetyOrders: 0 });
    expect(Number(second.withdrawable.money)).toBeCloseTo(9.58, 1);
    // The second cycle entered near 103, so its target is a little over 108. It is the last one
    // allowed, and the bot stops by itself.
    const done = await bot.through('109');
    expect(done).toMatchObject({
      deactivatedReason: 'cycles_completed',
      totalProfit: done.realizedProfit,
    });
    expect(me.balance('USDT')).toBe(new Decimal(5000).plus(done.totalProfit).toFixed());
  });

  test('takes an increase at its estimate, an edit within its funds, and a manual buy', async () => {
    const { dca, me } = await start();
    const bot = await dca();
    // The entry was at 105, so the first safety order stood at 100.80 and is filled by now. The
    // increase therefore meets a cycle already under way.
    await bot.through('100');
    const more = { initialOrder: '50', safetyOrder: '10', amountMultiplier: '' };
    // 50 for the initial order, and 10, 20 and 40 for the safety orders: the bot's multiplier of 2
    // applies to the added money too.
    expect((await me.post(`${bot.path}/investment`, more)).data).toEqual({ investment: '120' });
    await me.post(`${bot.path}/increase`, more);
    // The bot took 800 before and now 120, exactly the estimate.
    expect(me.balance('USDT')).toBe('4080');
    // The line after the take profit is the second safety order. Its 200 has grown by 20, and fees
    // keep it a little under 220.
    expect(totalOf((await bot.read()).openOrders[1]!)).toBeCloseTo(219.7, 0);

    const edit = { takeProfit: '10', priceSteps: '4', orderMultiplier: '1.5', reinvest: null };
    // A fourth safety order would need another doubled sum that the bot doesn't have, and an edit
    // brings no new money.
    expect((await me.put(bot.path, { ...edit, maxSafetyOrders: 4 })).errors).toHaveProperty(
      'maxSafetyOrders',
    );
    const { data: edited } = await me.put(bot.path, { ...edit, stopLoss: '40' });
    // The new take profit of 10 % is measured from the average price, so their ratio is 1.1.
    expect(edited.openOrders[0].price / edited.averagePrice).toBeCloseTo(1.1, 3);

    // The deepest safety order is 19 % below 105, near 85, so all three are filled at 80. The stop
    // loss of 40 % stands at 63 and isn't reached yet.
    const out = await bot.through('80');
    expect(out.warnings).toMatchObject([
      { action: 'manual_buy', text: expect.stringMatching(/^All safety/) },
    ]);
    // The same bot asked in another language: the text is chosen for each request and not stored
    // with the warning.
    const inUkrainian = await me.ask('GET', bot.path, undefined, { 'x-app-locale': 'ua' });
    expect(inUkrainian.data.warnings).toMatchObject([
      { text: expect.stringMatching(/^Усі страхові/) },
    ]);
    await me.post(`${bot.path}/manual-buy`, { amount: '500' });
    const bought = await bot.read();
    // 800 at the start, 120 from the increase and 500 from the manual buy.
    expect(bought.investedAmount).toBe('1420');
    // Buying at 80, well below the average, pulls the average down and the take profit with it.
    expect(Number(bought.openOrders[0]!.price)).toBeLessThan(Number(out.openOrders[0]!.price) - 3);
    expect(await bot.through('62')).toMatchObject({ deactivatedReason: 'stop_loss' });
  });

  test.each([
    [{ mode: 'reinvest_profit', direction: 'initial_order' }, [true, false, false]],
    [{ mode: 'reinvest_profit', direction: 'safety_orders' }, [false, true, false]],
    [{ mode: 'reinvest_profit' }, [true, true, false]],
    [{ mode: 'hodl' }, [false, false, true]],
  ])('reinvests by %j', async (reinvest, grown) => {
    // An entry at 105 has its take profit at 110.25, so 111 ends one cycle and the profit is put
    // to use.
    const { dca } = await start();
    const { parameters, status, withdrawable } = await (await dca({ reinvest })).through('111');
    const { initialOrder, safetyOrder } = parameters;
    // In the order of the table: the initial order has grown, the safety orders have grown, spare
    // stock was set aside.
    expect([initialOrder !== '100', safetyOrder !== '100', Number(withdrawable.stock) > 0]).toEqual(
      grown,
    );
    expect([status, Number(withdrawable.money) < 0.1]).toEqual(['active', true]);
  });
});

test('a refusal names its field and moves no money', async () => {
  const { me, signIn, grid } = await start();
  // Each change breaks a plan that is otherwise valid. For the grid, a stop loss of 85 lies inside
  // the range, and so does a take profit of 115. For the DCA bot, a stop loss of 19 % falls on the
  // deepest safety order, and steps of 30 % add up to over 100.
  const cases: [string, object, string][] = [
    ['grid', { ordersQuantity: 101 }, 'ordersQuantity'],
    ['grid', { ordersQuantity: '2.5' }, 'ordersQuantity'],
    ['grid', { minPrice: '100', maxPrice: '100.5' }, 'ordersQuantity'],
    ['grid', { maxPrice: '80' }, 'maxPrice'],
    ['grid', { amount: '20' }, 'amount'],
    ['grid', { amount: '5001' }, 'amount'],
    ['grid', { stopLoss: '85' }, 'stopLoss'],
    ['grid', { takeProfit: '115' }, 'takeProfit'],
    ['grid', { market: 'SOL_PERP' }, 'market'],
    ['dca', { safetyOrder: '4' }, 'safetyOrder'],
    ['dca', { priceSteps: '30' }, 'priceSteps'],
    ['dca', { stopLoss: '19' }, 'stopLoss'],
    ['dca', { takeProfit: '0.1' }, 'takeProfit'],
    ['dca', { reinvest: { mode: 'expand_range' } }, 'reinvestType'],
  ];
  for (const [kind, change, field] of cases) {
    const { errors } = await me.post(`/bots/${kind}`, {
      ...(kind === 'grid' ? GRID : DCA),
      ...change,
    });
    // Exactly one field may be named. The change is compared along with it so that a failure tells
    // which case it was.
    expect([change, Object.keys(errors ?? {})]).toEqual([change, [field]]);
  }
  expect([me.balance('USDT'), (await me.get('/bots')).data]).toEqual(['5000', []]);

  const stranger = await signIn('bob@korvex.test', { main: { USDT: '5000' } });
  // This user has the money but hasn't accepted the terms, which is refused before anything is
  // created.
  expect((await stranger.post('/bots/grid', GRID)).errors).toHaveProperty('terms');
  const { id } = await grid();
  // Another user's bot looks as if it didn't exist, and so does a bot asked for under the other
  // kind's path.
  expect((await stranger.post(`/bots/${id}/stop`, { withdrawMode: 'keep' })).status).toBe(404);
  expect((await me.get(`/bots/dca/${id}`)).status).toBe(404);
});

test('a stop hands over stock, or both as they are, and leaves other bots their share', async () => {
  const { me, grid, dca, control, exchange } = await start();
  // All three hold SOL in one wallet, so a stop that took too much would eat into another bot's
  // share.
  const [first, second, third] = [await grid(), await dca(), await grid()];
  const { holdings } = await first.read();
  await me.post(`/bots/${first.id}/stop`, { withdrawMode: 'keep' });
  // With "keep" the stock is handed over unsold, so the main wallet gets exactly what the bot
  // held.
  expect(Number(me.balance('SOL'))).toBe(Number(holdings.stock));

  await control('bot-status', { email: 'ann@korvex.test', id: second.id, status: 'error' });
  // A bot in error takes no new buys, yet it can still be stopped, as the next step shows.
  expect((await me.post(`${second.path}/manual-buy`, { amount: '50' })).status).toBe(409);
  await me.post(`/bots/${second.id}/stop`, { withdrawMode: 'stock' });
  // The stock it already had, plus what the rest of its 800 buys at 105. With the 0.1 % fee a SOL
  // costs 105.1.
  expect(Number(me.balance('SOL')) - Number(holdings.stock)).toBeCloseTo(800 / 105.1, 1);
  // The same two cycles as a grid that is alone, which proves that its funds survived the other
  // stops.
  expect((await third.through('99', '111')).completedCycles).toBe(2);

  // There are buyers for one SOL.
  await control('book', { market: 'SOL_USDT', book: { bids: [['105', '1']], asks: [] } });
  // After the sales at 110 the bot still holds its stock for 120, about 1.72 SOL. One SOL finds a
  // buyer, and the user is told about the rest.
  await me.post(`/bots/${third.id}/stop`, { withdrawMode: 'money' });
  expect(exchange.inbox.of(me.account)[0]?.text).toMatch(/^[\d.]+ SOL couldn’t be traded/);
});

test('every proposal can be created with its minimum, and demo money stays out of real sums', async () => {
  const { me } = await start();
  await me.post('/bots/demo-tokens/top-up', { amount: '1000' });
  // Gathers the proposed ranges to prove that they all differ.
  const ranges = new Set<string>();
  for (const market of ['DBTC_DUSDT', 'ETH_BTC', 'PEPE_USDT', 'USDC_USDT', 'BTC_EUR']) {
    for (const riskLevel of ['conservative', 'balanced', 'aggressive']) {
      const ask = async (kind: string, amount = '') =>
        (
          await me.get(
            `/bots/${kind}/ai-strategy?market=${market}&riskLevel=${riskLevel}&amount=${amount}`,
          )
        ).data;
      const grid = await ask('grid');
      // Asked twice: first to learn the smallest investment, then again with that amount, so the
      // sizes of the orders fit it.
      const dca = await ask('dca', (await ask('dca')).minInvestmentAmount);
      ranges.add(`${grid.minPrice} ${grid.maxPrice}`);
      // Bots are really created in this one case, a grid and a DCA bot, and all other proposals
      // are just previewed.
      const isDemo = market === 'DBTC_DUSDT' && riskLevel === 'balanced';
      const end = isDemo ? '' : '/preview';
      // The DCA proposal names its fields differently and gives steps and take profit as
      // fractions, while the request wants percentages, hence the factor of 100.
      const answers = [
        await me.post(`/bots/grid${end}`, { ...grid, amount: grid.minInvestmentAmount }),
        await me.post(`/bots/dca${end}`, {
          ...dca,
          initialOrder: dca.initialOrderAmount,
          safetyOrder: dca.safetyOrderAmount,
          maxSafetyOrders: dca.safetyOrders,
          priceSteps: new Decimal(dca.priceStep).times(100),
          takeProfit: new Decimal(dca.takeProfit).times(100),
        }),
      ];
      // The market is part of the comparison so that a failure names it.
      expect([market, ...answers.map(({ errors }) => errors)]).toEqual([
        market,
        undefined,
        undefined,
      ]);
    }
  }
  // Five markets at three levels of risk, and no range twice.
  expect(ranges.size).toBe(15);
  // Both demo bots are counted, but their money adds nothing to the sums.
  expect((await me.get('/bots/summary')).data).toMatchObject({
    count: 2,
    investedAmount: '0',
    value: '0',
  });
  expect(me.balance('USDT')).toBe('5000');
});

test('the seeded bots stay out of the books until they are looked at', async () => {
  const { exchange, me } = await testExchangeStart();
  // The markets whose floor has guests. This has to be read before the first request for bots,
  // because that request is what brings them in.
  const busy = () =>
    exchange.markets.list.filter((market) => exchange.markets.floor(market).guests);
  expect(busy()).toEqual([]);
  const { data: running } = await me.get('/bots?status=active,pending');
  expect(running).toMatchObject([
    { type: 'spot_grid', totalProfit: expect.stringMatching(/^\d/), warnings: [] },
    { type: 'spot_dca', totalProfit: expect.stringMatching(/^\d/) },
  ]);
  // Two running bots, each in a market of its own.
  expect(busy()).toHaveLength(2);
  const { data: curve } = await me.get(`/bots/${running[0].id}/pnl-chart`);
  // Timestamps are in seconds, so dividing by 86,400 gives days. The curve covers the 30 days of
  // the bot's life.
  expect((curve.at(-1).timestamp - curve[0].timestamp) / 86_400).toBeCloseTo(30, 1);
  expect((await me.get('/bots?status=stopped&type=spot_dca')).data).toHaveLength(1);
});

test('a grid trades through a leap of a year without its market living through it', async () => {
  const { control, exchange, grid, me } = await start();
  // `start` fixed the price at 105. Null lifts that, as a grid needs a moving price to complete
  // any cycles.
  await control('price', { ticker: 'SOL', price: null });
  const { data: proposal } = await me.get(
    '/bots/grid/ai-strategy?market=SOL_USDT&riskLevel=conservative',
  );
  const bot = await grid({ ...proposal, ordersQuantity: 12 });
  const market = exchange.markets.find('SOL_USDT')!;
  // Counts the reads of the market's minute history. A year has 525,600 minutes, so staying below
  // 20,000 proves that most of them are skipped.
  const minutesRead = jest.spyOn(exchange.markets.floor(market).history, 'tapeDeals');
  await control('clock', { advance: 365 * DAY });
  // Read before the count is checked, so that the work of bringing the bot up to date is counted
  // too.
  const after = await bot.read();
  expect(minutesRead.mock.calls.length).toBeLessThan(20_000);
  expect(after.completedCycles).toBeGreaterThan(0);
  // However far the clock leaps, the grid ends with one order for each of its 12 levels.
  expect(exchange.trading.waiting(market)).toHaveLength(12);
});

test('a bot whose market is delisted stops and hands its funds over', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const me = await signIn('ann@korvex.test', { main: { BTC: '1' } });
  await me.post('/bots/accept-terms', {});
  // A take profit of 500 % is far out of reach, so that the delisting and not a finished cycle is
  // what ends the bot.
  const body = { market: 'DOT_BTC', initialOrder: '0.01', takeProfit: '500' };
  const { id, holdings } = (await me.post('/bots/dca', body)).data;
  // Far enough for the market's delisting to have taken place.
  await control('clock', { advance: 8 * DAY });

  const { data } = await me.get(`/bots/dca/${id}`);
  expect(data).toMatchObject({ deactivatedReason: 'delisted', status: 'stopped' });
  // The coins arrive in the main wallet in the same amount as the bot held at its creation, so
  // they were neither sold nor left with the bots.
  const { available } = exchange.ledger.holding(me.account, 'main', 'DOT');
  expect(available.gt(0) && available.eq(holdings.stock)).toBe(true);
});
