import { HttpError } from '#/shared/api/core/error/HttpError';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import {
  BuyCryptoTransactionStatus,
  buyCryptoDepositStatusQuery,
  buyCryptoDepositStatusTake,
  buyCryptoPurchaseFollow,
} from './purchaseStatus';

jest.mock('#/shared/capture/core/captureRuntime');
jest.mock('#/shared/api/core/http/httpExecute');
jest.useFakeTimers();

test('a purchase is followed to its end although one answer is lost and another says “pending”', async () => {
  queryUpdate(buyCryptoDepositStatusQuery(), []);
  const lost = new HttpError({ tag: 'fetch', error: undefined });
  // As a read's failure is marked.
  lost.isHarmless = true;
  const end = { externalId: '1', status: BuyCryptoTransactionStatus.Success };
  jest
    .mocked(httpExecute)
    .mockRejectedValueOnce(lost)
    .mockResolvedValueOnce({ status: 'pending' })
    .mockResolvedValueOnce({ status: end.status });
  void buyCryptoPurchaseFollow('1');
  await jest.advanceTimersByTimeAsync(20_000);
  expect(buyCryptoDepositStatusTake('1')).toEqual(end);
});
