/*
 * Renders the sub-account menu against a fake HTTP runtime that serves 25 accounts page by page,
 * and checks that the menu goes on through the pages by itself. Nothing scrolls or presses in the
 * test.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { render, screen } from '@testing-library/react';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { TabBarSubAccountMenu } from './TabBarSubAccountMenu';

/**
 * The status has to be the active one, since the menu filters out the others.
 */
const accounts = Array.from({ length: 25 }, (_, index) => ({
  id: `${index + 1}`,
  userId: `user ${index + 1}`,
  kycStatus: 'verified',
  alias: `Desk ${index + 1}`,
  status: 'active',
}));

test('the menu offers every sub-account, however many pages they fill', async () => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  apiStoreActions().setSession({ token: 'a' } as never);
  const onHttpRequest = async ({ url }: { url: { path: string; searchParams?: object } }) => {
    // Other requests fail, so the menu has to draw without their answers.
    if (url.path !== '/v2/sub-account') throw new Error('offline');
    const { limit, offset } = url.searchParams as { limit: number; offset: number };
    // With a limit of 10, an offset of 20 gives the last five, Desk 21 to Desk 25.
    return { data: accounts.slice(offset, offset + limit), pagination: { limit, offset } };
  };
  apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
  render(
    <QueryClientProvider client={queryClient}>
      <LazyProvider value={false}>
        <TabBarSubAccountMenu onClose={() => {}} />
      </LazyProvider>
    </QueryClientProvider>,
  );
  // The last account shows that the last page has come; only then is the count worth checking.
  await screen.findByText('Desk 25');
  expect(screen.getAllByText(/^Desk/)).toHaveLength(25);
});
