/** @jest-environment node */
import type { BotSpotDcaDetails, BotSpotGridDetails } from '#/features/bots/core/bot';
import { testExchangeStart } from '../../testExchange';
import { Bots } from './Bots';

const GRID = { amount: '1000', minPrice: '80', maxPrice: '120', ordersQuantity: 5 };
const DCA = {
  initialOrder: '50',
  safetyOrder: '50',
  maxSafetyOrders: 4,
  priceSteps: '4',
  takeProfit: '15',
};

/** Numbers from 0 to 1, the same ones for a seed. */
function chanceMake(seed: number) {
  let state = seed;
  return () => {
    // The product stays far below 2^53, so the arithmetic is exact. The seed mustn't be 0, which
    // would yield zeros for ever.
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

type Line = { type: string; price: string };
/** The first purchase is a trade that a preview shows for now; all else is for later. */
const waiting = (...sides: (Line[] | undefined)[]) =>
  sides.flatMap((lines = []) =>
    lines.filter(({ type }) => type !== 'initial').map(({ price, type }) => `${type} ${price}`),
  );

test.each([1, 2])('edits at random leave what their preview showed (seed %i)', async (seed) => {
  const { control, exchange, signIn } = await testExchangeStart();
  const me = await signIn('ann@korvex.test', { main: { USDT: '5000' } });
  // Every random choice draws from this one sequence, so an added or moved draw changes all the
  // rounds after it.
  const chance = chanceMake(seed);
  const between = (low: number, high: number, decimals = 0) =>
    (low + chance() * (high - low)).toFixed(decimals);
  // The argument is evaluated before the toss, so its numbers are drawn whether or not the change
  // is used.
  const maybe = (change: object) => (chance() < 0.5 ? change : {});
  let price = 100;
  const move = async () => {
    // Moves by at most 6 percent either way, within 65 to 140. Seed 1 first draws almost 0, which
    // takes 100 to about 94.
    price = Math.min(140, Math.max(65, price * (0.94 + 0.12 * chance())));
    await control('price', { ticker: 'SOL', price: price.toFixed(1) });
  };
  const start = async (kind: string, body: object) =>
    `/bots/${kind}/${(await me.post(`/bots/${kind}`, { ...body, market: 'SOL_USDT' })).data.id}`;
  const tradesOf = (path: string) =>
    exchange.product(Bots).get(me.account, path.split('/').at(-1)!).desk.trades;

  await me.post('/bots/accept-terms', {});
  const outcomes = { accepted: 0, refused: 0 };
  // The same body goes to the preview and then to the edit. Both must give the same errors, or
  // none; after a refusal there are no orders to compare.
  const edit = async (path: string, body: object, isReset = false) => {
    const { data: preview, errors } = await me.post(`${path}/preview`, body);
    // Counted just before the edit, so that the slice below holds the trades the edit itself
    // caused.
    const before = tradesOf(path).length;
    const { data: after, errors: refusal } = await me.put(path, body);
    expect(refusal).toEqual(errors);
    outcomes[refusal ? 'refused' : 'accepted'] += 1;
    if (refusal) return;
    // One kind of bot lists its orders flat and the other by side. The sides are merged and sorted
    // before comparing, so it doesn't matter which one the flat list is put under.
    const { ask, bid } = Array.isArray(after.openOrders)
      ? { ask: after.openOrders, bid: [] }
      : after.openOrders;
    // Laying a grid anew may trade once at the market's price, which the app asks about.
    const trades = tradesOf(path)
      .slice(before)
      .map(({ role }) => role)
      .filter((role) => !isReset || role !== 'rebalance');
    // The body stands on both sides so that a failure shows which edit caused it.
    expect({ body, trades, orders: waiting(ask, bid).sort() }).toEqual({
      body,
      trades: [],
      orders: waiting(preview.ask, preview.bid).sort(),
    });
  };

  await move();
  const dca = await start('dca', DCA);
  const grid = await start('grid', GRID);
  for (let round = 0; round < 25; round += 1) {
    await move();
    // Read afresh each round, so that fields which aren't changed are sent back as they are now.
    const { data: ladder }: { data: BotSpotDcaDetails } = await me.get(dca);
    const { maxSafetyOrders, orderMultiplier, priceSteps, takeProfit } = ladder.parameters;
    await edit(dca, {
      maxSafetyOrders,
      orderMultiplier,
      priceSteps,
      takeProfit,
      ...maybe({ priceSteps: between(1, 12, 1) }),
      ...maybe({ takeProfit: between(1, 30, 1) }),
      ...maybe({ maxSafetyOrders: between(1, 4) }),
    });
    const { data: levels }: { data: BotSpotGridDetails } = await me.get(grid);
    const { maxPrice, minPrice, ordersQuantity } = levels.parameters;
    // Both ends change together. Their ranges overlap from 90 to 100, so min can come out at or
    // above max.
    const range = maybe({ minPrice: between(70, 100), maxPrice: between(90, 140) });
    await edit(
      grid,
      { maxPrice, minPrice, ordersQuantity, ...range, ...maybe({ takeProfit: '150' }) },
      'minPrice' in range,
    );
  }
  // Makes sure that both outcomes really occurred among the 50 edits; otherwise a run of refusals
  // would pass without comparing any orders.
  expect(outcomes.accepted).toBeGreaterThan(12);
  expect(outcomes.refused).toBeGreaterThan(0);
});
