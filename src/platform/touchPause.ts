import { eventsListen } from './eventsListen';
import { globalStyleAdd } from './globalStyle';
import { pressHasFinger } from './pressHasFinger';
import { type Box, CONTROL, covers, isMovedUnder, type Point, TEXT_FIELD } from './touchMoves';

// A finger that is on its way when the picture changes must not press what has come beneath it. What
// has just come, or moved there, therefore takes no presses for a moment, and a press counts for what
// the finger touched, whatever lies there when it is lifted. Another press at the very place of the last
// one was meant for what was there before: what confirms, leads away or must be read first waits
// longer there, until something else was pressed. Whoever has pressed knows what that brings, and presses
// on as soon as it is in its place. Scrolling, dragging and fields work at once, and so do the keyboard
// and screen readers, which press without a finger.

/**
 * The latest pause of each view, and when it ends, by the clock of events. Where the press was that has
 * brought the view, it takes longer.
 */
const pauses = new WeakMap<Element, { end: number; endAtPress: number }>();

/** Buttons that are held back by themselves, until when, and whether only from a repeated press. */
const holds = new Map<Element, { end: number; isRepeat: boolean }>();

/** Views whose question has changed: when that began to happen all the time, and the latest change. */
const questions = new WeakMap<Element, { since: number; at: number }>();

/** Properties of a view that scrolls, and may do so also while nothing in it can be pressed. */
export const SCROLLS = { dataSet: { scrolls: '' } } as object;

/** The same for one that puts the keyboard away when a finger scrolls it. */
export const SCROLLS_KEYBOARD_AWAY = { dataSet: { scrolls: 'keyboardAway' } } as object;

/** Properties of a view that is waited for, and pressed as soon as it is in sight: the pad of a lock. */
export const TOUCHES_AT_ONCE = { dataSet: { touchesAtOnce: '' } } as object;

/** Properties of a pad that somebody types on: of its digits only the last can be one too many. */
export const TYPED_ON = { dataSet: { typedOn: '' } } as object;

/** Properties of a view whose buttons confirm or lead away: a repeated press isn't meant for them. */
export const NO_REPEATS = { dataSet: { noRepeats: '' } } as object;

/** Properties of what is to be read before it is left: a success, or a secret that is shown once. */
export const READ_FIRST = { dataSet: { readFirst: '' } } as object;

/** Properties of a button that only closes what asks. */
export const WAY_OUT = { dataSet: { wayOut: '' } } as object;

/** What shows that a button is held back, unless that is over at once. */
const HELD = 'held';
const BRIEF = 300;
/** For so many milliseconds a press at the same place counts as a repeated one. */
const REPEAT = 2000;
/** Points by which two presses at the same place differ. */
const JITTER = 8;
/** A question that changes again within the first of these is held back for no longer than the second. */
const QUESTION_REST = 1500;
const QUESTION_HOLD_MAX = 3000;

/** A row that can be pressed anywhere is there for fingers only: others meet the control in it. */
const BUTTON = ':is(button,a,[role=tab],[role=presentation],[tabindex="0"])';

// Whoever asks what lies under a finger gets the truth, so that a test's click waits.
globalStyleAdd(
  ':is([data-touch-pause],[data-touch-held]),:is([data-touch-pause],[data-touch-held]) *{pointer-events:none!important}' +
    `[data-touch-pause] :is([data-scrolls],[data-touches-at-once] *,${TEXT_FIELD}){pointer-events:auto!important}`,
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

function holdEnd(button: Element): void {
  holds.delete(button);
  button.removeAttribute('data-touch-held');
  for (const motion of button.getAnimations?.() ?? []) if (motion.id === HELD) motion.cancel();
}

/** With what lay under the finger. */
let latest:
  | (Point & { at: number; isTyped: boolean; path: EventTarget[]; pointerId: number })
  | undefined;

/** Holds back buttons that have come beneath the latest press and aren't meant by another one. */
function repeatsHold(view: Element, buttons = buttonsOf(view)): void {
  const press = latest;
  const end = press ? press.at + REPEAT : 0;
  if (!press || end <= performance.now()) return;
  const isToRead = view.querySelector('[data-read-first]:not([inert] *)');
  for (const button of buttons) {
    const isRisky = !press.isTyped && button.matches('[data-no-repeats] :not([data-way-out])');
    if (!isToRead && !isRisky) continue;
    const boxes = [restingBox(button), button.getBoundingClientRect()];
    if (boxes.some((box) => covers(box, press, JITTER))) buttonHold(button, end, true);
  }
}

/** Holds back a repeated press on a button that has become another one beneath the finger. */
export function repeatHold(button: HTMLElement): void {
  if (latest) buttonHold(button, latest.at + REPEAT, true);
}

function open(view: Element): void {
  if (!view.hasAttribute('data-touch-pause')) return;
  view.removeAttribute('data-touch-pause');
  repeatsHold(view);
  const { endAtPress } = pauses.get(view)!;
  if (!latest || endAtPress <= performance.now()) return;
  for (const control of controlsNear(latest)) {
    if (view.contains(control) && control.matches(BUTTON)) buttonHold(control, endAtPress, true);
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
  const wait = isPressing ? durationAsked! : duration;
  const count = () => {
    const now = performance.now();
    pause.end = now + wait;
    pause.endAtPress = now + duration;
    repeatsHold(view);
    setTimeout(() => {
      if (pauses.get(view) === pause) open(view);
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
  for (const button of buttonsOf(view)) {
    if (!button.matches('[data-way-out]')) buttonHold(button, end);
  }
}

/** Calls back whenever the phone begins to move a view by its style's transition. */
export function moveStartListen(view: unknown, onStart: () => void): () => void {
  if (!(view instanceof HTMLElement)) return () => {};
  const onTransition = ({ target }: Event) => {
    if (target === view) onStart();
  };
  return eventsListen(view, { transitionstart: onTransition });
}

/** What a finger touched, which is what it presses. */
type Touch = Point & {
  at: number;
  target: EventTarget | null;
  control: Element | null;
  /** What that said. */
  text: string | undefined;
  /** The controls in its reach, and where: browsers give a touch between them to the nearest. */
  near: Map<Element, Box>;
  /** Something else lay there just before. */
  isMoved: boolean;
  /** Something was typed just before, which may show its effect a moment late. */
  isAfterTyping: boolean;
};

/** Points around a finger in which browsers look for something to press. */
const REACH = 16;
/** Milliseconds within which what changes is taken for the effect of what was typed. */
const TYPING = 1000;

/** What a user presses with, drags, or leaves a screen by. */
const PRESSES = ['click', 'keydown', 'pointerup', 'popstate', 'touchend'];

/** By the browser's number for the finger, the latest last. */
const touches = new Map<number, Touch>();
const FINGERS = 5;
/** What is pressed now. */
let touch: Touch | undefined;
let touchedAt = 0;
let presses = 0;
let pressedAt = Number.NEGATIVE_INFINITY;
let typedAt = Number.NEGATIVE_INFINITY;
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

/** When a finger touched last, as `performance.now()` has it. */
export function touchTime(): number {
  return touchedAt;
}

/** Whether the latest press was a finger's or a mouse's. */
export function fingerIsPressing(): boolean {
  return touch !== undefined;
}

/** Whether what changes now is what the user does at this moment, and doesn't change by itself. */
export function isUserActing(): boolean {
  return isActing;
}

/** Whether what changed by itself then did so after the finger had touched that presses now. */
export function isChangedUnder(changedAt: number): boolean {
  if (!touch || changedAt <= touch.at) return false;
  const { control, isAfterTyping, text } = touch;
  // A button that says the same may have heard late of what was typed. A row is another one.
  return !isAfterTyping || control?.textContent !== text;
}

/** Whether a view came, or was uncovered, too shortly before the latest touch. */
function isPaused(target: Element): boolean {
  for (let view: Element | null = target; view; view = view.parentElement) {
    if ((pauses.get(view)?.end ?? 0) > touchedAt) return true;
  }
  return false;
}

/** Whether one is under the finger, which finds what lies beneath it. What lies over it comes later. */
function isHeld(event: MouseEvent): boolean {
  return [...holds.keys()].some((button) => {
    const place = button.compareDocumentPosition(event.target as Node);
    const isOver = place === Node.DOCUMENT_POSITION_FOLLOWING;
    return !isOver && !button.closest('[inert]') && covers(button.getBoundingClientRect(), event);
  });
}

/** Buttons under the finger that came later than their view, or moved there, since the latest press. */
function buttonsLate(path: EventTarget[]): HTMLElement[] {
  const press = latest;
  if (!press) return [];
  return path.filter(
    (each): each is HTMLElement =>
      each instanceof HTMLElement &&
      each.matches(BUTTON) &&
      !press.path.includes(each) &&
      covers(each.getBoundingClientRect(), press),
  );
}

function controlAt(clientX: number, clientY: number): HTMLElement | null {
  return document.elementFromPoint?.(clientX, clientY)?.closest<HTMLElement>(CONTROL) ?? null;
}

/** What lies in a finger's reach. */
function controlsNear({ clientX, clientY }: Point): Set<HTMLElement> {
  const reach = [-REACH, 0, REACH];
  const controls = reach.flatMap((right) =>
    reach.map((down) => controlAt(clientX + right, clientY + down)),
  );
  return new Set(controls.filter((control) => control !== null));
}

function touchNote(event: PointerEvent, isMoved: boolean): Touch {
  const { clientX, clientY, pointerType, target, timeStamp: at, width } = event;
  const near = new Map<Element, Box>();
  for (const control of pointerType === 'touch' ? controlsNear(event) : []) {
    near.set(control, control.getBoundingClientRect());
  }
  const isAfterTyping = at < typedAt + TYPING;
  // Some phones tell no size of a finger: then it may be none, and only the target is certain.
  const control =
    width < 1 && target instanceof Element ? target.closest(CONTROL) : controlAt(clientX, clientY);
  const text = control?.textContent;
  return { at, clientX, clientY, control, isAfterTyping, isMoved, near, target, text };
}

function onPointerDown(event: PointerEvent): void {
  if (!pressHasFinger(event)) {
    touches.clear();
    return;
  }
  touchedAt = event.timeStamp;
  // A busy phone may be late to notice that a pause is over.
  const paused = [...document.querySelectorAll('[data-touch-pause]')].filter((view) => {
    if ((pauses.get(view)?.end ?? 0) > touchedAt) return true;
    open(view);
    return false;
  });
  for (const [button, { end }] of holds) if (end <= touchedAt) holdEnd(button);
  const isMoved = isMovedUnder(event, touchedAt);
  const touched = touchNote(event, isMoved);
  touches.delete(event.pointerId);
  touches.set(event.pointerId, touched);
  for (const pointerId of touches.keys()) if (touches.size > FINGERS) touches.delete(pointerId);
  const path = event.composedPath();
  repeatsHold(document.body, buttonsLate(path));
  const isIgnored =
    isMoved || isHeld(event) || paused.some((view) => covers(view.getBoundingClientRect(), event));
  if (isIgnored) return;
  const { clientX, clientY, pointerId } = event;
  const isTyped = !!touched.control?.closest('[data-typed-on]');
  latest = { clientX, clientY, at: performance.now(), isTyped, path, pointerId };
}

/** A finger that scrolls has pressed nothing that the next one could repeat. */
function onPointerCancel({ pointerId }: PointerEvent): void {
  touches.delete(pointerId);
  if (latest?.pointerId === pointerId) latest = undefined;
}

function isAtPlace(control: Element, { left, top }: Box): boolean {
  const now = control.getBoundingClientRect();
  return Math.hypot(now.left - left, now.top - top) < JITTER;
}

/** Whether the finger touched what lies under it when it is lifted. */
function isTouched(control: Element | null, { control: touched, near }: Touch): boolean {
  const place = control && near.get(control);
  return control === touched || (!!place && isAtPlace(control, place));
}

let isPassedOn = false;

/** Presses what the finger touched, where that is still offered. */
function pressPassOn(event: MouseEvent, { control, target, ...from }: Touch): void {
  if (!control?.isConnected || control.closest('[inert]')) return;
  if (holds.has(control) || isPaused(control)) return;
  const { clientX, clientY, detail } = event;
  // Whoever drags the mouse off a button has thought better of it.
  if (Math.hypot(clientX - from.clientX, clientY - from.clientY) > REACH) return;
  const press = { bubbles: true, cancelable: true, clientX, clientY, detail, view: window };
  const isWithin = target instanceof Element && control.contains(target);
  isPassedOn = true;
  (isWithin ? target : control).dispatchEvent(new MouseEvent('click', press));
  isPassedOn = false;
}

/** What the finger touched that makes this click. Older browsers don't tell which one it was. */
function touchTake({ pointerId = -1 }: Partial<PointerEvent>): Touch | undefined {
  const finger = touches.has(pointerId) ? pointerId : [...touches.keys()].at(-1);
  if (finger === undefined) return undefined;
  const taken = touches.get(finger);
  touches.delete(finger);
  return taken;
}

/** A press that began during a pause counts for nothing, also when it ends after it. */
function onClick(event: MouseEvent): void {
  if (isPassedOn) return;
  presses += 1;
  pressedAt = performance.now();
  touch = event.isTrusted && event.detail > 0 ? touchTake(event) : undefined;
  if (!touch || !(event.target instanceof Element)) return;
  if (event.target.closest('[data-touches-at-once]')) return;
  const control = event.target.closest(CONTROL);
  const isMeant = !touch.isMoved && !isHeld(event) && !isPaused(event.target);
  if (isMeant && isTouched(control, touch)) {
    if (control) for (const [button, { isRepeat }] of holds) if (isRepeat) holdEnd(button);
    return;
  }
  event.preventDefault();
  event.stopImmediatePropagation();
  if (!touch.isMoved && !isTouched(control, touch)) pressPassOn(event, touch);
}

/** What an event changes is drawn before the next task. */
function actionBegin(isPress: boolean): void {
  isActing = true;
  isPressing ||= isPress;
  setTimeout(() => {
    isActing = false;
    isPressing = false;
  });
}

function onAction({ type }: Event): void {
  if (type === 'input') typedAt = performance.now();
  actionBegin(PRESSES.includes(type));
}

/** Whether what comes now is what the user has just asked for by a press. */
export function userIsPressing(): boolean {
  return isPressing;
}

/** For what a press has begun and the phone ends later, such as a sheet that moves away: it counts as pressed. */
export function pressContinue(work: () => void): () => void {
  if (!isPressing) return work;
  return () => {
    actionBegin(true);
    work();
  };
}

if (typeof window !== 'undefined') {
  for (const type of [...PRESSES, 'focusout', 'input']) {
    window.addEventListener(type, onAction, { capture: true });
  }
  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  window.addEventListener('pointercancel', onPointerCancel, { capture: true });
  window.addEventListener('click', onClick, { capture: true });
}
