/*
 * Checks which Firebase app a project gets, and how single configuration values are read through
 * the real query client with only the fetch mocked.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { remoteConfigFetch } from '#/platform/remoteConfig';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { firebaseAppForProject } from './firebaseAppForProject';
import { useFirebaseConfigByName } from './useFirebaseConfigByName';

jest.mock('#/platform/remoteConfig', () => ({ remoteConfigFetch: jest.fn() }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

it('uses the app of the chosen project, and its own where there is none', () => {
  const projects = (['staging', 'prod'] as const).map(
    (project) => firebaseAppForProject(project).options.projectId,
  );
  expect(projects).toEqual(['korvex-staging', 'korvex-prod']);
  // The test build belongs to this project, so its own app is returned instead of a named one.
  expect(firebaseAppForProject('prod').name).toBe('[DEFAULT]');
});

it('gives one value, and nothing for what is missing, empty or unreadable', async () => {
  // The text `false` isn't empty, so it is parsed to the value false, while an empty text gives
  // null.
  jest
    .mocked(remoteConfigFetch)
    .mockResolvedValue({ a: '{"x":1}', no: 'false', empty: '', bad: '{' });
  const select = ({ x }: { x: number }) => x;
  // A selector that throws counts as an unreadable value: it gives null and the query doesn't
  // fail.
  const selectBad = () => {
    throw new Error('No');
  };
  const { result } = renderHook(
    () => [
      useFirebaseConfigByName('a', { select }).data,
      useFirebaseConfigByName('no').data,
      useFirebaseConfigByName('empty').data,
      useFirebaseConfigByName('bad').data,
      useFirebaseConfigByName('absent').data,
      useFirebaseConfigByName('a', { select: selectBad }).data,
    ],
    { wrapper },
  );
  // The values arrive asynchronously, so the list is compared again until all six have settled.
  await waitFor(() => expect(result.current).toEqual([1, false, null, null, null, null]));
});
