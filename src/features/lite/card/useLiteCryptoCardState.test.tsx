/*
 * Follows the hook through a sequence of account, card and maintenance answers and checks which
 * state it shows and which it stores. The hooks that supply those answers are mocked, while the
 * query cache is real, so the remembered state is truly written and read back. The steps build on
 * one another: what an earlier one stored decides what a later one shows.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryGet } from '#/shared/api/core/query/queryGet';
import {
  liteCryptoCardStatePersistedQuery,
  useLiteCryptoCardState,
} from './useLiteCryptoCardState';

/**
 * A first request under way with no account. `shownWith` spreads each patch over this and not over
 * the previous step, so no account or error is carried along.
 */
const waiting = { account: undefined, isError: false, isPending: true, refetch: jest.fn() };
/**
 * Jest lifts `jest.mock` above the imports and lets its factories refer only to outer variables
 * whose names begin with `mock`. The arrows in the factories put off reading them until the hook
 * runs.
 */
const mockAccount = jest.fn<object, []>();
const mockCards = jest.fn<object, []>(() => ({ isFetched: false }));
const mockIsMaintenance = jest.fn(() => false);
jest.mock('#/features/cryptoCard/core/useCryptoCardAccount', () => ({
  useCryptoCardAccount: () => mockAccount(),
  useCryptoCardAccountPersisted: () => undefined,
  useCryptoCardIsMaintenance: () => mockIsMaintenance(),
}));
jest.mock('#/features/cryptoCard/core/useCryptoCardCards', () => ({
  useCryptoCardsQuery: () => mockCards(),
}));
jest.mock('#/shared/other/features/useAppFeatures', () => ({
  useAppFeatures: () => ({ cryptoCard: 'enabled' }),
}));

function WithCache({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}

test('only a settled state is remembered, and it stands in for one that loads, not for a failure', () => {
  // A state left in the cache would stand in for the `loading` expected first.
  queryClient.clear();
  mockAccount.mockReturnValue(waiting);
  const { result, rerender } = renderHook(useLiteCryptoCardState, { wrapper: WithCache });
  expect(result.current).toBe('loading');

  const shownWith = (account: object) => {
    mockAccount.mockReturnValue({ ...waiting, ...account });
    rerender();
    return result.current;
  };
  expect(shownWith({ isPending: false })).toBe('landing');
  expect(shownWith({ account: { status: 'pending' } })).toBe('pending');
  // `pending` was shown but is not a stable state, so the earlier `landing` is still the stored
  // one.
  expect(queryGet(liteCryptoCardStatePersistedQuery())).toBe('landing');
  expect(shownWith({})).toBe('landing');
  expect(shownWith({ isError: true, isPending: false })).toBe('loading');
  // Whoever asks again doesn't see an offer meanwhile.
  expect(shownWith({ isFetched: true })).toBe('loading');
  // Fetched but without data is how failed cards look while they are asked for again, so the
  // stored `landing` must not stand in.
  mockCards.mockReturnValue({ isFetched: true, isPending: true });
  expect(shownWith({ account: { accountId: 'a', status: 'active' } })).toBe('loading');
  mockIsMaintenance.mockReturnValue(true);
  expect(shownWith({})).toBe('maintenance');
});
