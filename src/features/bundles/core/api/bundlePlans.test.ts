/*
 * Feeds a mocked answer through the real query to check that both shapes of a purchase row come
 * out alike.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { bundlesTransactionsQuery } from './bundlePlans';

jest.mock('#/shared/api/core/http/httpExecute');

const bought = { amount: '0.001', currency: 'BTC', historicQuoteAmount: '60' };

// The second row has no `assets`: its 0.001 BTC must move into one, and its 60 must become the
// amount. Neither row names a quote currency.
test.each([
  ['one purchase', { amount: '100', assets: [bought], id: '1' }, '100'],
  ['one currency', bought, '60'],
])('a row of %s costs what was paid', async (_, row, amount) => {
  const pagination = { limit: 20, offset: 0 };
  jest.mocked(httpExecute).mockResolvedValue({ data: [row], pagination });
  const { pages } = await queryFetch(bundlesTransactionsQuery({ bundleId: '1' }));
  expect(pages[0]?.data[0]).toMatchObject({ amount, assets: [bought], quoteCurrency: 'USDT' });
});
