import { eventsListen } from './eventsListen';
import { canScrollUp } from './pull';

type DragHandlers = {
  /** Points that the finger is below where it went down. */
  onDrag: (distance: number) => void;
  /** `velocity` in points a millisecond, positive downwards. */
  onRelease: (distance: number, velocity: number) => void;
};

type DragOptions = DragHandlers & {
  /** Points from the top of the sheet that a mouse, or a finger when nothing else drags, may take. */
  handleHeight: number;
  isContentDraggable: boolean;
};

/** Points that a mouse moves until it drags. */
const MOUSE_TOLERANCE = 4;
/** Milliseconds of movement that tell how fast a finger lets go. */
const VELOCITY_WINDOW = 80;

type Sample = { y: number; time: number };

/**
 * Lets a finger drag a sheet down by its handle or its content. Content that can still scroll up
 * scrolls first, and sideways movement stays with the content.
 */
export function sheetDragListen(
  sheet: unknown,
  { onDrag, onRelease, handleHeight, isContentDraggable }: DragOptions,
): () => void {
  if (!(sheet instanceof HTMLElement)) return () => {};
  let start: { x: number; y: number } | null = null;
  let samples: Sample[] = [];
  let isDragging = false;

  const isOnHandle = (y: number) => y - sheet.getBoundingClientRect().top <= handleHeight;

  const begin = (x: number, y: number, isAllowed: boolean) => {
    start = isAllowed ? { x, y } : null;
    samples = [];
    isDragging = false;
  };

  /** True once the movement belongs to the sheet. */
  const move = (x: number, y: number, tolerance: number) => {
    if (!start) return false;
    const down = y - start.y;
    const aside = Math.abs(x - start.x);
    if (!isDragging && Math.max(Math.abs(down), aside) > tolerance) {
      isDragging = down > aside;
      start = isDragging ? { x, y } : null;
    }
    if (isDragging && start) {
      samples = [...samples, { y, time: performance.now() }].slice(-8);
      onDrag(Math.max(0, y - start.y));
    }
    return isDragging;
  };

  const end = () => {
    const last = samples.at(-1);
    if (isDragging && start && last) {
      const now = performance.now();
      const first = samples.find(({ time }) => now - time < VELOCITY_WINDOW) ?? last;
      const duration = Math.max(1, now - first.time);
      onRelease(Math.max(0, last.y - start.y), (last.y - first.y) / duration);
    }
    start = null;
    isDragging = false;
  };

  const onTouchStart = (event: TouchEvent) => {
    const touch = event.touches[0];
    if (!touch || event.touches.length > 1) {
      end();
      return;
    }
    const isContentAllowed = isContentDraggable && !canScrollUp(event.target, sheet);
    begin(touch.clientX, touch.clientY, isContentAllowed || isOnHandle(touch.clientY));
  };
  const onTouchMove = (event: TouchEvent) => {
    const touch = event.touches[0];
    // The browser lets go of its own scrolling only when the first movement is refused.
    if (touch && move(touch.clientX, touch.clientY, 0) && event.cancelable) event.preventDefault();
  };

  const onMouseMove = (event: MouseEvent) => {
    if (move(event.clientX, event.clientY, MOUSE_TOLERANCE)) event.preventDefault();
  };
  const onMouseUp = () => {
    window.removeEventListener('mousemove', onMouseMove);
    window.removeEventListener('mouseup', onMouseUp);
    end();
  };
  const onMouseDown = (event: MouseEvent) => {
    if (event.button === 0 && isOnHandle(event.clientY)) {
      begin(event.clientX, event.clientY, true);
      window.addEventListener('mousemove', onMouseMove);
      window.addEventListener('mouseup', onMouseUp);
    }
  };

  const stops = [
    eventsListen(
      sheet,
      { touchstart: onTouchStart, touchend: end, touchcancel: end },
      { passive: true },
    ),
    eventsListen(sheet, { touchmove: onTouchMove, mousedown: onMouseDown }, { passive: false }),
  ];
  return () => {
    for (const stop of stops) stop();
    onMouseUp();
  };
}
