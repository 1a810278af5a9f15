/** @jest-environment node */
import { testExchangeStart } from '../testExchange';

test('the home markets follow the newest listing, each once, and leave out what isn’t listed', async () => {
  const { control, guest } = await testExchangeStart();
  const namesOf = async (markets: string) => {
    const { data } = await guest.get(`/v2/homepage/markets?markets=${markets}`);
    return data.markets.map(({ market }: { market: string }) => market);
  };
  await control('market-list', { market: 'SOL_USDT', isListed: true });
  await control('market-list', { market: 'ETH_USDT', isListed: false });
  expect(await namesOf('LAST,ETH_USDT,NO_SUCH,BTC_USDT,SOL_USDT')).toEqual([
    'SOL_USDT',
    'BTC_USDT',
  ]);
});
