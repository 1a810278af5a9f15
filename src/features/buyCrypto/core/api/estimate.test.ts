/*
 * Checks the estimates with just `httpExecute` mocked, so the query, the queries it depends on and
 * the arithmetic all run as they are. One mock answers by path, and the cases compare both amounts
 * as strings, which makes the rounding visible.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { type BuyCryptoEstimateParams, buyCryptoEstimateQuery } from './estimate';

jest.mock('#/shared/api/core/http/httpExecute');

beforeEach(() => {
  // The conversion is done by adding text: 3 ether become `30` USDT to give, and `2.49196341` USDT
  // become `2.49196341e-1` ether.
  jest.mocked(httpExecute).mockImplementation(async ({ url: { path, searchParams }, body }) => {
    if (path.includes('/p2p/')) return [{ from: 'UAH', to: 'USDT', rate: '40.129' }];
    const { amount, direction } = { ...searchParams, ...body } as Record<string, string>;
    if (path.includes('/crypto-buy/')) return { amount, proceeds: '123.456', rate: '7' };
    // An ether costs 10 USDT.
    return direction === 'to' ? { give: `${amount}0` } : { receive: `${amount}e-1` };
  });
});
afterEach(() => queryClient.clear());

const estimate = (params: Partial<BuyCryptoEstimateParams>) =>
  queryFetch(
    buyCryptoEstimateQuery({
      amount: '3',
      cryptoTicker: 'USDT',
      fiatTicker: 'UAH',
      isReceive: false,
      method: 'P2P_EXPRESS',
      ...params,
    }),
    { retry: false },
  );

// At 40.129, 3 USDT cost 120.387, rounded up to 120.39, and 3 ether cost 30 × 40.129 = 1203.87.
// The server's 123.456 is cut to 123.45 instead.
it.each<[Partial<BuyCryptoEstimateParams>, string, string]>([
  [{ amount: '0.00' }, '0', '0'],
  [{ amount: '100' }, '2.49196341', '100'],
  [{ isReceive: true }, '3', '120.39'],
  [{ cryptoTicker: 'ETH', amount: '100' }, '2.49196341e-1', '100'],
  [{ cryptoTicker: 'ETH', isReceive: true }, '3', '1203.87'],
  [{ method: 'CHECKOUT' }, '123.456', '3'],
  [{ method: 'CHECKOUT', isReceive: true }, '3', '123.45'],
])('estimates %j', async (params, cryptoAmount, fiatAmount) => {
  expect(await estimate(params)).toMatchObject({ cryptoAmount, fiatAmount });
});

it('fails where no seller takes the currency', async () => {
  await expect(estimate({ fiatTicker: 'GEL' })).rejects.toThrow('BUY_CRYPTO_P2P_RATE_NOT_FOUND');
});
