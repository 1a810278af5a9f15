/*
 * Drives depositOutcomeAwait with the single-payment request and the history fetch both mocked, so
 * each case decides which source answers. The shared payment has its bank page closed, which
 * limits it to one ask and lets the two tables run without fake timers. The last test also leaves
 * the page open and steps through the polling.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { paymentDepositGet } from './api/fiatDeposits';
import { depositOutcomeAwait } from './depositOutcomeAwait';

jest.mock('./api/fiatDeposits', () => ({ paymentDepositGet: jest.fn() }));
jest.mock('#/shared/api/core/query/queryFetch');

/**
 * 2,000,000 ms is 2,000 in the seconds of `createdAt`: a deposit at 2,000 still counts, one at
 * 1,999 doesn't.
 */
const payment = {
  amount: '100',
  credited: '98',
  isPageClosed: true,
  since: new Date(2_000_000),
  ticker: 'EUR',
};

test.each([
  [{ needRedirect: false }, 'success'],
  [{ status: 'COMPLETED' }, 'success'],
  [{ needRedirect: false, status: 'pending' }, 'canceled'],
  [{}, 'canceled'],
])('a payment without an id, answered with %j, has come to: %s', async (answer, status) => {
  const deposit = { amount: '100.00', createdAt: 2_000, status: 'canceled', ticker: 'EUR' };
  const older = { ...deposit, createdAt: 1_999, status: 'success' };
  const newer = { ...older, createdAt: 2_001 };
  // The newer rows fail on ticker and amount, the older one on time, so only the canceled deposit
  // can match; "100.00" equals "100" as a decimal.
  const data = [{ ...newer, ticker: 'USD' }, { ...newer, amount: '5' }, deposit, older];
  jest.mocked(queryFetch).mockResolvedValue({ pages: [{ data }] });
  expect((await depositOutcomeAwait(answer, payment))?.status).toBe(status);
});

// Only without an id is the listed 98 compared with `credited`; id "8" is not in the history and
// 98 isn't the charged 100, so nothing is found.
test.each([
  [{ id: '7', needRedirect: true }, 'success'],
  [{ id: '7', needRedirect: false }, 'success'],
  [{ id: '8', needRedirect: true }, undefined],
  [{ needRedirect: true }, 'success'],
])('where single payments can’t be asked for, %j has come to: %s', async (answer, status) => {
  const none = new HttpError({ tag: 'api', status: 404 });
  jest.mocked(paymentDepositGet).mockRejectedValue(none);
  const deposit = { amount: '98', createdAt: 2_000, id: '7', status: 'success', ticker: 'EUR' };
  jest.mocked(queryFetch).mockResolvedValue({ pages: [{ data: [deposit] }] });
  expect((await depositOutcomeAwait(answer, payment))?.status).toBe(status);
});

test('a payment in a status that the app doesn’t know hasn’t been declined', async () => {
  jest.useFakeTimers();
  const paid = { id: '1', needRedirect: false };
  jest.mocked(paymentDepositGet).mockResolvedValue({ status: 'under_review' });
  expect(await depositOutcomeAwait(paid, payment)).toBeUndefined();

  const outcome = depositOutcomeAwait(paid, { ...payment, isPageClosed: false });
  // Asks fall at 0, 2 and 4 s; the next, at 6 s, is the first to see "declined".
  await jest.advanceTimersByTimeAsync(5_000);
  jest.mocked(paymentDepositGet).mockResolvedValue({ status: 'declined' });
  await jest.advanceTimersByTimeAsync(2_000);
  expect((await outcome)?.status).toBe('declined');
});
