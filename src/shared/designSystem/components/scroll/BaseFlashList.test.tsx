/*
 * Drives `BaseFlashList` through cases where its rows change or its drawing fails: a dropped
 * transition, a row removed after a press, a sticky label, a lasting error and a passing one.
 * `Page` hands its setters out through module variables, so tests can change rows or force an
 * urgent drawing from outside. Tests that need rows drawn call `sizesMock` before rendering.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { startTransition, use, useLayoutEffect, useState } from 'react';
import { Text, TextInput } from 'react-native';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { DrawingBoundary } from '../result/DrawingBoundary';
import { BaseFlashList } from './BaseFlashList';

jest.mock('#/shared/capture/core/captureRuntime');

// React logs the errors that boundaries catch; this keeps them out of the output.
beforeEach(() => void jest.spyOn(console, 'error').mockImplementation());

const never = new Promise(() => {});
/**
 * The promise never settles, so a component that calls this stays suspended.
 */
const forever = () => use(never);

let rowsSet: (rows: string[]) => void;
let redraw: () => void;

function Page() {
  const [rows, setRows] = useState(['Bitcoin', 'Ether']);
  const [, setCount] = useState(0);
  rowsSet = setRows;
  redraw = () => setCount((count) => count + 1);
  return (
    <>
      <BaseFlashList
        data={rows}
        keyExtractor={(row) => row}
        renderItem={({ item }) => <Text>{item}</Text>}
      />
      {rows.length > 2 && forever()}
    </>
  );
}

/**
 * Every element gets the same 300 by 50 box, so the list has a size to fill with rows.
 */
function sizesMock() {
  const size = { height: 50, left: 0, top: 0, width: 300 } as DOMRect;
  jest.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(size);
  jest.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(50);
}

test('a list goes on after new rows whose drawing was dropped for a more urgent one', async () => {
  sizesMock();
  render(<Page />);
  await screen.findByText('Ether');
  // The third row makes `Page` suspend. Within a transition the old rows stay on screen and the
  // new drawing is never committed.
  await act(async () => startTransition(() => rowsSet(['Bitcoin', 'Ether', 'Avalanche'])));
  // An urgent update, which interrupts the pending transition.
  await act(async () => redraw());
  expect(await screen.findByText('Ether')).toBeTruthy();
});

test('a row that is taken out by a press leaves its place free for a moment', async () => {
  sizesMock();
  render(<Page />);
  fireEvent.pointerDown(await screen.findByText('Bitcoin'));
  fireEvent.pointerUp(document.body);
  const places = () => document.querySelectorAll('[data-row]').length;
  act(() => rowsSet(['Ether']));
  expect(screen.queryByText('Bitcoin')).toBeNull();
  // One row is left but two places: the removed row's place is drawn without its content until it
  // goes.
  expect(places()).toBe(2);
  await waitFor(() => expect(places()).toBe(1), { timeout: 2000 });
  expect(screen.getByText('Ether')).toBeTruthy();
});

test('a label that stays at the top is read once', async () => {
  sizesMock();
  render(
    <BaseFlashList
      data={['Today', 'Yesterday']}
      renderItem={({ item }) => <Text role="heading">{item}</Text>}
      stickyHeaderIndices={[0]}
    />,
  );
  // Once in its place and once as the copy at the top. The role query skips the copy, which is
  // `aria-hidden`.
  await waitFor(() => expect(screen.getAllByText('Today')).toHaveLength(2));
  expect(screen.getAllByRole('heading', { name: 'Today' })).toHaveLength(1);
});

/**
 * Throws on each mount, so the list that `ListBoundary` starts anew fails again at once and the
 * error goes on to `DrawingBoundary`.
 */
function Broken() {
  useLayoutEffect(() => {
    throw new Error('broken');
  });
  return null;
}

test('a list that fails anew leaves that to what is around it', async () => {
  render(
    <DrawingBoundary fallback={() => <Text>Failed</Text>}>
      <BaseFlashList data={[]} ListHeaderComponent={Broken} renderItem={null} />
    </DrawingBoundary>,
  );
  expect(await screen.findByText('Failed')).toBeTruthy();
});

let isFailing = false;

function Search() {
  if (isFailing) throw new Error('passing');
  return <TextInput defaultValue="eth" />;
}

test('whoever writes above the rows goes on when the list has begun anew', async () => {
  // `ListBoundary` reports the error before it draws its children again, so ending the failure
  // here lets the second list succeed.
  jest.mocked(captureException).mockImplementation(() => {
    isFailing = false;
    return '';
  });
  const list = () => <BaseFlashList data={[]} ListHeaderComponent={<Search />} renderItem={null} />;
  const { rerender } = render(list());
  const field = screen.getByRole<HTMLInputElement>('textbox');
  field.focus();
  // The caret goes after the "e" of "eth", a place that a fresh field must be given.
  field.setSelectionRange(1, 1);
  isFailing = true;
  rerender(list());
  const fieldNow = screen.getByRole<HTMLInputElement>('textbox');
  // A different element shows that the list was really mounted anew, so focus and caret were
  // carried over.
  expect(fieldNow).not.toBe(field);
  expect(document.activeElement).toBe(fieldNow);
  expect(fieldNow.selectionStart).toBe(1);
});
