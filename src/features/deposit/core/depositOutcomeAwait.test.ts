import { paymentDepositGet } from './api/fiatDeposits';
import { depositOutcomeAwait } from './depositOutcomeAwait';

jest.mock('./api/fiatDeposits', () => ({ paymentDepositGet: jest.fn() }));

test.each([
  [{ needRedirect: false }, 'success'],
  [{ needRedirect: false, status: 'pending' }, undefined],
  [{ needRedirect: true }, undefined],
  [{}, undefined],
])('a payment without an id, answered with %j, has come to: %s', async (answer, status) => {
  expect((await depositOutcomeAwait(answer, { isPageClosed: false }))?.status).toBe(status);
});

test('a payment in a status that the app doesn’t know hasn’t been declined', async () => {
  jest.useFakeTimers();
  const paid = { id: '1', needRedirect: false };
  const status = (name: string) => ({ status: name }) as never;
  jest.mocked(paymentDepositGet).mockResolvedValue(status('under_review'));
  expect(await depositOutcomeAwait(paid, { isPageClosed: true })).toBeUndefined();

  const outcome = depositOutcomeAwait(paid, { isPageClosed: false });
  await jest.advanceTimersByTimeAsync(5_000);
  jest.mocked(paymentDepositGet).mockResolvedValue(status('canceled'));
  await jest.advanceTimersByTimeAsync(2_000);
  expect((await outcome)?.status).toBe('canceled');
});
