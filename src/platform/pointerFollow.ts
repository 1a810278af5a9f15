import { eventsListen } from './eventsListen';
import { userActBegin } from './touchPause';

type PointerListeners = {
  onDown: (event: PointerEvent) => void;
  onMove: (event: PointerEvent) => void;
  /** `isLifted` is false when something else took the pointer away. */
  onEnd: (isLifted: boolean) => void;
  /** Whether it drags something here, and scrolls nothing. */
  isDragging: () => boolean;
};

/** Browsers take a quick drag for a flick, and the next tap for one that only stops it. */
export function flicksRefuse(element: unknown, isDragging: () => boolean): () => void {
  if (!(element instanceof HTMLElement)) return () => {};
  const refuse = (event: TouchEvent) => {
    if (event.cancelable && isDragging()) event.preventDefault();
  };
  return eventsListen(element, { touchmove: refuse }, { passive: false });
}

/** Tells of a finger or a mouse from where it goes down in an element until it is lifted, wherever that is. */
export function pointerFollow(
  element: HTMLElement,
  { isDragging, onDown, onEnd, onMove }: PointerListeners,
): () => void {
  let last: PointerEvent | null = null;

  const down = (event: PointerEvent) => {
    if (event.button !== 0 || last) return;
    last = event;
    element.setPointerCapture(event.pointerId);
    userActBegin();
    onDown(event);
  };
  const move = (event: PointerEvent) => {
    if (!last || event.pointerId !== last.pointerId) return;
    last = event;
    userActBegin();
    onMove(event);
  };
  const end = (event: PointerEvent) => {
    if (!last || event.pointerId !== last.pointerId) return;
    const isLifted = event.type === 'pointerup';
    const isMoved = event.clientX !== last.clientX || event.clientY !== last.clientY;
    // A quick finger may have come further by then than any move has told.
    if (isLifted && isMoved) move(event);
    last = null;
    userActBegin();
    onEnd(isLifted);
  };

  const stops = [
    eventsListen(element, {
      pointerdown: down,
      pointermove: move,
      pointerup: end,
      pointercancel: end,
    }),
    flicksRefuse(element, isDragging),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
