import { eventsListen } from './eventsListen';

type PointerDragHandlers = {
  onStart: () => void;
  /** Points that the pointer is below where it went down; sideways, to the right of it. Then the other. */
  onMove: (distance: number, across: number) => void;
  /** `isDropped` is false when something else took the pointer away. */
  onEnd: (isDropped: boolean) => void;
};

/** Lets an element be dragged up and down, or sideways, by a finger as by a mouse. */
export function pointerDragListen(
  element: unknown,
  handlers: PointerDragHandlers,
  { isSideways = false }: { isSideways?: boolean } = {},
): () => void {
  if (!(element instanceof HTMLElement)) return () => {};
  let start: PointerEvent | null = null;

  const onDown = (event: PointerEvent) => {
    if (event.button !== 0 || start !== null) return;
    start = event;
    element.setPointerCapture(event.pointerId);
    handlers.onStart();
  };
  const onMove = (event: PointerEvent) => {
    if (start === null) return;
    const right = event.clientX - start.clientX;
    const down = event.clientY - start.clientY;
    if (isSideways) handlers.onMove(right, down);
    else handlers.onMove(down, right);
  };
  const end = (isDropped: boolean) => () => {
    if (start === null) return;
    start = null;
    handlers.onEnd(isDropped);
  };

  element.style.touchAction = 'none';
  return eventsListen(element, {
    pointerdown: onDown,
    pointermove: onMove,
    pointerup: end(true),
    pointercancel: end(false),
  });
}
