import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { firebaseAppInitialize, remoteConfigFetch } from '#/platform/firebaseApps';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { firebaseAppForProject } from './firebaseAppForProject';
import { useFirebaseConfigByName } from './useFirebaseConfigByName';

jest.mock('#/platform/firebaseApps', () => ({
  ...jest.requireActual('#/platform/firebaseApps'),
  firebaseAppInitialize: jest.fn(async (options, name) => ({ name, options })),
  remoteConfigFetch: jest.fn(),
}));

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
);

it('initialises another project once, and again only after a failure', async () => {
  jest.mocked(firebaseAppInitialize).mockRejectedValueOnce(new Error('Offline'));
  await expect(firebaseAppForProject('staging')).rejects.toThrow('Offline');
  const apps = await Promise.all([
    firebaseAppForProject('staging'),
    firebaseAppForProject('staging'),
  ]);
  expect(apps.map(({ name }) => name)).toEqual(['staging', 'staging']);
  expect(firebaseAppInitialize).toHaveBeenCalledTimes(2);
  expect((await firebaseAppForProject('prod')).name).toBe('[DEFAULT]');
});

it('gives one value, and nothing for what is missing, empty or unreadable', async () => {
  jest
    .mocked(remoteConfigFetch)
    .mockResolvedValue({ a: '{"x":1}', no: 'false', empty: '', bad: '{' });
  const select = ({ x }: { x: number }) => x;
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
  await waitFor(() => expect(result.current).toEqual([1, false, null, null, null, null]));
});
