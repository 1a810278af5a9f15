import { drawNow } from './drawNow';
import { pressHasFinger } from './pressHasFinger';
import { isMovedUnder } from './touchMoves';
import {
  BUTTON,
  finger,
  holdEnd,
  holds,
  JITTER,
  pauses,
  repeatsHold,
  type Touch,
  userActRests,
  viewOpen,
} from './touchPause';
import { type Box, CONTROL, controlAt, controlsNear, covers, REACH } from './touchPlaces';

// Judges what a finger presses: what it touched, unless that had just come or moved there. The file follows
// the first screen.

/** What types on a pad. */
const KEY = '[data-typed-on] *';
/** Sooner after the press that has brought a pad nobody types on it: milliseconds. */
const PAD_SEEN = 300;

/** By the browser's number for the finger, the latest last. */
const touches = new Map<number, Touch>();
const FINGERS = 5;

/** Whether a view came, or was uncovered, too shortly before the latest touch. */
function isPaused(target: Element): boolean {
  for (let view: Element | null = target; view; view = view.parentElement) {
    if ((pauses.get(view)?.end ?? 0) > finger.touchedAt) return true;
  }
  return false;
}

/**
 * Whether one is under the finger, which finds what lies beneath it, or beside it if it is a broad one. What
 * lies over it comes later.
 */
function isHeld(event: MouseEvent): boolean {
  return [...holds.keys()].some((button) => {
    const target = event.target as Element;
    const place = button.compareDocumentPosition(target);
    const isOver =
      place === Node.DOCUMENT_POSITION_FOLLOWING && covers(target.getBoundingClientRect(), event);
    return !isOver && !button.closest('[inert]') && covers(button.getBoundingClientRect(), event);
  });
}

/** Buttons under the finger that came later than their view, or moved there, since the latest press. */
function buttonsLate(path: EventTarget[]): HTMLElement[] {
  const press = finger.latest;
  if (!press) return [];
  return path.filter(
    (each): each is HTMLElement =>
      each instanceof HTMLElement &&
      each.matches(BUTTON) &&
      !press.path.includes(each) &&
      covers(each.getBoundingClientRect(), press),
  );
}

function touchNote(event: PointerEvent, isOff: boolean): Touch {
  const { clientX, clientY, pointerType, target, timeStamp: at, width } = event;
  const near = new Map<Element, Box>();
  for (const control of pointerType === 'touch' ? controlsNear(event) : []) {
    near.set(control, control.getBoundingClientRect());
  }
  // Some phones tell no size of a finger: then it may be none, and only the target is certain.
  const control =
    width < 1 && target instanceof Element ? target.closest(CONTROL) : controlAt(clientX, clientY);
  return { at, clientX, clientY, control, isOff, near, target };
}

/**
 * A busy phone hears of a press before it has worked out what follows from typing, such as the amount that
 * a new price allows. That may add more to it.
 */
function userActFinish(): void {
  for (const work of userActRests) drawNow(work);
}

/** Whether the latest touch counts for nothing. */
let isIgnored = false;

function onPointerDown(event: PointerEvent): void {
  if (!pressHasFinger(event)) {
    touches.clear();
    return;
  }
  const touchedAt = event.timeStamp;
  finger.touchedAt = touchedAt;
  // A busy phone may be late to notice that a pause is over.
  const paused = [...document.querySelectorAll('[data-touch-pause]')].filter((view) => {
    if ((pauses.get(view)?.end ?? 0) > touchedAt) return true;
    viewOpen(view);
    return false;
  });
  for (const [button, { end }] of holds) if (end <= touchedAt) holdEnd(button);
  const isMoved = isMovedUnder(event, touchedAt);
  const path = event.composedPath();
  const late = buttonsLate(path);
  repeatsHold(document.body, late);
  const isOff = isHeld(event);
  const touched = touchNote(event, isOff || isMoved);
  touches.delete(event.pointerId);
  touches.set(event.pointerId, touched);
  for (const pointerId of touches.keys()) if (touches.size > FINGERS) touches.delete(pointerId);
  const isDouble = late.length > 0 && touchedAt < finger.latest!.at + PAD_SEEN;
  const isTyped = !isDouble && !!touched.control?.matches(KEY);
  const isUnseen = isMoved || paused.some((view) => covers(view.getBoundingClientRect(), event));
  isIgnored = isOff || (isUnseen && !isTyped);
  if (isIgnored) return;
  const { clientX, clientY, pointerId } = event;
  finger.latest = { clientX, clientY, at: performance.now(), path, pointerId };
}

/** The keys of a pad type as soon as a finger comes down, and mustn't hear of one that counts for nothing. */
function onTouchStart(event: TouchEvent): void {
  if (isIgnored && event.target instanceof Element && event.target.closest(KEY)) {
    event.stopImmediatePropagation();
  }
}

/** A finger that scrolls has pressed nothing that the next one could repeat. */
function onPointerCancel({ pointerId }: PointerEvent): void {
  touches.delete(pointerId);
  if (finger.latest?.pointerId === pointerId) finger.latest = undefined;
}

/** Whoever uses a key in between repeats nothing by the next press. */
function onKeyDown(): void {
  finger.latest = undefined;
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
  const id = touches.has(pointerId) ? pointerId : [...touches.keys()].at(-1);
  if (id === undefined) return undefined;
  const taken = touches.get(id);
  touches.delete(id);
  return taken;
}

/** A press that began during a pause counts for nothing, also when it ends after it. */
function onClick(event: MouseEvent): void {
  if (isPassedOn) return;
  const touch = event.isTrusted && event.detail > 0 ? touchTake(event) : undefined;
  finger.touch = touch;
  if (!touch || !(event.target instanceof Element)) return;
  const control = event.target.closest(CONTROL);
  const isSeen = control?.matches(KEY) ? !isIgnored : !touch.isOff && !isPaused(event.target);
  if (isSeen && !isHeld(event) && isTouched(control, touch)) {
    // Whoever has pressed something else means what is there now.
    if (control) for (const [button, { isRepeat }] of holds) if (isRepeat) holdEnd(button);
    return;
  }
  event.preventDefault();
  event.stopImmediatePropagation();
  if (!touch.isOff && !isTouched(control, touch)) pressPassOn(event, touch);
}

/** Whether the latest press was a finger's or a mouse's. */
export function fingerIsPressing(): boolean {
  return finger.touch !== undefined;
}

if (typeof window !== 'undefined') {
  for (const type of ['pointerdown', 'click']) {
    window.addEventListener(type, userActFinish, { capture: true });
  }
  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  window.addEventListener('touchstart', onTouchStart, { capture: true, passive: true });
  window.addEventListener('pointercancel', onPointerCancel, { capture: true });
  window.addEventListener('keydown', onKeyDown, { capture: true });
  window.addEventListener('click', onClick, { capture: true });
}
