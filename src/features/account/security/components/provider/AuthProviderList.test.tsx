/*
 * Renders the provider list against a mocked HTTP call that first fails and then answers, so it
 * covers the way from a failed load to a shown connection. The store and the session are set up
 * before the render. The test then waits for the retry button, swaps the mocked answer and presses
 * the button to load again.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { FeatureCacheContext } from '#/shared/other/features/FeatureCacheContext';
import { AuthProviderList } from './AuthProviderList';

// Without a factory Jest replaces the module's functions with empty mocks, so each test has to say
// what the call answers.
jest.mock('#/shared/api/core/http/httpExecute');
jest.mock('#/shared/navigation/core/useNavigation', () => ({ useNavigation: () => ({}) }));

test('providers that did not load are not taken for disconnected ones', async () => {
  // This rejection holds for each call until line-up with a new answer below, so automatic repeats
  // of the query would fail as well.
  jest.mocked(httpExecute).mockRejectedValue(new Error('no connection'));
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  const session = { externalId: '1', mainAccountExternalId: null, type: 'main' } as const;
  apiStoreActions().setSession(session);
  render(
    <QueryClientProvider client={queryClient}>
      <FeatureCacheContext value={{ OauthGoogleLogin: 'enabled' }}>
        <AuthProviderList />
      </FeatureCacheContext>
    </QueryClientProvider>,
  );

  const retry = await screen.findByTestId('Retry');
  // A provider that is merely unknown must not offer to connect. queryByTestId gives null where
  // getByTestId would throw.
  expect(screen.queryByTestId('AccountAuthProvidersConnect-google')).toBeNull();

  const answer = { google: { connectionId: 'nora@mail.test' } };
  jest.mocked(httpExecute).mockResolvedValue(answer);
  await userEvent.click(retry);
  expect(await screen.findByText('nora@mail.test')).toBeTruthy();
});
