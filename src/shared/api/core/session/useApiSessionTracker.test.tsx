/*
 * Runs the tracker hook against the real session store and query cache, and collects the session
 * events it reports as strings in one list. The settings come only from direct writes to the
 * cache. What is stored or cached before the hook renders decides what its first effect sees.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { apiInit } from '../http/apiInit';
import { queryClient } from '../query/queryClient';
import { queryUpdate } from '../query/queryUpdate';
import type { ApiSession } from './apiSessionTypes';
import { apiSettingsQuery } from './apiSettingsQuery';
import type { ApiSettings } from './apiSettingsTypes';
import { apiStoreActions } from './apiStore';
import { useApiSessionTracker } from './useApiSessionTracker';

const userA: ApiSession = { externalId: 'a', mainAccountExternalId: null, type: 'main' };

function Providers({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}

function settingsWrite(user: ApiSession | null) {
  queryUpdate(apiSettingsQuery(), { user, permissions: {} } as ApiSettings);
}

function trackerRun(stored: ApiSession | null) {
  const events: string[] = [];
  apiInit({
    // Never settles, so no answer can overwrite what a test writes into the cache.
    onHttpRequest: () => new Promise(() => {}),
    onHttpConditionalRequest: jest.fn(),
    onSessionChange: ({ session, sessionPrevious }) =>
      events.push(`${sessionPrevious?.externalId} to ${session?.externalId}`),
    onSessionResume: ({ externalId }) => events.push(`resume ${externalId}`),
  });
  // Has to precede the render, whose first effect reads the stored session.
  apiStoreActions().setSession(stored);
  renderHook(useApiSessionTracker, { wrapper: Providers });
  return events;
}

beforeAll(() => storeInit({ storage: zustandStorage }));
// The client is shared by the module: settings left from one test would greet the next one's first
// render.
beforeEach(() => queryClient.clear());

test('a stored session is resumed, then follows the settings', async () => {
  const events = trackerRun(userA);
  expect(events).toEqual(['resume a']);

  // The user goes from undefined to the stored account, so the effect runs again but reports no
  // change.
  await act(async () => settingsWrite({ ...userA }));
  expect(events).toHaveLength(1);

  // Null passes the hook's check for undefined: it is an answer, and means that nobody is logged
  // in.
  await act(async () => settingsWrite(null));
  await waitFor(() => expect(events.slice(1)).toEqual(['a to undefined']));
});

test('settings that were there first still end the former session properly', () => {
  // Account b is known at the first effect, yet a is resumed before the change to b is reported.
  settingsWrite({ ...userA, externalId: 'b' });
  expect(trackerRun(userA)).toEqual(['resume a', 'a to b']);
});
