/** @jest-environment node */
import { DAY } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';

const PATH = '/v2/activities/bot-competition';
const email = 'ann@korvex.test';

test('real deals of the chosen kind count, by their tiers, until the participant is removed', async () => {
  const { control, guest, signIn } = await testExchangeStart();
  const me = await signIn(email, { main: { USDT: '900000' } });
  const standing = async () => (await me.get(`${PATH}/info`)).data.personalBlock;
  const dca = (market: string, initialOrder: string) =>
    me.post('/bots/dca', { market, initialOrder, takeProfit: '20' });
  await me.post('/bots/accept-terms', {});
  await me.post('/bots/demo-tokens/top-up', { amount: '1000' });
  expect(await standing()).toMatchObject({ status: null, rank: null });

  await me.post(`${PATH}/join`, { botType: 'spot_dca' });
  // An account has one entry in all, so a second join is refused even for the other kind of bot.
  expect((await me.post(`${PATH}/join`, { botType: 'spot_grid' })).status).toBe(409);
  await control('price', { ticker: 'SOL', price: '100' });
  await dca('DBTC_DUSDT', '1000');
  // Neither deal may count: the one above is in play money, and this one belongs to a grid bot
  // while the entry is for DCA. The distance to the next rank is therefore still the whole minimum
  // of 1000.
  const grid = {
    market: 'SOL_USDT',
    amount: '5000',
    minPrice: '90',
    maxPrice: '150',
    ordersQuantity: 4,
  };
  expect((await me.post('/bots/grid', grid)).status).toBe(200);
  expect(await standing()).toMatchObject({
    rank: null,
    effectiveVolume: '0',
    volumeToNextRank: '1000',
  });

  await dca('BTC_USDT', '700700');
  // Compared as a ratio, because the volume is converted to USDC at a moving rate; two digits
  // allow a deviation of 0.005, or 1,750 of the 350,000.
  const { effectiveVolume, rank } = await standing();
  // 100,000 count in full, 400,000 by half, 200,000 by a quarter.
  expect(effectiveVolume / 350_000).toBeCloseTo(1, 2);
  const board = async () => (await guest.get(`${PATH}/leaderboard?botType=spot_dca&limit=50`)).data;
  // Ranks start at 1, list positions at 0.
  expect((await board())[rank - 1]).toEqual({ rank, nickname: 'ann', effectiveVolume });

  await control('bot-competition-remove', { email });
  expect(await standing()).toMatchObject({ status: 'removed', rank: null });
  // What remains are the 25 generated rivals, all above the minimum volume by this point of the
  // run.
  expect(await board()).toHaveLength(25);
});

test('nobody is ranked before the start or joins after the end; winners come later', async () => {
  const { control, me } = await testExchangeStart();
  const winner = async () => (await me.get(`${PATH}/info`)).data.gridWinner;
  // Before the start the rivals' volumes are still zero, which keeps them below the minimum too.
  await control('bot-competition-dates', { startsIn: DAY, endsIn: 2 * DAY });
  expect((await me.get(`${PATH}/leaderboard?botType=spot_grid`)).data).toEqual([]);
  // The end was a day ago and results follow five days after it, so joining is refused while the
  // winner is still null.
  await control('bot-competition-dates', { startsIn: -9 * DAY, endsIn: -DAY });
  expect((await me.post(`${PATH}/join`, { botType: 'spot_grid' })).status).toBe(422);
  expect(await winner()).toBeNull();
  await control('bot-competition-winners', {});
  expect(await winner()).toMatchObject({ rank: 1 });
});
