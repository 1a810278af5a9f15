import { eventsListen } from './eventsListen';

type PointerDragHandlers = {
  onStart: () => void;
  /** Points that the pointer is below where it went down; sideways, to the right of it. */
  onMove: (distance: number) => void;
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
  let start: number | null = null;
  const placeOf = ({ clientX, clientY }: PointerEvent) => (isSideways ? clientX : clientY);

  const onDown = (event: PointerEvent) => {
    if (event.button !== 0 || start !== null) return;
    start = placeOf(event);
    element.setPointerCapture(event.pointerId);
    handlers.onStart();
  };
  const onMove = (event: PointerEvent) => {
    if (start !== null) handlers.onMove(placeOf(event) - start);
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
