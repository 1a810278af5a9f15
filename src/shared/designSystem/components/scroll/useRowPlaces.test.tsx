/*
 * Checks through a drawn `NestedFlashList` which rows leave a free place behind when they go, and
 * that the place closes once the finger has rested.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { NestedFlashList } from './NestedFlashList';

// The wait for the finger to rest is passed by advancing the clock, not by waiting.
beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

/**
 * Without header, footer or reach callbacks, the list's children are its row places alone, or the
 * empty text.
 */
const list = (rows: string[]) => (
  <NestedFlashList
    data={rows}
    keyExtractor={(row) => row}
    ListEmptyComponent={<Text>none</Text>}
    renderItem={({ item }) => <Text>{item}</Text>}
    testID="List"
  />
);

/** What stands in the list, place by place; a free place is empty. */
const places = () => [...screen.getByTestId('List').children].map((each) => each.textContent);

// In the last case "b" was pressed but "a" wasn't, and both are gone: one missing row without a
// press is enough to close every place.
test.each<[string, pressed: string[], left: string[], at: string[], then: string[]]>([
  ['a row that was pressed leaves its place free', ['b'], ['a', 'c'], ['a', '', 'c'], ['a', 'c']],
  ['so do several', ['a', 'b'], ['c'], ['', '', 'c'], ['c']],
  ['the last ones as well', ['a', 'b', 'c'], [], ['', '', ''], ['none']],
  ['a row that goes by itself leaves none', ['b'], ['b', 'c'], ['b', 'c'], ['b', 'c']],
  ['nor does a list that another one has replaced', ['b'], ['c', 'd'], ['c', 'd'], ['c', 'd']],
])('%s', (_, pressed, left, at, then) => {
  const { rerender } = render(list(['a', 'b', 'c']));
  for (const row of pressed) fireEvent.pointerDown(screen.getByText(row));
  fireEvent.pointerUp(document.body);
  rerender(list(left));
  expect(places()).toEqual(at);
  act(() => jest.advanceTimersByTime(1000));
  expect(places()).toEqual(then);
});
