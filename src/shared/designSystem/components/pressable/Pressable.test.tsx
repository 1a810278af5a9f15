/*
 * Drives Pressable and the buttons built on it through DOM events and checks which handlers run
 * and what the element shows meanwhile. A click without `detail` stands for the keyboard or a
 * screen reader, one with `detail: 1` for a pointer, and the rules for swipes and late touches
 * apply to pointers alone. The tests share the store and the haptics mock, so a setting changed in
 * one has to be put back.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { hapticVibrate } from '#/platform/haptics';
import { finger, userActBegin } from '#/platform/touchPause';
import { useAction } from '#/shared/action/useAction';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { sleep } from '#/shared/other/core/sleep';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { ModalClosedError } from '../../core/modal/ModalClosedError';
import { TabContext } from '../../core/TabContext';
import { uiStoreActions } from '../../store/uiStore';
import { ButtonSimple } from '../button/ButtonSimple';
import { ButtonPrimary } from '../button/buttons';
import { Pressable, type PressableProps } from './Pressable';
import { pressIndicationScale } from './pressIndication';

jest.mock('#/platform/haptics', () => ({ hapticVibrate: jest.fn() }));

const haptic = jest.mocked(hapticVibrate);

beforeAll(() => {
  storeInit({ storage: { getItem: () => null, setItem: () => {}, removeItem: () => {} } });
});
beforeEach(() => haptic.mockClear());

function show(props: PressableProps, isInPager = false) {
  const control = <Pressable testID="control" {...props} />;
  render(isInPager ? <TabContext value="spot">{control}</TabContext> : control);
  return screen.getByTestId('control');
}

function touchAndRelease(element: HTMLElement, moved: number) {
  const touch = (x: number) => ({
    identifier: 0,
    target: element,
    clientX: x,
    clientY: 10,
    pageX: x,
    pageY: 10,
  });
  const start = touch(100);
  fireEvent.touchStart(element, { touches: [start], changedTouches: [start] });
  fireEvent.touchEnd(element, { touches: [], changedTouches: [touch(100 + moved)] });
  // With a `detail` of 0 the distance moved would be ignored. isSwipe reads pageX and pageY, which
  // the MouseEvent constructor doesn't take, so they are added afterwards.
  const click = new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1 });
  Object.assign(click, { pageX: 100 + moved, pageY: 10 });
  fireEvent(element, click);
}

test('a second press waits until the first one has settled, also when it failed', async () => {
  const action = promiseMake();
  const onPress = jest.fn(() => action.value);
  const onPendingChange = jest.fn();
  const control = show({ onPress, onPendingChange });
  fireEvent.click(control);
  fireEvent.click(control);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(haptic).toHaveBeenCalledTimes(1);
  // failureTell drops a ModalClosedError, so the rejection frees the control without a report.
  await act(async () => action.reject(new ModalClosedError()));
  fireEvent.click(control);
  expect(onPress).toHaveBeenCalledTimes(2);
  // The last press starts a new pending phase and reports true again, so just the first two calls
  // are compared.
  expect(onPendingChange.mock.calls.slice(0, 2)).toEqual([[true], [false]]);
});

// The tolerance is 12 and the comparison strict: 12 points still press, 12.5 are a swipe. Outside
// a pager no starting point is recorded, so 40 points press too.
test.each([
  { isInPager: true, moved: 12, presses: 1 },
  { isInPager: true, moved: 12.5, presses: 0 },
  { isInPager: false, moved: 40, presses: 1 },
])('a touch that moved $moved points, in a pager: $isInPager', ({ isInPager, moved, presses }) => {
  const onPress = jest.fn();
  touchAndRelease(show({ onPress }, isInPager), moved);
  expect(onPress).toHaveBeenCalledTimes(presses);
});

test.each([
  ['what lay there when the finger came', () => {}, [0, 1, 0, 0]],
  ['what a finger has set just before by dragging', userActBegin, [0, 0, 1, 0]],
])('a touch that is heard late presses %s', async (_, change, presses) => {
  // Nobody does anything any more.
  await sleep(0);
  jest.useFakeTimers();
  const handlers = [jest.fn(), jest.fn(), jest.fn(), jest.fn()];
  // The shared key makes each rerender update the same Pressable, which remembers its earlier
  // handlers and when they came.
  const [first, second, third, fourth] = handlers.map((onPress) => (
    <Pressable key="row" onPress={onPress} testID="control" />
  ));
  const { rerender } = render(first!);
  jest.advanceTimersByTime(10);
  rerender(second!);
  // Counted from the first render, the touch falls at 20 ms: the second handler came at 10, the
  // third comes at 30 and the fourth at 40. So the second is pressed, unless the user's own act
  // brought the third, which then counts as there all along.
  const touchedAt = performance.now() + 10;
  jest.advanceTimersByTime(20);
  change();
  rerender(third!);
  jest.advanceTimersByTime(10);
  rerender(fourth!);
  finger.touch = { at: touchedAt } as typeof finger.touch;
  fireEvent.click(screen.getByTestId('control'), { detail: 1 });
  jest.useRealTimers();
  expect(handlers.map(({ mock }) => mock.calls.length)).toEqual(presses);
});

test('a screen reader can press inside a pager', () => {
  const onPress = jest.fn();
  // This click has no `detail`, so handlePress gives isSwipe no starting point and it can't pass
  // for a swipe.
  fireEvent.click(show({ onPress }, true));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('the area around a control can be pressed, but is no control for keys and screen readers', () => {
  const onPress = jest.fn();
  const area = show({ accessible: false, onPress });
  // `accessible: false` withholds the role and makes the area unfocusable, which
  // ReanimatedPressable turns into a tab index of -1.
  expect([area.getAttribute('role'), area.tabIndex]).toEqual([null, -1]);
  fireEvent.click(area);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('no haptic plays once the user switched them off', () => {
  uiStoreActions().setHapticEnabled(false);
  fireEvent.click(show({ onPress: jest.fn() }));
  // Switched on again before the expectation, so that a failure here doesn't leave haptics off for
  // later tests.
  uiStoreActions().setHapticEnabled(true);
  expect(haptic).not.toHaveBeenCalled();
});

test('an element shrinks by about five points and keeps its own transform', () => {
  const scaleOf = (size: number) =>
    pressIndicationScale(size).transform[':active-deepest'].at(-1) as { scale: number };
  // The unknown size 0 gives 0.97; the others give 1 - 5 / size, kept within 0.92 and 0.99. So 40
  // gives 0.875, raised to 0.92, and 900 gives about 0.994, lowered to 0.99.
  expect([0, 40, 100, 200, 900].map((size) => scaleOf(size).scale)).toEqual([
    0.97, 0.92, 0.95, 0.975, 0.99,
  ]);
  const turned = [{ rotate: '90deg' }];
  expect(pressIndicationScale(100, turned).transform.default).toEqual([...turned, { scale: 1 }]);
});

test('a loading button is disabled until its action settles', async () => {
  const action = promiseMake();
  const onPress = jest.fn(() => action.value);
  render(
    <ButtonPrimary autoLoading onPress={onPress}>
      <ButtonPrimary.Text>{'Pay'}</ButtonPrimary.Text>
    </ButtonPrimary>,
  );
  const button = screen.getByRole('button', { name: /Pay/ });
  fireEvent.click(button);
  // This demands an empty argument list: the press event must not reach the button's handler.
  expect(onPress).toHaveBeenCalledWith();
  expect(screen.getByRole('progressbar')).toBeTruthy();
  expect(button.getAttribute('aria-disabled')).toBe('true');
  await act(async () => action.resolve());
  expect(screen.queryByRole('progressbar')).toBeNull();
  expect(button.getAttribute('aria-disabled')).toBeNull();
});

// The second handler returns undefined, so Pressable sees no promise and sets no mark itself; it
// has to come from the action that was started.
test.each([
  ['returns', (run: () => Promise<void>) => run()],
  ['only starts', (run: () => Promise<void>) => void run()],
])('whatever is pressed shows that it works until what it %s is done', async (_, onPress) => {
  const action = promiseMake();
  const { result } = renderHook(() => useAction(() => action.value));
  const row = show({ onPress: () => onPress(result.current.run) });
  fireEvent.click(row);
  expect(row.dataset.working).toBeDefined();
  await act(async () => action.resolve());
  expect(row.dataset.working).toBeUndefined();
});

test('a button that loads takes no presses, but keeps the focus', () => {
  const onPress = jest.fn();
  const button = (loading: boolean) => (
    <ButtonSimple
      Button={ButtonPrimary}
      disabled={loading}
      loading={loading}
      onPress={onPress}
      text="Pay"
    />
  );
  const { rerender } = render(button(false));
  const element = screen.getByRole<HTMLButtonElement>('button');
  rerender(button(true));
  fireEvent.click(element);
  expect(onPress).not.toHaveBeenCalled();
  // The native attribute stays off, as it would cost the focus. The click above therefore reaches
  // the element, and code has to ignore it.
  expect([element.disabled, element.getAttribute('aria-disabled')]).toEqual([false, 'true']);
  rerender(button(false));
  fireEvent.click(element);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a part outside its button says so', () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<ButtonPrimary.Text>{'Pay'}</ButtonPrimary.Text>)).toThrow(
    'ButtonPrimary.Text can only be used inside ButtonPrimary',
  );
  jest.restoreAllMocks();
});

test('the end of a long press makes no click, which would hit what it has opened', () => {
  jest.useFakeTimers();
  const control = show({ onLongPress: jest.fn() });
  const touch = { identifier: 0, target: control };
  const hold = (duration: number) => {
    fireEvent.touchStart(control, { touches: [touch], changedTouches: [touch] });
    act(() => jest.advanceTimersByTime(duration));
    // fireEvent returns false once preventDefault has been called, which handleTouchEnd does after
    // a long press has run.
    return fireEvent.touchEnd(control, { touches: [], changedTouches: [touch] });
  };
  // A hold of 100 ms ends before the long-press delay of 450, one of 1000 well after it.
  expect([hold(100), hold(1000)]).toEqual([true, false]);
  jest.useRealTimers();
});

test('a scroll or a tap that a busy phone hears of late is no long press', () => {
  jest.useFakeTimers();
  const onLongPress = jest.fn();
  const onPress = jest.fn();
  const control = show({ onLongPress, onPress });
  const touch = { identifier: 0, target: control };
  const end = () => fireEvent.touchEnd(control, { touches: [], changedTouches: [touch] });
  const hold = (meanwhile: () => void) => {
    fireEvent.touchStart(control, { touches: [touch], changedTouches: [touch] });
    // By now the long press has been noticed but still waits in `hold` for afterPaint, so what
    // happens next can call it off.
    act(() => jest.advanceTimersByTime(501));
    meanwhile();
    act(() => jest.advanceTimersByTime(500));
    end();
    return [onLongPress.mock.calls.length, onPress.mock.calls.length];
  };
  // The counts add up over the three holds. A scroll clears the hold and, being no release,
  // presses nothing.
  expect(hold(() => fireEvent.scroll(control.parentElement!))).toEqual([0, 0]);
  // The fake clock has moved 501 ms, but the events' own time stamps lie less than 450 ms apart,
  // so handlePressOut makes it a plain press.
  expect(hold(end)).toEqual([0, 1]);
  expect(hold(() => {})).toEqual([1, 1]);
  jest.useRealTimers();
});
