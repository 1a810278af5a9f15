import { act, render, screen } from '@testing-library/react';
import { View } from 'react-native';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { SortableRows } from './SortableRows';

beforeAll(() => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  HTMLElement.prototype.setPointerCapture = () => {};
});

const onItemPress = jest.fn();

test.each([
  ['moves a row', { isTile: false, orders: ['bac'], presses: [], way: { clientY: 50 } }],
  ['moves a tile', { isTile: true, orders: ['bac'], presses: [], way: { clientX: 50 } }],
  ['taps a tile', { isTile: true, orders: [], presses: [['a']], way: { clientX: 3 } }],
])('a finger that is quicker than the phone draws %s', (_, { isTile, orders, presses, way }) => {
  onItemPress.mockClear();
  const onDragEnd = jest.fn();
  render(
    <SortableRows
      grid={isTile ? { columns: 3, onItemPress, width: 50 } : undefined}
      itemKey={(item) => item}
      items={['a', 'b', 'c']}
      onDragEnd={onDragEnd}
      renderRow={() => <View />}
      rowHeight={50}
    />,
  );
  const [handle] = screen.getAllByTestId('DragHandle');
  // Nothing is drawn before its end.
  act(() => {
    handle!.dispatchEvent(new MouseEvent('pointerdown'));
    handle!.dispatchEvent(new MouseEvent('pointermove', way));
    handle!.dispatchEvent(new MouseEvent('pointerup', way));
  });
  expect(onDragEnd.mock.calls.map(([{ data }]) => data.join(''))).toEqual(orders);
  expect(onItemPress.mock.calls).toEqual(presses);
});
