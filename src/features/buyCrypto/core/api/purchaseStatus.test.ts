/*
 * Checks the ways in which a purchase's end becomes known: by asking for it, through the history
 * of money movements and over the socket. Requests, socket and capture are mocked and the time is
 * faked, so the pauses between two asks pass by moving the clock. The ends are read with
 * `buyCryptoDepositStatusTake`. The known purchases live in the shared query cache, so each test
 * starts by resetting them.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import { noop } from '#/shared/other/core/noop';
import {
  BuyCryptoTransactionStatus,
  buyCryptoDepositStatusQuery,
  buyCryptoDepositStatusTake,
  buyCryptoPurchaseFollow,
} from './purchaseStatus';

jest.mock('#/shared/capture/core/captureRuntime');
jest.mock('#/shared/api/core/http/httpExecute');
jest.mock('#/shared/api/core/socketEvent/socketBack');
jest.useFakeTimers();

test('a purchase is followed to its end, also past a lost answer and a “pending” one, and keeps its figures', async () => {
  queryUpdate(buyCryptoDepositStatusQuery(), []);
  const lost = new HttpError({ tag: 'fetch', error: undefined });
  // As a read's failure is marked.
  lost.isHarmless = true;
  const end = { externalId: '1', status: BuyCryptoTransactionStatus.Success };
  // With a pause of five seconds, the three asks come after 5, 10 and 15 seconds, all within the
  // 20 that pass below.
  jest
    .mocked(httpExecute)
    .mockRejectedValueOnce(lost)
    .mockResolvedValueOnce({ status: 'pending' })
    .mockResolvedValueOnce({ status: end.status });
  const order = { cryptoTicker: 'BTC', fiatAmount: '100', fiatTicker: 'EUR' };
  void buyCryptoPurchaseFollow('1', order);
  await jest.advanceTimersByTimeAsync(20_000);
  // The last answer holds nothing but a status, so the figures can only come from the order.
  expect(buyCryptoDepositStatusTake('1')).toEqual({ ...end, ...order });
});

test('where single purchases can’t be asked for, the movements of money tell how one has ended', async () => {
  queryUpdate(buyCryptoDepositStatusQuery(), []);
  const movement = { amount: '100', id: '2', status: 'pending', ticker: 'EUR' };
  jest.mocked(httpExecute).mockImplementation(async ({ url }) => {
    // A fresh copy each time, so that changing `movement` later shows in later answers alone.
    if (url.path === '/v2/history/transactions') return { data: [{ ...movement }] };
    throw new HttpError({ tag: 'api', status: 404 });
  });
  const order = { cryptoTicker: 'BTC', fiatAmount: '100', fiatTicker: 'EUR' };
  void buyCryptoPurchaseFollow('2', order);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(buyCryptoDepositStatusTake('2')).toBeUndefined();
  movement.status = 'canceled';
  await jest.advanceTimersByTimeAsync(5_000);
  const end = buyCryptoDepositStatusTake('2');
  // The movement is in EUR while BTC was bought, so its `100` must not pass for the crypto amount.
  expect([end?.status, end?.cryptoAmount]).toEqual(['canceled', undefined]);
});

test.each([
  ['processing', undefined],
  ['success', 'success'],
  ['Completed', 'success'],
  ['charged_back', 'charged_back'],
])('a purchase of which the exchange says “%s” has ended as: %s', async (status, end) => {
  // With an empty cache the fetch really runs and subscribes, which gives the handlers read from
  // the mock below.
  queryClient.clear();
  jest.mocked(socketBackSubscribe).mockReturnValue(noop);
  await queryFetch(buyCryptoDepositStatusQuery());
  const { onCommit, onMessage } = jest.mocked(socketBackSubscribe).mock.lastCall![1];
  onMessage({ externalId: '3', status } as never);
  // A message is just collected until the commit, so without this call no end would be noted.
  onCommit();
  expect(buyCryptoDepositStatusTake('3')?.status).toBe(end);
});
