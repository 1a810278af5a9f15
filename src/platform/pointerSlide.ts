import { pointerFollow } from './pointerFollow';

/** Where the pointer is in the element, how wide that is, and how far to the right it has come. */
export type SlidePoint = { x: number; y: number; width: number; across: number };

export type SlideHandlers = {
  onMove: (point: SlidePoint) => void;
  /**
   * After the last move, also when something else took the pointer away: where that was last. What a move has
   * changed may not have been drawn by then.
   */
  onEnd?: (point: SlidePoint) => void;
  onTap?: (point: SlidePoint) => void;
};

/** Points sideways that make a slide, unless the pointer has come as far up or down. */
const SLIDE = 4;
/** Points up or down that make it none. */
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
  let last: SlidePoint;
  let isSliding = false;
  const pointOf = ({ clientX, clientY }: PointerEvent): SlidePoint => {
    const { left, top, width } = element.getBoundingClientRect();
    const across = clientX - (down?.clientX ?? clientX);
    return { x: clientX - left, y: clientY - top, width, across };
  };

  const onDown = (event: PointerEvent) => {
    down = event;
    last = pointOf(event);
    isSliding = isSurface;
    if (isSliding) handlers.onMove(last);
  };
  const onMove = (event: PointerEvent) => {
    if (!down) return;
    last = pointOf(event);
    const upOrDown = Math.abs(event.clientY - down.clientY);
    isSliding ||= Math.abs(last.across) > Math.max(SLIDE, upOrDown);
    if (isSliding) handlers.onMove(last);
    else if (upOrDown > SCROLL) down = null;
  };
  const onEnd = (isLifted: boolean) => {
    if (!down) return;
    if (isSliding) handlers.onEnd?.(last);
    else if (isLifted) handlers.onTap?.(last);
    down = null;
    isSliding = false;
  };

  element.style.touchAction = isSurface ? 'none' : 'pan-y';
  // Safari knows only the older name.
  element.style.webkitUserSelect = 'none';
  return pointerFollow(element, { isDragging: () => isSliding, onDown, onEnd, onMove });
}
