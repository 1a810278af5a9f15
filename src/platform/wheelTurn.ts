import { eventsListen } from './eventsListen';

/** Points that make a swipe. */
const SWIPE = 30;
/** Milliseconds after which the fingers are at rest, and in which a page turns. */
const REST = 150;
const TURN = 300;
/** A swipe runs on, slower and slower: what is so many times faster is the next one. */
const FASTER = 3;

/**
 * Tells a trackpad's sideways swipes, each once however long it runs on, and the way that pages go with it.
 * Whatever the browser scrolls by itself doesn't need this.
 */
export function wheelTurnListen(element: unknown, onTurn: (step: -1 | 1) => void): () => void {
  if (!(element instanceof HTMLElement)) return () => {};
  let moved = 0;
  let movedAt = Number.NEGATIVE_INFINITY;
  let hasTurned = false;
  let turnedAt = Number.NEGATIVE_INFINITY;
  let slowest = 0;

  const onWheel = (event: WheelEvent) => {
    const { deltaX, deltaY, timeStamp } = event;
    const speed = Math.abs(deltaX);
    if (speed <= Math.abs(deltaY)) return;
    // Else the browser goes a page back or forward.
    event.preventDefault();
    const isTurning = timeStamp < turnedAt + TURN;
    const isNext = hasTurned && !isTurning && speed > slowest * FASTER;
    if (isNext || timeStamp > movedAt + REST) {
      moved = 0;
      hasTurned = false;
    }
    movedAt = timeStamp;
    slowest = isTurning ? speed : Math.min(slowest, speed);
    moved += deltaX;
    if (hasTurned || Math.abs(moved) < SWIPE) return;
    hasTurned = true;
    turnedAt = timeStamp;
    onTurn(moved > 0 ? 1 : -1);
  };
  return eventsListen(element, { wheel: onWheel }, { passive: false });
}
