import { eventsListen } from './eventsListen';
import { globalStyleAdd } from './globalStyle';
import { scrollerAround } from './scrollPlace';

// Browsers reload the page when it is pulled down, and tell nothing of the pull.
globalStyleAdd('html,body{overscroll-behavior:none}');

/** Points a finger moves before it is clear where it is heading. */
const TOLERANCE = 8;

type PullHandlers = {
  /** Points that the finger is below where it went down; 0 when the pull is over without effect. */
  onPull: (distance: number) => void;
  onRelease: (distance: number) => void;
};

function scrollerIs(element: Element): boolean {
  return (
    element.scrollHeight > element.clientHeight &&
    /auto|scroll/.test(getComputedStyle(element).overflowY)
  );
}

/** True when something between the touched element and `container` could still scroll up. */
export function canScrollUp(target: EventTarget | null, container: Element): boolean {
  for (
    let element = target instanceof Element ? target : null;
    element && container.contains(element);
    element = element.parentElement
  ) {
    if (element.scrollTop > 0 && scrollerIs(element)) return true;
  }
  return false;
}

/** Follows fingers that pull the scroll view around `element` down from its very top. */
export function pullListen(element: unknown, { onPull, onRelease }: PullHandlers): () => void {
  const scroller = element instanceof Element ? scrollerAround(element) : null;
  if (!(scroller instanceof HTMLElement)) return () => {};
  scroller.style.overscrollBehaviorY = 'contain';

  let start: { x: number; y: number } | null = null;
  let distance = 0;
  let isPulling = false;

  const onStart = (event: TouchEvent) => {
    const touch = event.touches[0];
    const isAtTop = event.touches.length === 1 && !canScrollUp(event.target, scroller);
    start = touch && isAtTop ? { x: touch.clientX, y: touch.clientY } : null;
    isPulling = false;
  };
  const onMove = (event: TouchEvent) => {
    const touch = event.touches[0];
    if (!start || !touch) return;
    const x = Math.abs(touch.clientX - start.x);
    const y = touch.clientY - start.y;
    if (!isPulling && Math.max(x, Math.abs(y)) > TOLERANCE) {
      isPulling = y > x;
      start = isPulling ? start : null;
    }
    if (isPulling) {
      distance = Math.max(0, y - TOLERANCE);
      onPull(distance);
    }
  };
  const finish = (isReleased: boolean) => () => {
    if (isPulling) {
      isPulling = false;
      (isReleased ? onRelease : onPull)(isReleased ? distance : 0);
    }
    start = null;
  };

  return eventsListen(
    scroller,
    {
      touchstart: onStart,
      touchmove: onMove,
      touchend: finish(true),
      touchcancel: finish(false),
    },
    { passive: true },
  );
}
