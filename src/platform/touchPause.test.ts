/*
 * Drives the pauses with fake timers and reads the outcome from each button's computed
 * `pointer-events`, so the injected style rules are tested too. The first tests dispatch plain
 * events to modules loaded once, whose latest press lasts from one test to the next; hence some
 * begin with a press at 100 to get away from the corner. The later ones load their own copy
 * through `ruleLoad` and hand events straight to its listeners. Times count from the press, plus
 * two animation frames wherever `touchPause` is used.
 */
import './pressRule';
import {
  isUserActing,
  NO_REPEATS,
  questionPause,
  READ_FIRST,
  TYPED_ON,
  touchPause,
  userActBegin,
  userActFollow,
  userIsPressing,
  WAY_OUT,
} from './touchPause';

const DURATION = 500;

/**
 * Turns the first key of `dataSet` into its attribute, as `noRepeats` becomes `data-no-repeats`;
 * the value is dropped, since the selectors ask only whether the attribute is there.
 */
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
afterEach(() => {
  jest.useRealTimers();
  // Undoes the spies of `ruleLoad`. `elementFromPoint` is assigned, not spied on, so it has to be
  // reset by hand.
  jest.restoreAllMocks();
  // Nobody knows here what lies where, unless a test tells.
  document.elementFromPoint = () => null;
});

test.each([
  ['a confirmation can be closed, not confirmed', markOf(NO_REPEATS), 0, ['Close']],
  ['a confirmation is for a press elsewhere', markOf(NO_REPEATS), 100, ['Pay', 'Close']],
  ['a form in steps goes on', '', 0, ['Pay', 'Close']],
])('after a press, at its place %s', (_, mark, at, expected) => {
  viewShow();
  press(at);
  touchPause(viewShow(mark), DURATION);
  expect(pressable()).toEqual([]);
  // The pause ends after two frames and 500 ms, at about 532. What is still held at 1200 is
  // therefore held as a repeat, which lasts 2000 ms from the press.
  jest.advanceTimersByTime(1200);
  expect(pressable()).toEqual(expected);
  jest.advanceTimersByTime(900);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('what a press has brought takes the next one once it is in its place, except where that press was', () => {
  press(0);
  // The click sets `isPressing`, which lasts only until the next task. `touchPause` must be called
  // before any timer runs, or it would wait the full 500 ms instead of 300.
  window.dispatchEvent(new MouseEvent('click'));
  const [there, elsewhere] = viewShow().querySelectorAll('button');
  document.elementFromPoint = (x) => (x < 50 ? there! : elsewhere!);
  touchPause(document.querySelector('div'), DURATION, 300);
  // The view opens at about 332, but the button under the press stays held until `endAtPress`,
  // about 532, which comes before the 700 ms of `DOUBLE_TAP`.
  jest.advanceTimersByTime(350);
  expect(pressable()).toEqual(['Close']);
  jest.advanceTimersByTime(200);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('a pad takes touches at once, also where its button was', () => {
  press(0);
  const view = viewShow();
  view.innerHTML = `<p ${markOf(TYPED_ON)}><button>1</button></p><button>Log out</button>`;
  touchPause(view, DURATION);
  // The pause still has some 430 ms to run, so only the style for `AT_ONCE` lets the digit
  // through; "Log out" in the same view waits.
  jest.advanceTimersByTime(100);
  expect(pressable()).toEqual(['1']);
});

test('a row that changes by itself just when the finger is lifted isn’t what that has asked for', () => {
  window.dispatchEvent(new Event('touchend'));
  // `touchend` is among `PRESSES` but not among `ACTIONS`.
  expect([userIsPressing(), isUserActing()]).toEqual([true, false]);
});

test('a touch finds all worked out that follows from what was typed, and nothing else sooner', () => {
  const done: string[] = [];
  // Asked for before `userActBegin`, so it isn't the user's: it stays out of `userActRests` and
  // waits for its timer.
  userActFollow(() => done.push('balance'));
  userActBegin();
  userActFollow(() => done.push('dropped'))();
  // `run` calls `userActBegin` before the work, so that "total", asked for within it, is the
  // user's as well and is done before the press.
  userActFollow(() => {
    done.push('amount');
    userActFollow(() => done.push('total'));
  });
  press(0);
  expect(done).toEqual(['amount', 'total']);
  jest.runAllTimers();
  expect(done).toEqual(['amount', 'total', 'balance']);
});

test('what comes later than its view is for no repeated press either', () => {
  const view = viewShow(markOf(NO_REPEATS));
  const pay = view.querySelector('button')!;
  press(100);
  press(0, pay);
  press(0, pay);
  expect(pressable()).toEqual(['Pay', 'Close']);
  // No pause is begun for this button, so it is free until a press meets it and finds that it
  // repeats the last one.
  const late = view.appendChild(document.createElement('button'));
  late.textContent = 'Sell';
  press(0, late);
  expect(pressable()).toEqual(['Pay', 'Close']);
  jest.advanceTimersByTime(2100);
  press(0, late);
  expect(pressable()).toEqual(['Pay', 'Close', 'Sell']);
});

test('a repeated press doesn’t confirm a price that the first one has brought', () => {
  const view = viewShow(markOf(NO_REPEATS));
  const pay = view.querySelector('button')!;
  press(100);
  press(0, pay);
  jest.advanceTimersByTime(200);
  // At 200 this holds "Pay" until 700, then `repeatsHold` extends that to 2000. The timer of the
  // shorter hold finds another end and leaves the attribute alone.
  questionPause(view, DURATION);
  jest.advanceTimersByTime(1000);
  expect(pressable()).toEqual(['Close']);
  jest.advanceTimersByTime(900);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('a phone that was too busy to hold a button in time leaves it free', () => {
  const view = viewShow(markOf(NO_REPEATS));
  press(0);
  jest.advanceTimersByTime(1950);
  const late = view.appendChild(document.createElement('button'));
  late.animate = jest.fn();
  // Measuring takes 30 ms of the fake clock while only 50 ms of `REPEAT` are left, so the time can
  // run out between finding the button and holding it.
  late.getBoundingClientRect = () => {
    jest.advanceTimersByTime(30);
    return { left: 0, top: 0, width: 0, height: 0 } as DOMRect;
  };
  press(0, late);
  expect(late.animate).not.toHaveBeenCalled();
});

test.each([
  ['scrolled to a button', 'pointercancel'],
  ['used a key in between', 'keydown'],
])('who has %s presses it at once', (_, type) => {
  const view = viewShow(markOf(NO_REPEATS));
  press(0);
  window.dispatchEvent(new Event(type));
  press(0, view.querySelector('button')!);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('a success or a secret that has come isn’t left by a repeated press', () => {
  press(0);
  const view = viewShow();
  // The mark is on something inside the view, where `repeatsHold` looks for it. It then holds the
  // way out too, which `NO_REPEATS` would spare.
  view.querySelector('i')!.setAttribute(markOf(READ_FIRST), '');
  touchPause(view, DURATION);
  jest.advanceTimersByTime(1200);
  expect(pressable()).toEqual([]);
  jest.advanceTimersByTime(900);
  expect(pressable()).toEqual(['Pay', 'Close']);
});

test('a question that changes all the time can be answered after a while, and left at any time', () => {
  const view = viewShow();
  // Changes 400 ms apart fall within `QUESTION_REST`, so `since` stays at 0 and no hold goes
  // beyond 3000. The change at 2800 would hold until 3300 but ends at 3000; the one at 3200 holds
  // nothing.
  const seen = Array.from({ length: 10 }, () => {
    questionPause(view, DURATION);
    jest.advanceTimersByTime(400);
    return pressable();
  });
  expect(seen[0]).toEqual(['Close']);
  expect(seen.every((each) => each.includes('Close'))).toBe(true);
  expect(seen.at(-1)).toEqual(['Pay', 'Close']);
});

/** The rule with the listeners that a browser calls: no test's own events pass for a user's. */
function ruleLoad(vendor: string) {
  jest.spyOn(navigator, 'vendor', 'get').mockReturnValue(vendor);
  // Must come before the modules load, since they add their listeners while loading.
  const listen = jest.spyOn(window, 'addEventListener');
  let pauses!: typeof import('./touchPause');
  // Both are loaded in one registry, so they share `finger` and `holds` with each other but not
  // with the copy imported above.
  jest.isolateModules(() => {
    require('./pressRule');
    pauses = require('./touchPause');
  });
  const tell = (type: string, event: object) => {
    for (const [each, listener] of listen.mock.calls) {
      // A script can't dispatch an event with `isTrusted` set, so the listeners get a plain object
      // with just the fields given here.
      if (each === type) (listener as (event: object) => void)({ type, isTrusted: true, ...event });
    }
  };
  /** Presses a control as a browser does, which tells of the touch before it makes a click of it. */
  const press = (target: HTMLElement, touch: object, clientX = 0) => {
    const at = { clientX: 0, clientY: 0, target, timeStamp: performance.now() };
    tell('pointerdown', { ...at, ...touch, pointerId: 1, composedPath: () => [target] });
    let isStopped = false;
    const stop = () => {
      isStopped = true;
    };
    // Either way of stopping the click counts, and the target is then not clicked. A control that
    // the rule clicks itself still hears of it.
    const click = { detail: 1, preventDefault: stop, stopImmediatePropagation: stop };
    tell('click', { ...at, ...click, clientX });
    if (!isStopped) target.click();
  };
  return { ...pauses, press };
}

const FINGER = { pointerType: 'touch', width: 24, height: 24, pressure: 1 };
const MOUSE = { pointerType: 'mouse', width: 1, height: 1, pressure: 0.5 };

const SIZELESS = { ...FINGER, width: 0, height: 0 };
const APPLE = 'Apple Computer, Inc.';

// The third and fifth rows send the same pointer and differ only in the vendor: without pressure
// it is a mouse in one browser and a screen reader in another.
test.each([
  ['a finger', 'Buy', FINGER, ''],
  ['a mouse', 'Buy', MOUSE, ''],
  ['a mouse in Safari', 'Buy', { ...MOUSE, pressure: 0 }, APPLE],
  ['a finger without a size', 'Max.', SIZELESS, ''],
  ['a screen reader', 'Max.', { ...MOUSE, pressure: 0 }, ''],
  ['a screen reader on an iPhone', 'Max.', { ...SIZELESS, pressure: 0 }, APPLE],
])('where “Buy” covers “Max.”, %s presses “%s”', (_, expected, press, vendor) => {
  const rule = ruleLoad(vendor);
  document.body.innerHTML = '<button>Max.</button><button>Buy</button>';
  const [target, cover] = document.querySelectorAll('button');
  document.elementFromPoint = () => cover!;
  const pressed: (string | null)[] = [];
  for (const button of [target!, cover!]) {
    button.onclick = () => pressed.push(button.textContent);
  }
  rule.press(target!, press);
  expect(pressed).toEqual([expected]);
});

test('a broad finger on a button that is held back doesn’t press the one beside it, which browsers choose', () => {
  const rule = ruleLoad('');
  const [held, beside] = viewShow().querySelectorAll('button');
  const place = { left: 20, top: 0, width: 50, height: 0 } as DOMRect;
  beside!.getBoundingClientRect = () => place;
  // Where the held button lies nothing is found, as `pointer-events: none` hides it from this
  // question in a browser.
  document.elementFromPoint = (x) => (x < 10 ? null : beside!);
  beside!.onclick = jest.fn();
  rule.questionPause(held!.parentElement, DURATION);
  // The finger touches at 0, but the click comes at 20, within the neighbour: the browser has
  // moved it there.
  rule.press(beside!, FINGER, 20);
  expect(beside!.onclick).not.toHaveBeenCalled();
  jest.advanceTimersByTime(DURATION);
  rule.press(beside!, FINGER, 20);
  expect(beside!.onclick).toHaveBeenCalled();
});

test('a double tap types nothing on the pad that it has brought, whose first digit counts wherever it lies', () => {
  const rule = ruleLoad('');
  // `touchPause` takes the shorter wait only if `touchedAt` is above 0, so the touch mustn't come
  // at the very start of the clock.
  jest.advanceTimersByTime(100);
  rule.press(document.body, FINGER);
  const key = viewShow(markOf(TYPED_ON)).querySelector('button')!;
  document.elementFromPoint = () => key;
  key.onclick = jest.fn();
  rule.touchPause(document.body, DURATION, 300);
  // At 200 ms the body's pause still runs; at 400 it is over. `viewOpen` exempts what matches
  // `AT_ONCE` from the longer hold at the place of the press, so the digit counts.
  for (const count of [0, 1]) {
    jest.advanceTimersByTime(200);
    rule.press(key, FINGER);
    expect(key.onclick).toHaveBeenCalledTimes(count);
  }
});
