/*
 * Checks what the list shows without rows, and that rows win over the loader. No case passes
 * `Empty`, so the default text is what is found.
 */
import { render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { noop } from '#/shared/other/core/noop';
import { TradeOrderFlashList } from './TradeOrderFlashList';

// The failed and the rate-limited state call this hook, and no navigator is rendered here.
jest.mock('#/shared/navigation/core/useNavigation', () => ({ useNavigation: () => ({}) }));

const onRetry = noop;
// Each case drops the prop that won in the one before, which pins the precedence: loading, retry,
// limit, empty.
test.each([
  ['TradeOrderListLoader', { loading: true, onRetry, isRateLimited: true }],
  ['TradeOrderListFailed', { onRetry, isRateLimited: true }],
  ['TradeOrderListRateLimited', { isRateLimited: true }],
  ['TradeOrderListEmpty', {}],
])('without rows: %s', (testID, props) => {
  const renderItem = () => null;
  render(<TradeOrderFlashList data={[]} renderItem={renderItem} {...props} />);
  expect(screen.getAllByTestId(/^TradeOrderList/).map((each) => each.dataset.testid)[0]).toBe(
    testID,
  );
});

test('rows stay in sight while the list is loading again', () => {
  const renderItem = ({ item }: { item: string }) => <Text>{item}</Text>;
  render(<TradeOrderFlashList data={['row']} loading renderItem={renderItem} />);
  screen.getByText('row');
  expect(screen.queryByTestId('TradeOrderListLoader')).toBeNull();
});
