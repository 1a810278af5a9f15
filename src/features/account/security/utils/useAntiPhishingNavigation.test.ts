/*
 * Checks that the navigation hook opens the introduction first, and the main screen once the
 * store's flag is set.
 */
import { act, renderHook } from '@testing-library/react';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { antiPhishingStoreActions } from '../core/antiPhishingStore';
import { useAntiPhishingNavigation } from './useAntiPhishingNavigation';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only when
 * their names start with "mock".
 */
const mockNavigate = jest.fn();
jest.mock('#/shared/navigation/core/useNavigation', () => ({
  useNavigation: () => ({ navigate: mockNavigate }),
}));

test('the introduction comes first until the user has read it', () => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  const { result } = renderHook(useAntiPhishingNavigation);

  result.current();
  expect(mockNavigate).toHaveBeenLastCalledWith('AntiPhishingLanding', { hideActionButton: false });

  // `act` flushes the re-render, so `result.current` is then a new function that sees the changed
  // flag.
  act(() => antiPhishingStoreActions().setWasLandingScreenShown(true));
  result.current();
  expect(mockNavigate).toHaveBeenLastCalledWith('AntiPhishingMain');
});
