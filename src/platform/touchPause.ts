import { eventsListen } from './eventsListen';
import { globalStyleAdd } from './globalStyle';
import { AT_ONCE, type Box, controlsNear, covers, type Point } from './touchPlaces';

// A finger that is on its way when the picture changes must not press what has come beneath it. What
// has just come, or moved there, therefore takes no presses for a moment, and a press counts for what
// the finger touched, whatever lies there when it is lifted. Whoever has pressed knows what that brings, and
// presses on as soon as it is in its place. Only a double tap was meant for what was there before, and where
// something confirms or must be read first, any press at the very place of the last one, until something else
// was pressed. Scrolling, dragging and fields work at once, and so do the keyboard and screen readers, which
// press without a finger. `pressRule.ts` judges the presses.

/**
 * The latest pause of each view, and when it ends, by the clock of events. Where the press was that has
 * brought the view, it takes longer.
 */
export const pauses = new WeakMap<Element, { end: number; endAtPress: number }>();

/** Buttons that are held back by themselves, until when, and whether only from a repeated press. */
export const holds = new Map<Element, { end: number; isRepeat: boolean }>();

/** Views whose question has changed: when that began to happen all the time, and the latest change. */
const questions = new WeakMap<Element, { since: number; at: number }>();

/** Properties of a view that scrolls, and may do so also while nothing in it can be pressed. */
export const SCROLLS = { dataSet: { scrolls: '' } } as object;

/** The same for one that puts the keyboard away when a finger scrolls it. */
export const SCROLLS_KEYBOARD_AWAY = { dataSet: { scrolls: 'keyboardAway' } } as object;

/** Properties of a pad that somebody types on. It takes touches as soon as it is in sight. */
export const TYPED_ON = { dataSet: { typedOn: '' } } as object;

/** Properties of a view whose buttons confirm: a repeated press isn't meant for them. */
export const NO_REPEATS = { dataSet: { noRepeats: '' } } as object;

/** Properties of what is to be read before it is left: a success, or a secret that is shown once. */
export const READ_FIRST = { dataSet: { readFirst: '' } } as object;

/** Properties of a button that only closes what asks. */
export const WAY_OUT = { dataSet: { wayOut: '' } } as object;

const NOT_REPEATED = '[data-no-repeats] :not([data-way-out])';

/** What shows that a button is held back, unless that is over at once. */
const HELD = 'held';
const BRIEF = 300;
/** For so many milliseconds a press at the same place counts as a repeated one. */
const REPEAT = 2000;
/** And for so many it may be a double tap. */
const DOUBLE_TAP = 700;
/** Points by which two presses at the same place differ. */
export const JITTER = 8;
/** A question that changes again within the first of these is held back for no longer than the second. */
const QUESTION_REST = 1500;
const QUESTION_HOLD_MAX = 3000;

/** A row that can be pressed anywhere is there for fingers only: others meet the control in it. */
export const BUTTON = ':is(button,a,[role=tab],[role=presentation],[tabindex="0"])';

// Whoever asks what lies under a finger gets the truth, so that a test's click waits.
globalStyleAdd(
  ':is([data-touch-pause],[data-touch-held]),:is([data-touch-pause],[data-touch-held]) *{pointer-events:none!important}' +
    `[data-touch-pause] ${AT_ONCE}{pointer-events:auto!important}`,
);

/** Where an element comes to rest, however far it still has to slide. */
function restingBox(element: HTMLElement): Box {
  let left = 0;
  let top = 0;
  for (let each: Element | null = element; each instanceof HTMLElement; each = each.offsetParent) {
    left += each.offsetLeft - (each.offsetParent?.scrollLeft ?? 0);
    top += each.offsetTop - (each.offsetParent?.scrollTop ?? 0);
  }
  return { left, top, width: element.offsetWidth, height: element.offsetHeight };
}

function buttonsOf(view: Element): HTMLElement[] {
  return [...view.querySelectorAll<HTMLElement>(BUTTON)].filter(
    (button) => !button.closest('[inert]'),
  );
}

/** Holds back presses on one button, which shows it. */
function buttonHold(button: HTMLElement, end: number, isRepeat = false): void {
  const duration = end - performance.now();
  // A busy phone may have taken longer than that to find the button.
  if (duration <= 0 || end <= (holds.get(button)?.end ?? 0)) return;
  holds.set(button, { end, isRepeat });
  button.setAttribute('data-touch-held', '');
  if (duration > BRIEF) {
    button.animate?.([{ opacity: 0.5 }, { opacity: 0.5, offset: 0.8 }, {}], { duration, id: HELD });
  }
  setTimeout(() => {
    if (holds.get(button)?.end === end) button.removeAttribute('data-touch-held');
  }, duration);
}

export function holdEnd(button: Element): void {
  holds.delete(button);
  button.removeAttribute('data-touch-held');
  for (const motion of button.getAnimations?.() ?? []) if (motion.id === HELD) motion.cancel();
}

/** What a finger touched, which is what it presses. */
export type Touch = Point & {
  at: number;
  target: EventTarget | null;
  control: Element | null;
  /** The controls in its reach, and where: browsers give a touch between them to the nearest. */
  near: Map<Element, Box>;
  /** What lay there was held back, or was something else just before. Browsers may press what is beside it. */
  isOff: boolean;
};

type Press = Point & { at: number; path: EventTarget[]; pointerId: number };

/** What `pressRule.ts` has noted of it. */
export const finger: {
  /** The latest press that wasn't held back, with what lay under the finger. */
  latest?: Press;
  /** What is pressed now. */
  touch?: Touch;
  touchedAt: number;
} = { touchedAt: 0 };

/** Holds back buttons that have come beneath the latest press and aren't meant by another one. */
export function repeatsHold(view: Element, buttons = buttonsOf(view)): void {
  const press = finger.latest;
  if (!press || press.at + REPEAT <= performance.now()) return;
  const isToRead = view.querySelector('[data-read-first]:not([inert] *)');
  for (const button of buttons) {
    if (!isToRead && !button.matches(NOT_REPEATED)) continue;
    const boxes = [restingBox(button), button.getBoundingClientRect()];
    if (boxes.some((box) => covers(box, press, JITTER)))
      buttonHold(button, press.at + REPEAT, true);
  }
}

/** Holds back a repeated press on a button that has become another one beneath the finger. */
export function repeatHold(button: HTMLElement): void {
  if (finger.latest) buttonHold(button, finger.latest.at + REPEAT, true);
}

/** Ends the pause of a view. */
export function viewOpen(view: Element): void {
  if (!view.hasAttribute('data-touch-pause')) return;
  view.removeAttribute('data-touch-pause');
  repeatsHold(view);
  if (!finger.latest) return;
  // A slow phone may have brought it long after the press.
  const end = Math.min(pauses.get(view)!.endAtPress, finger.latest.at + DOUBLE_TAP);
  if (end <= performance.now()) return;
  for (const control of controlsNear(finger.latest)) {
    const isHeld = control.matches(BUTTON) && !control.matches(AT_ONCE);
    if (isHeld && view.contains(control)) buttonHold(control, end, true);
  }
}

/**
 * Holds back presses on a view until `duration` milliseconds after the phone has drawn it as it is
 * now; without a duration, until the next pause. What a press has brought or uncovered is held back for
 * `durationAsked`, and for all of `duration` only where that press was.
 */
export function touchPause(view: unknown, duration?: number, durationAsked = duration): void {
  // What is covered can't be pressed anyway. Its pause comes when it is uncovered.
  if (!(view instanceof HTMLElement) || view.inert) return;
  const pause = { end: Number.POSITIVE_INFINITY, endAtPress: 0 };
  pauses.set(view, pause);
  view.setAttribute('data-touch-pause', '');
  if (duration === undefined) return;
  // Where that was nobody knows before the rule has come.
  const wait = isPressing && finger.touchedAt > 0 ? durationAsked! : duration;
  const count = () => {
    const now = performance.now();
    pause.end = now + wait;
    pause.endAtPress = now + duration;
    repeatsHold(view);
    setTimeout(() => {
      if (pauses.get(view) === pause) viewOpen(view);
    }, wait);
  };
  // A second frame begins only when the first one is drawn.
  requestAnimationFrame(() => requestAnimationFrame(count));
}

/** Holds back the buttons that answer what a view asks now, but never the way out, and none for ever. */
export function questionPause(view: unknown, duration: number): void {
  if (!(view instanceof HTMLElement)) return;
  const at = performance.now();
  const last = questions.get(view);
  const since = last && at < last.at + QUESTION_REST ? last.since : at;
  questions.set(view, { since, at });
  const end = Math.min(at + duration, since + QUESTION_HOLD_MAX);
  if (end <= at) return;
  const buttons = buttonsOf(view);
  for (const button of buttons) if (!button.matches('[data-way-out]')) buttonHold(button, end);
  // Whoever has just confirmed meant the former question.
  repeatsHold(view, buttons);
}

/** Calls back whenever the phone begins to move a view by its style's transition. */
export function moveStartListen(view: unknown, onStart: () => void): () => void {
  if (!(view instanceof HTMLElement)) return () => {};
  const onTransition = ({ target }: Event) => {
    if (target === view) onStart();
  };
  return eventsListen(view, { transitionstart: onTransition });
}

/** What a user presses with, drags, or leaves a screen by. */
const PRESSES = ['click', 'keydown', 'pointerup', 'popstate', 'touchend'];
/** What changes a control at once. */
const ACTIONS = ['click', 'focusout', 'input', 'keydown'];

let presses = 0;
let pressedAt = Number.NEGATIVE_INFINITY;
let isActing = false;
let isPressing = false;

/** How often something was pressed, also with a key or by a screen reader. */
export function pressCount(): number {
  return presses;
}

/** When that was last, as `performance.now()` has it. */
export function pressTime(): number {
  return pressedAt;
}

/** Whether what changes now is what the user does at this moment, and doesn't change by itself. */
export function isUserActing(): boolean {
  return isActing;
}

/** Counts what changes before the next task as the user's. A press or a key tells of itself; a drag doesn't. */
export function userActBegin(): void {
  isActing = true;
  setTimeout(() => {
    isActing = false;
  });
}

/** What is still to be worked out of what the user has done. */
export const userActRests = new Set<() => void>();

/**
 * Works out in a moment what follows from a change. It is the user's if that is, and then done before
 * the next press. Returns the way to drop it.
 */
export function userActFollow(work: () => void): () => void {
  const isUsers = isActing;
  const run = () => {
    drop();
    if (isUsers) userActBegin();
    work();
  };
  const timer = setTimeout(run);
  const drop = () => {
    clearTimeout(timer);
    userActRests.delete(run);
  };
  if (isUsers) userActRests.add(run);
  return drop;
}

/** Whether what changed by itself then did so after the finger had touched that presses now. */
export function isChangedUnder(changedAt: number): boolean {
  return !!finger.touch && changedAt > finger.touch.at;
}

/** What a press changes is drawn before the next task. */
function pressBegin(): void {
  isPressing = true;
  setTimeout(() => {
    isPressing = false;
  });
}

function onAction({ type }: Event): void {
  if (type === 'click') {
    presses += 1;
    pressedAt = performance.now();
  }
  if (PRESSES.includes(type)) pressBegin();
  // A finger that is lifted changes nothing yet: the click that follows does.
  if (ACTIONS.includes(type)) userActBegin();
}

/** Whether what comes now is what the user has just asked for by a press. */
export function userIsPressing(): boolean {
  return isPressing;
}

/** For what a press has begun and the phone ends later, such as a sheet that moves away: it counts as pressed. */
export function pressContinue(work: () => void): () => void {
  if (!isPressing) return work;
  return () => {
    pressBegin();
    work();
  };
}

if (typeof window !== 'undefined') {
  for (const type of new Set([...PRESSES, ...ACTIONS])) {
    window.addEventListener(type, onAction, { capture: true });
  }
}
