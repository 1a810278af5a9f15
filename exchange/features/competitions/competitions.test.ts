/** @jest-environment node */
import { Side } from '#/features/trade/core/Side';
import { DAY, HOUR, SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';

const API = '/v2/competitions/projects';
const slug = 'bitcoin-sprint';

test('only deals on its markets since joining count, and the prize comes once', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const me = await signIn('ann@korvex.test', { spot: { USDT: '9000' } });
  // Here the amount is what is spent in USDT, not the quantity bought.
  const buy = (market: string, amount: string) =>
    me.post('/v2/trade/spot/market', { amount, market, side: Side.Buy });
  const standing = async () => (await me.get(`${API}/${slug}`)).data.userStanding;
  await buy('BTC_USDT', '1000');
  // A trade at the very moment of joining would count, so the clock has to move on after the first
  // purchase.
  await control('clock', { advance: SECOND });
  await me.post(`${API}/${slug}/participate`);
  // Made after joining, but on a market outside this competition.
  await buy('ETH_USDT', '1000');
  expect(await standing()).toMatchObject({ place: null, volume: '0' });

  const before = me.balance('USDT', 'spot');
  // Counts towards the volume, yet stays below the minimum of 100, so there is still no place.
  await buy('BTC_USDT', '50');
  expect((await standing()).place).toBeNull();
  await buy('BTC_USDT', '1000');
  const spent = new Decimal(before).minus(me.balance('USDT', 'spot'));
  const { place, volume } = await standing();
  expect(volume).toBe(spent.toDecimalPlaces(2, Decimal.ROUND_DOWN).toFixed());
  // With this offset the page begins with the account's own row.
  expect((await me.get(`${API}/${slug}/standings?offset=${place - 1}`)).data[0].volume).toBe(
    volume,
  );

  // The earlier start lets in no older trades, since joining came later than that.
  await control('competition-dates', { slug, startsIn: -DAY, endsIn: HOUR });
  await control('clock', { advance: 11 * DAY });
  // Bought after the end, so neither place nor volume may change.
  await buy('BTC_USDT', '1000');
  expect(await standing()).toMatchObject({ place, volume });
  // A volume of about 1050 comes after 34 of the 45 rivals. That is place 35, in the band that
  // wins 30.
  expect(me.balance('USDT')).toBe('30');
  expect(
    exchange.deposits.of(me.account).filter(({ type }) => type === 'competitionPrize'),
  ).toHaveLength(1);
});

test('joining checks the time, the VIP level and the ban', async () => {
  const { control, signIn } = await testExchangeStart();
  const email = 'ann@korvex.test';
  const me = await signIn(email, {});
  await control('competition-ban', { email, slug });
  // The order matters for the last two: the upcoming competition accepts the account once and
  // refuses the second attempt. The ban covers only the first slug, so vip-cup refuses for want of
  // a membership.
  for (const [each, status] of [
    ['ether-rally', 409],
    ['litecoin-dash', 409],
    ['vip-cup', 403],
    [slug, 403],
    ['kxt-marathon', 200],
    ['kxt-marathon', 409],
  ]) {
    expect([each, (await me.post(`${API}/${each}/participate`)).status]).toEqual([each, status]);
  }
});

test('a subscriber hears of the start, and a closed position counts as its realised profit', async () => {
  const { control, exchange, signIn } = await testExchangeStart();
  const me = await signIn('ann@korvex.test', { margin: { USDT: '5000' } });
  const showdown = `${API}/solana-showdown`;
  // The book gets a single level on the side that the order needs, with 50 against an amount of
  // 10, so everything is filled at the given price.
  const trade = async (side: Side, price: string) => {
    await control('price', { ticker: 'SOL', price });
    await control('book', {
      market: 'SOL_PERP',
      book:
        side === Side.Buy
          ? { bids: [], asks: [[price, '50']] }
          : { bids: [[price, '50']], asks: [] },
    });
    await me.post('/v2/trade/futures/market', { amount: '10', market: 'SOL_PERP', side });
  };
  await me.post(`${API}/subscription`, { isSubscribed: true });
  await me.post(`${showdown}/participate`);
  // Moves the start from days ahead to the next second; the account has joined before it.
  await control('competition-dates', { slug: 'solana-showdown', startsIn: SECOND, endsIn: DAY });
  await control('clock', { advance: SECOND });
  expect(exchange.inbox.of(me.account).map(({ title }) => title)).toContain(
    'Solana Showdown has started',
  );

  await trade(Side.Buy, '150');
  // Opening a position makes volume, 10 × 150, but no realised profit.
  expect((await me.get(showdown)).data.userStanding).toMatchObject({ rpnl: '0', volume: '1500' });
  await trade(Side.Sell, '160');
  // Closing adds 10 × 160 to the volume and realises 10 × (160 − 150).
  expect((await me.get(showdown)).data.userStanding).toMatchObject({ rpnl: '100', volume: '3100' });
});
