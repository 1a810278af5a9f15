/*
 * Lets a payment run out of time while its screen is open, and checks that the screen then shows
 * what the exchange answers. All HTTP goes through one stub: the payment's own path gets `answer`,
 * and other requests never settle, so the queries behind them stay without data. Fake timers drive
 * both the countdown and the polling.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react';
import { apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { ScreenContext } from '#/shared/designSystem/components/screen/ScreenContext';
import { liveMake } from '#/shared/other/core/live';
import { noop } from '#/shared/other/core/noop';
import type { KxPayment } from '../kxPayments';
import { KXPayScreen } from './KXPayScreen';

jest.mock('#/shared/api/core/query/useIsLoggedIn', () => ({ useIsLoggedIn: () => true }));
jest.mock('#/shared/navigation/core/useNavigation', () => ({ useNavigation: () => ({}) }));
jest.mock('#/shared/navigation/core/useRoute', () => ({
  useRoute: () => ({ name: 'KXPay', params: { id: '1' } }),
}));

test('a payment whose time is over isn’t said to be unpaid before the exchange says so', async () => {
  // Must come before the payment is built, because its expiry is counted from the same faked
  // clock.
  jest.useFakeTimers();
  const payment: KxPayment = {
    ...{ id: '1', payee: 'Shop', ticker: 'USDT', amount: '5', status: 'open' },
    expiresAt: Date.now() / 1000 + 5,
  };
  // Kept as a mock so that the answer can be swapped halfway, as if the payee had been paid
  // meanwhile.
  const answer = jest.fn(async () => ({ data: payment }));
  const onHttpRequest: ApiRuntime['onHttpRequest'] = ({ url }) =>
    url.path === '/v2/kx-pay/1' ? answer() : new Promise(noop);
  apiInit({ onHttpRequest } as ApiRuntime);
  apiStoreActions().setSession({ externalId: 'me' } as ApiSession);
  render(
    <QueryClientProvider client={queryClient}>
      <ScreenContext value={{ isHeaderOverlay: false, keyboardOffset: liveMake(0) }}>
        <KXPayScreen />
      </ScreenContext>
    </QueryClientProvider>,
  );
  // One second in, four of the five are left, so the payable form must still be shown.
  await act(() => jest.advanceTimersByTimeAsync(1000));
  screen.getByTestId('KXPay');
  answer.mockResolvedValue({ data: { ...payment, status: 'paid' } });
  // The first step passes the expiry and mounts the polling component; the second leaves time for
  // its one-second refetch to bring the new status.
  for (const time of [5000, 2000]) await act(() => jest.advanceTimersByTimeAsync(time));
  screen.getByTestId('KXPay/paid');
});
