/*
 * Runs the claim success screen against a query cache that already holds an unclaimed check, first
 * with failing reads and then with a fresh answer. The same status must be ignored in the first
 * half and acted on in the second, because it tells something about the claim only when read after
 * the screen mounted.
 */
import { NavigationContext } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, render } from '@testing-library/react';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { checkDetailsQuery } from '../core/api/checks';
import { CheckStatusCode } from '../core/checksEnums';
import { ChecksClaimSuccessScreen } from './ChecksClaimSuccessScreen';

jest.mock('#/shared/navigation/core/useRoute', () => ({
  useRoute: () => ({ name: 'Claimed', params: { address: '0x1', checkId: '1' } }),
}));
jest.mock('../components/checkResults', () => ({ ChecksProgressResult: () => null }));

test('a claim hasn’t come back because its check can’t be read', async () => {
  jest.useFakeTimers();
  const popTo = jest.fn();
  const navigation = { addListener: () => () => {}, isFocused: () => true, popTo };
  const answer = jest.fn(async () => ({ data: { id: '1', status: CheckStatusCode.Unclaimed } }));
  apiInit({ onHttpRequest: answer } as unknown as ApiRuntime);
  // Fills the cache with the status from before the claim, so the screen mounts with data to
  // misread.
  await queryFetch(checkDetailsQuery('1'));

  answer.mockRejectedValue(new HttpError({ tag: 'fetch', error: new Error() }));
  render(
    <NavigationContext value={navigation as never}>
      <QueryClientProvider client={queryClient}>
        <ChecksClaimSuccessScreen />
      </QueryClientProvider>
    </NavigationContext>,
  );
  // 30 seconds outlast the screen's 11 second wait, so it's the failed read that holds it back.
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(popTo).not.toHaveBeenCalled();

  answer.mockResolvedValue({ data: { id: '1', status: CheckStatusCode.Unclaimed } });
  // Polling has to survive the failures for this answer to arrive.
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(popTo).toHaveBeenLastCalledWith('ChecksClaim', { canceledAddress: '0x1', checkId: '1' });
});
