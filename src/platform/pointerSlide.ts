import { eventsListen } from './eventsListen';

/** Where the pointer is in the element, and how wide that is. */
export type SlidePoint = { x: number; y: number; width: number };

export type SlideHandlers = {
  onMove: (point: SlidePoint) => void;
  /** After the last move, also when something else took the pointer away. */
  onEnd?: () => void;
  onTap?: (point: SlidePoint) => void;
};

/** Points sideways that make a slide, and up or down that make it none. */
const SLIDE = 4;
const SCROLL = 12;

/**
 * Follows a finger or a mouse over an element. Moving up or down still scrolls the screen, unless the
 * element is a surface, which hears every direction from the first touch on.
 */
export function pointerSlideListen(
  element: unknown,
  handlers: SlideHandlers,
  { isSurface = false }: { isSurface?: boolean } = {},
): () => void {
  if (!(element instanceof HTMLElement)) return () => {};
  let down: PointerEvent | null = null;
  let isSliding = false;
  const pointOf = ({ clientX, clientY }: PointerEvent): SlidePoint => {
    const { left, top, width } = element.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top, width };
  };

  const onDown = (event: PointerEvent) => {
    if (event.button !== 0 || isSliding) return;
    down = event;
    element.setPointerCapture(event.pointerId);
    isSliding = isSurface;
    if (isSliding) handlers.onMove(pointOf(event));
  };
  const onMove = (event: PointerEvent) => {
    if (down?.pointerId !== event.pointerId) return;
    if (!isSliding && Math.abs(event.clientY - down.clientY) > SCROLL) {
      down = null;
      return;
    }
    isSliding ||= Math.abs(event.clientX - down.clientX) > SLIDE;
    if (isSliding) handlers.onMove(pointOf(event));
  };
  const onEnd = (event: PointerEvent) => {
    if (down?.pointerId !== event.pointerId) return;
    if (isSliding) handlers.onEnd?.();
    else if (event.type === 'pointerup') handlers.onTap?.(pointOf(event));
    down = null;
    isSliding = false;
  };

  element.style.touchAction = isSurface ? 'none' : 'pan-y';
  // Safari knows only the older name.
  element.style.webkitUserSelect = 'none';
  return eventsListen(element, {
    pointerdown: onDown,
    pointermove: onMove,
    pointerup: onEnd,
    pointercancel: onEnd,
  });
}
