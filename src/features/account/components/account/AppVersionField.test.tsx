/*
 * Checks that each of the three update sources can turn the version text orange alone, and that a
 * store answer without an update leaves it unmarked.
 */
import { render, screen } from '@testing-library/react';
import Info from 'lucide-react-native/icons/info';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { themeDark } from '#/shared/designSystem';
import { AppVersionField } from './AppVersionField';

jest.mock('#/shared/api/core/query/useQuery', () => ({ useQuery: jest.fn() }));

it.each([
  ['accountUpdateInfoQuery', { hasUpdate: true }, true],
  ['codePushPendingUpdateQuery', { label: 'v2' }, true],
  ['codePushRemoteUpdateAvailableQuery', true, true],
  ['accountUpdateInfoQuery', { hasUpdate: false }, false],
])('%s answering %j marks the version: %s', (name, answer, isMarked) => {
  // Only the query whose key contains `name` gets an answer; the others stay undefined, as if
  // still loading.
  const answerGet = ({ queryKey }: { queryKey: readonly unknown[] }) => ({
    data: JSON.stringify(queryKey).includes(name) ? answer : undefined,
  });
  jest.mocked(useQuery).mockImplementation(answerGet as never);
  render(<AppVersionField Icon={Info} testID="Info" text="App" />);
  const { color } = getComputedStyle(screen.getByText(/3\.90\.0/));
  // Computed styles drop an alpha of 1, so "rgba(1, 2, 3, 1)" must become "rgb(1, 2, 3)" before
  // comparing.
  const orange = themeDark.color.accentOrange.replace(/^rgba(.*), 1\)$/, 'rgb$1)');
  expect(color === orange).toBe(isMarked);
});
