import { NO_REPEATS, questionPause, READ_FIRST, touchPause, WAY_OUT } from './touchPause';

const DURATION = 500;

const markOf = (props: object) =>
  `data-${Object.keys((props as { dataSet: object }).dataSet)[0]!.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;

/** A view with a button that answers and one that only closes. */
function viewShow(mark = ''): HTMLElement {
  document.body.innerHTML = `<div ${mark}><i></i><button>Pay</button><button ${markOf(WAY_OUT)}>Close</button></div>`;
  return document.querySelector('div')!;
}

/** What a finger can press now. */
const pressable = () =>
  [...document.querySelectorAll('button')]
    .filter((button) => getComputedStyle(button).pointerEvents !== 'none')
    .map((button) => button.textContent);

/** Nothing is laid out here, so that everything lies at the corner. */
const press = (at: number, target: EventTarget = window) =>
  target.dispatchEvent(new MouseEvent('pointerdown', { bubbles: true, clientX: at, clientY: at }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['a confirmation can be closed, not confirmed', markOf(NO_REPEATS), 0, ['Close']],
  ['a confirmation is for a press elsewhere', markOf(NO_REPEATS), 100, ['Pay', 'Close']],
  ['a form in steps goes on', '', 0, ['Pay', 'Close']],
])('after a press, at its place %s', (_, mark, at, expected) => {
  viewShow();
  press(at);
  touchPause(viewShow(mark), DURATION);
  expect(pressable()).toEqual([]);
  jest.advanceTimersByTime(1200);
  expect(pressable()).toEqual(expected);
  jest.advanceTimersByTime(900);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('what comes later than its view is for no repeated press either', () => {
  const view = viewShow(markOf(NO_REPEATS));
  const pay = view.querySelector('button')!;
  press(100);
  press(0, pay);
  press(0, pay);
  expect(pressable()).toEqual(['Pay', 'Close']);
  const late = view.appendChild(document.createElement('button'));
  late.textContent = 'Sell';
  press(0, late);
  expect(pressable()).toEqual(['Pay', 'Close']);
  jest.advanceTimersByTime(2100);
  press(0, late);
  expect(pressable()).toEqual(['Pay', 'Close', 'Sell']);
});

test('a phone that was too busy to hold a button in time leaves it free', () => {
  const view = viewShow(markOf(NO_REPEATS));
  press(0);
  jest.advanceTimersByTime(1950);
  const late = view.appendChild(document.createElement('button'));
  late.animate = jest.fn();
  late.getBoundingClientRect = () => {
    jest.advanceTimersByTime(30);
    return { left: 0, top: 0, width: 0, height: 0 } as DOMRect;
  };
  press(0, late);
  expect(late.animate).not.toHaveBeenCalled();
});

test('who has scrolled to a button presses it at once', () => {
  const view = viewShow(markOf(NO_REPEATS));
  press(0);
  window.dispatchEvent(new Event('pointercancel'));
  press(0, view.querySelector('button')!);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('a success or a secret that has come isn’t left by a repeated press', () => {
  press(0);
  const view = viewShow();
  view.querySelector('i')!.setAttribute(markOf(READ_FIRST), '');
  touchPause(view, DURATION);
  jest.advanceTimersByTime(1200);
  expect(pressable()).toEqual([]);
  jest.advanceTimersByTime(900);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('a question that changes all the time can be answered after a while, and left at any time', () => {
  const view = viewShow();
  const seen = Array.from({ length: 10 }, () => {
    questionPause(view, DURATION);
    jest.advanceTimersByTime(400);
    return pressable();
  });
  expect(seen[0]).toEqual(['Close']);
  expect(seen.every((each) => each.includes('Close'))).toBe(true);
  expect(seen.at(-1)).toEqual(['Pay', 'Close']);
});
