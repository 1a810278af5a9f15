import { eventsListen } from './eventsListen';
import { framesRun } from './frames';
import { pointerFollow } from './pointerFollow';
import { scrollerAround } from './scrollPlace';

type PointerDragHandlers = {
  onStart: () => void;
  /** Points that the pointer is below where it went down; sideways, to the right of it. Then the other. */
  onMove: (distance: number, across: number) => void;
  /**
   * `isDropped` is false when something else took the pointer away. The others are those of the last move: what
   * that has changed may not have been drawn by then.
   */
  onEnd: (isDropped: boolean, distance: number, across: number) => void;
};

type PointerDragOptions = {
  isSideways?: boolean;
  /** What scrolls on while the element is held near an edge of the view, as far as it goes. */
  list?: unknown;
};

/** Points that make a drag of a press. For a finger that strays less, browsers still tell of a click. */
const PRESS_SLOP = 16;

/** Points before an edge of the view, and the points a millisecond that a list scrolls right at it. */
const EDGE = 64;
const EDGE_SPEED = 0.8;

/** How fast the list follows a pointer at `y`; negative upwards. */
function edgeSpeed(list: Element, view: Element, y: number): number {
  const { bottom, top } = view.getBoundingClientRect();
  const end = Math.min(bottom, innerHeight);
  const whole = list.getBoundingClientRect();
  const speed = (depth: number) => (EDGE_SPEED * Math.min(depth, EDGE)) / EDGE;
  if (y > end - EDGE && whole.bottom > end) return speed(y - end + EDGE);
  if (y < top + EDGE && whole.top < top) return -speed(top + EDGE - y);
  return 0;
}

/** Lets an element be dragged up and down, or sideways, by a finger as by a mouse. */
export function pointerDragListen(
  element: unknown,
  handlers: PointerDragHandlers,
  { isSideways = false, list }: PointerDragOptions = {},
): () => void {
  if (!(element instanceof HTMLElement)) return () => {};
  let start: PointerEvent | null = null;
  let last: PointerEvent | null = null;
  let moved: [distance: number, across: number] = [0, 0];
  let scrolled = 0;
  let isDragged = false;
  let scrollStop = () => {};

  const scrollBegin = () => {
    const view = list instanceof Element ? scrollerAround(list) : null;
    if (!(list instanceof Element) || !view) return;
    scrollStop = framesRun((time = 0) => {
      if (!start || !last) return;
      const speed = edgeSpeed(list, view, last.clientY);
      // Whoever takes hold of a row near the edge doesn't yet ask for more.
      if (speed * (last.clientY - start.clientY) <= 0) return;
      const before = view.scrollTop;
      view.scrollTop += speed * time;
      scrolled += view.scrollTop - before;
      onMove(last);
    });
  };

  const onDown = (event: PointerEvent) => {
    start = event;
    last = event;
    moved = [0, 0];
    scrolled = 0;
    isDragged = false;
    handlers.onStart();
    scrollBegin();
  };
  const onMove = (event: PointerEvent) => {
    if (start === null) return;
    last = event;
    const right = event.clientX - start.clientX;
    const down = event.clientY - start.clientY + scrolled;
    isDragged ||= Math.hypot(right, down) > PRESS_SLOP;
    moved = isSideways ? [right, down] : [down, right];
    handlers.onMove(...moved);
  };
  const onEnd = (isDropped: boolean) => {
    start = null;
    scrollStop();
    handlers.onEnd(isDropped, ...moved);
  };
  /**
   * What was dragged isn't pressed as well. And only where something listens to clicks do browsers leave
   * a broad finger to the element: otherwise they look for a control beside it.
   */
  const onClick = (event: MouseEvent) => {
    if (isDragged && event.detail > 0) event.stopPropagation();
  };

  element.style.touchAction = 'none';
  const stops = [
    pointerFollow(element, { isDragging: () => true, onDown, onEnd, onMove }),
    eventsListen(element, { click: onClick }),
  ];
  return () => {
    scrollStop();
    for (const stop of stops) stop();
  };
}
