/*
 * Checks that a drop counts even when the press, the move and the release all come before the next
 * render. Each case drags the first of three items by one full place, down for rows and right for
 * tiles, and reads the order handed to onDragEnd.
 */
import { act, render, screen } from '@testing-library/react';
import { View } from 'react-native';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { SortableRows } from './SortableRows';

beforeAll(() => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
  HTMLElement.prototype.setPointerCapture = () => {};
});

test.each([
  ['row', undefined, { clientY: 50 }],
  ['tile', { columns: 3, width: 50 }, { clientX: 50 }],
])('a finger that is quicker than the phone draws moves a %s', (_, grid, way) => {
  const onDragEnd = jest.fn();
  render(
    <SortableRows
      grid={grid}
      itemKey={(item) => item}
      items={['a', 'b', 'c']}
      onDragEnd={onDragEnd}
      renderRow={(_item, handle) => <View>{handle}</View>}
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
  // One call is expected: a moved by 50 lies exactly on the second place, so abc becomes bac.
  expect(onDragEnd.mock.calls.map(([{ data }]) => data.join(''))).toEqual(['bac']);
});
