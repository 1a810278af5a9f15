/*
 * Mounts small sample screens inside NavigationErrorBoundary, with the providers that queries
 * need, and checks how far a failure reaches. The records come from the shared variable payments,
 * which beforeEach refills and the query function reads anew each time it runs. A test can
 * therefore swap the records between two readings. Rendering throws for a record without an
 * amount, and the tests look for what is still on screen and what was reported.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { useScreenActs } from '#/shared/designSystem/components/screen/ScreenPart';
import { BaseScrollView } from '#/shared/designSystem/components/scroll/BaseScrollView';
import { NestedFlashList } from '#/shared/designSystem/components/scroll/NestedFlashList';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { LazyProvider } from '../core/LazyProvider';
import { NavigationErrorBoundary } from './NavigationErrorBoundary';

jest.mock('#/shared/capture/core/captureRuntime', () => ({
  captureException: jest.fn(() => 'id'),
}));

/**
 * Exactly one report: a failure reported twice fails the check just as one never reported does.
 */
const isReported = () => jest.mocked(captureException).mock.calls.length === 1;

type Payment = { id: string; amount?: string };
let payments: Payment[];

/**
 * Throws while rendering if the amount is absent; otherwise pads it to three digits, so '7' shows
 * as 007.
 */
const Amount = ({ amount }: Payment) => <Text>{amount!.padStart(3, '0')}</Text>;

function usePayments() {
  return useQuery(
    queryConfigMake({ queryKey: ['payments'], queryFn: async () => payments, enabled: true }),
  ).data;
}

/**
 * Draws the first record outside any list row. With the starting records that is 'a', which has no
 * amount, so the error reaches the boundary of the whole screen.
 */
const Largest = () =>
  usePayments()
    ?.slice(0, 1)
    .map((payment) => <Amount key="1" {...payment} />);

/**
 * Amount is called here as a plain function, so the error for 'a' is thrown by renderItem itself,
 * while 'b' still gives 007.
 */
function Payments() {
  return <NestedFlashList data={usePayments()} renderItem={({ item }) => Amount(item)} />;
}

beforeEach(() => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  // Without this, records cached by an earlier test could be served in place of the refilled ones.
  queryClient.clear();
  jest.mocked(captureException).mockClear();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  payments = [{ id: 'a' }, { id: 'b', amount: '7' }];
});

const Screen = Object.assign(({ children }: { children: ReactNode }) => children, {
  ButtonContainer: ({ children }: { children: ReactNode }) => children,
  Content: ({ children }: { children: ReactNode }) => children,
});

function open(Part: () => unknown) {
  const Content = Part as () => null;
  render(
    <QueryClientProvider client={queryClient}>
      <LazyProvider value={false}>
        <QueryProvider>
          <NavigationErrorBoundary routeName="Payments" Screen={Screen as never}>
            <Content />
          </NavigationErrorBoundary>
        </QueryProvider>
      </LazyProvider>
    </QueryClientProvider>,
  );
}

test('a record that can’t be shown takes only its row with it', async () => {
  open(Payments);
  expect(await screen.findByText('007')).toBeTruthy();
  expect(screen.getAllByTestId('RowFailed')).toHaveLength(1);
});

/**
 * There are only two records, so index 9 is undefined and reading its id throws on every render.
 */
const Broken = () => payments[9]!.id;

function Buttons({ isActing }: { isActing: boolean }) {
  useScreenActs(isActing);
  return null;
}

test.each([
  ['leaves the others', false],
  ['takes all of a screen with it that has buttons for all of it', true],
])('a part that can’t be shown %s', async (_, hasButtons) => {
  open(() => (
    <>
      <BaseScrollView>
        <Broken />
        <Text>Balance</Text>
      </BaseScrollView>
      <Buttons isActing={hasButtons} />
    </>
  ));
  await screen.findByTestId('Retry');
  expect([screen.queryByText('Balance') === null, isReported()]).toEqual([hasButtons, true]);
});

test('a screen that failed at its data reads that anew when it is tried again', async () => {
  open(Largest);
  const retry = await screen.findByTestId('Retry');
  // Must be replaced before the press: the retry rereads the query, and only the new record lets
  // Largest render, as 005.
  payments = [{ id: 'a', amount: '5' }];
  fireEvent.click(retry);
  expect(await screen.findByText('005')).toBeTruthy();
});
