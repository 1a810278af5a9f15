/*
 * Checks that the notice about an account opened by a link comes back when it is dismissed unread.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { authStore } from '#/features/auth/core/store/authStore';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import { modalDismissAll, modalStore } from '#/shared/designSystem/store/modal/modalStore';
import { useRegistrationLinkNotice } from './useRegistrationLinkNotice';

test('another link doesn’t take away whose account the first one has opened', async () => {
  // The cached user and the stored link account share the id 'stranger', so the hook finds the
  // notice owed.
  queryUpdate(apiSettingsQuery(), {
    user: { email: 'stranger@korvex.test', externalId: 'stranger' },
  } as ApiSettings);
  authStore.getState().actions.setLinkAccount('stranger');
  // Settled modals are left out, so one that is already closed doesn't count as open.
  const open = () => modalStore.getState().modals.filter(({ context }) => !context.isSettled);
  renderHook(useRegistrationLinkNotice, {
    wrapper: ({ children }) => (
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    ),
  });
  await waitFor(() => expect(open()).toHaveLength(1));
  // Dismissing rejects the promise of the first notice; its catch finds the same e-mail still
  // signed in and presents the notice anew.
  await act(async () => modalDismissAll());
  expect(open()).toHaveLength(1);
});
