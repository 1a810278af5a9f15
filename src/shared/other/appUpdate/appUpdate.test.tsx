/*
 * Tests the parsing of the store page, then the decision to force an update. Network, update
 * module and remote config are mocked, while the queries and the version comparison between them
 * are real. Each case therefore runs the path from page text and config to the hook's result.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { AppUpdateModule } from '#/platform/appUpdateModule';
import { networkFetch } from '#/platform/networkFetch';
import { remoteConfigFetch } from '#/platform/remoteConfig';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { accountUpdateInfoQuery } from './accountUpdateInfoQuery';
import { PlayStoreProvider } from './PlayStoreProvider';
import { useAccountForceUpdateRequired } from './useAccountForceUpdateRequired';

jest.mock('#/platform/networkFetch', () => ({ networkFetch: jest.fn() }));
jest.mock('#/platform/appUpdateModule', () => ({
  AppUpdateModule: { isUpdateAvailable: jest.fn() },
}));
jest.mock('#/platform/remoteConfig', () => ({ remoteConfigFetch: jest.fn() }));

function storeShow(page: string) {
  const response = { ok: true, status: 200, text: async () => page } as Response;
  jest.mocked(networkFetch).mockResolvedValue(response);
}

/**
 * Has the shape that the first version pattern expects: the label, further markup, then the number
 * in a span, all on one line.
 */
const pageOf = (version: string) => `<div>Current Version</div><span>${version}</span>`;

it('reads the version and its notes off the store’s page', async () => {
  storeShow(`<div itemprop="description"> One<br>Two<br>Three </div>\n${pageOf('3.91.0')}`);
  expect(await PlayStoreProvider.getVersion()).toEqual({
    version: '3.91.0',
    storeUrl: 'http://localhost/store/apps/details?id=korvex.android&hl=en',
    releaseNotes: 'One\nTwo<br>Three',
  });
  // Lacks the "Current Version" label, so the second pattern has to find the number.
  storeShow('x [[["3.92.0"]] y');
  expect((await PlayStoreProvider.getVersion()).version).toBe('3.92.0');
  storeShow('Moved');
  await expect(PlayStoreProvider.getVersion()).rejects.toMatch(/^Parse Error/);
});

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

// The running version must lie from 3.90.0 up to, but not including, 3.100.0 for these rows to
// hold. They also need a comparison by number: as text, "3.90.0" would come after "3.100.0". An
// empty minimum means that none is set.
it.each([
  { minimum: '3.100.0', store: '3.100.0', isAvailable: true, isForced: true },
  { minimum: '3.100.0', store: '3.100.0', isAvailable: false, isForced: false },
  { minimum: '3.100.0', store: '3.90.0', isAvailable: true, isForced: false },
  { minimum: '3.9.0', store: '3.100.0', isAvailable: true, isForced: false },
  { minimum: '', store: '3.100.0', isAvailable: true, isForced: false },
])('forces an update: $minimum, $store, $isAvailable', async (each) => {
  // The client is shared by the rows. Without this, the store answer cached by one row could
  // decide the next.
  queryClient.clear();
  storeShow(pageOf(each.store));
  jest.mocked(AppUpdateModule.isUpdateAvailable).mockResolvedValue(each.isAvailable);
  const appConfig = JSON.stringify({ minAppVersion: each.minimum });
  jest.mocked(remoteConfigFetch).mockResolvedValue({ appConfig });

  const { result } = renderHook(useAccountForceUpdateRequired, { wrapper });
  await queryFetch(accountUpdateInfoQuery());
  // The hook also returns false while data is missing. Waiting for the queries first keeps the
  // rows that expect false from passing too early.
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  await waitFor(() => expect(result.current).toBe(each.isForced));
});
