import { eventsListen } from './eventsListen';
import { pointerFollow } from './pointerFollow';
import { pressHasFinger } from './pressHasFinger';

/** Where the pointer is in the element, how wide that is, and how far to the right it has come. */
export type SlidePoint = { x: number; y: number; width: number; across: number };

export type SlideHandlers = {
  onMove: (point: SlidePoint) => void;
  /**
   * After the last move, also when something else took the pointer away: where that was last. What a move has
   * changed may not have been drawn by then.
   */
  onEnd?: (point: SlidePoint) => void;
  /** Is also told for how many milliseconds the pointer was down. */
  onTap?: (point: SlidePoint, duration: number) => void;
};

/** So many points of a pointer's way tell whether it slides or scrolls. A finger rolls that far when it taps. */
export const TAP_WAY = 10;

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
  let does: 'tap' | 'slide' | 'scroll' = 'scroll';
  let from: MouseEvent;
  let last: SlidePoint;
  const pointOf = ({ clientX, clientY }: MouseEvent): SlidePoint => {
    const { left, top, width } = element.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top, width, across: clientX - from.clientX };
  };

  const onDown = (event: PointerEvent) => {
    from = event;
    last = pointOf(event);
    // Screen readers press the middle, which nobody has chosen.
    if (!pressHasFinger(event)) does = 'scroll';
    else does = isSurface ? 'slide' : 'tap';
    if (does === 'slide') handlers.onMove(last);
  };
  const onMove = (event: PointerEvent) => {
    last = pointOf(event);
    const across = Math.abs(last.across);
    const upOrDown = Math.abs(event.clientY - from.clientY);
    if (does === 'tap' && Math.max(across, upOrDown) > TAP_WAY) {
      does = across > upOrDown ? 'slide' : 'scroll';
    }
    if (does === 'slide') handlers.onMove(last);
  };
  const onEnd = () => {
    if (does === 'slide') handlers.onEnd?.(last);
  };
  // A touch that only stops a page in full swing comes without one.
  const onClick = (event: MouseEvent) => {
    if (does === 'tap') handlers.onTap?.(last, event.timeStamp - from.timeStamp);
  };

  element.style.touchAction = isSurface ? 'none' : 'pan-y';
  // Safari knows only the older name.
  element.style.webkitUserSelect = 'none';
  const isDragging = () => does === 'slide';
  const stops = [
    pointerFollow(element, { isDragging, onDown, onEnd, onMove }),
    eventsListen(element, { click: onClick }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
