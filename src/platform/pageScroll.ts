import { eventsListen } from './eventsListen';
import { reducedMotion } from './reducedMotion';
import { touchPause } from './touchPause';

type PageScrollHandlers = {
  /** A finger or a wheel takes over from a movement that the app began. */
  onTake: () => void;
  /** The pages move, or were let go of. Not called while a finger holds them. */
  onMove: () => void;
  onRest: () => void;
};

/** Milliseconds without movement after which the pages count as resting, if the browser doesn't say so. */
const REST_TIME = 150;

/** Pages that stand still are moved at once when one comes beside them: nobody sees that. */
function isBetweenPages({ clientWidth, scrollLeft }: HTMLElement): boolean {
  const over = scrollLeft % clientWidth;
  return Math.min(over, clientWidth - over) > 1;
}

/**
 * Watches pages that lie side by side in a scroll view; while they glide, nothing in them can be
 * pressed. Returns the way to stop.
 */
export function pageScrollListen(
  scrollView: unknown,
  { onTake, onMove, onRest }: PageScrollHandlers,
): () => void {
  if (!(scrollView instanceof HTMLElement)) return () => {};
  let isHeld = false;
  let isGliding = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const glideEnd = () => {
    if (isGliding) touchPause(scrollView, 0);
    isGliding = false;
  };
  const rest = () => {
    clearTimeout(timer);
    glideEnd();
    onRest();
  };
  const follow = () => {
    onMove();
    clearTimeout(timer);
    timer = setTimeout(rest, REST_TIME);
  };
  const onScroll = () => {
    if (isHeld) return;
    if (!isGliding && isBetweenPages(scrollView)) {
      isGliding = true;
      touchPause(scrollView);
    }
    follow();
  };
  const onScrollEnd = () => {
    if (!isHeld) rest();
  };
  let start = { clientX: 0, clientY: 0 };
  const onTouchStart = ({ touches }: TouchEvent) => {
    isHeld = true;
    clearTimeout(timer);
    glideEnd();
    if (touches[0]) start = touches[0];
  };
  // A tap, or a list that is scrolled, leaves pages that glide on their way.
  const onTouchMove = ({ touches }: TouchEvent) => {
    const { clientX, clientY } = touches[0] ?? start;
    if (Math.abs(clientX - start.clientX) > Math.abs(clientY - start.clientY)) onTake();
  };
  const onTouchEnd = ({ touches }: TouchEvent) => {
    isHeld = touches.length > 0;
    if (!isHeld) follow();
  };
  // A mouse that drags the pages has captured them.
  const onMouse = ({ pointerType, target, type }: PointerEvent) => {
    if (pointerType !== 'mouse' || target !== scrollView) return;
    isHeld = type === 'gotpointercapture';
    clearTimeout(timer);
    glideEnd();
    if (isHeld) onTake();
    else follow();
  };

  const stop = eventsListen(
    scrollView,
    {
      scroll: onScroll,
      scrollend: onScrollEnd,
      wheel: onTake,
      touchstart: onTouchStart,
      touchmove: onTouchMove,
      touchend: onTouchEnd,
      touchcancel: onTouchEnd,
      gotpointercapture: onMouse,
      lostpointercapture: onMouse,
    },
    { passive: true },
  );
  return () => {
    clearTimeout(timer);
    glideEnd();
    stop();
  };
}

/** Points from the left edge of a scroll view to an element in it; endless when either is gone. */
export function pageDistance(scrollView: unknown, page: unknown): number {
  return scrollView instanceof Element && page instanceof Element
    ? page.getBoundingClientRect().left - scrollView.getBoundingClientRect().left
    : Number.POSITIVE_INFINITY;
}

export function pageScrollTo(scrollView: unknown, page: unknown, isAnimated: boolean): void {
  const distance = pageDistance(scrollView, page);
  if (scrollView instanceof Element && Number.isFinite(distance) && distance !== 0) {
    const behavior = isAnimated && !reducedMotion() ? 'smooth' : 'instant';
    const left = scrollView.scrollLeft + distance;
    // The browser's own way: scroll views replace it by one that cannot be told how to move. To a
    // place and not by a distance, which would stop at every page in between.
    Reflect.apply(Element.prototype.scrollTo, scrollView, [{ behavior, left }]);
  }
}
