// Browsers scroll with a finger or a wheel, and most mice have a wheel for one direction only. So
// whatever scrolls sideways can be dragged with a mouse as with a finger, and comes to rest on a page
// where it has pages.
import { globalStyleAdd } from './globalStyle';
import { reducedMotion } from './reducedMotion';

/** Points that make a swipe of a press. */
const SWIPE = 8;
/** The share of a page that a swipe must cover to turn it. */
const TURN = 0.12;
/** Milliseconds after which a page has been turned, where the browser doesn't tell. */
const TURN_TIME = 600;

// Pages that are held to their places would jump there.
globalStyleAdd('[data-swiped]{scroll-snap-type:none!important}');

type Swipe = { scroller: HTMLElement; from: PointerEvent; left: number; isMoving: boolean };
let swipe: Swipe | null = null;

/** What a finger at this place would scroll sideways. */
function scrollerAsideAt(target: EventTarget | null): HTMLElement | null {
  let element = target instanceof Element ? target : null;
  if (!element || element.closest('input,textarea,select')) return null;
  if (getComputedStyle(element).userSelect === 'text') return null;
  for (; element; element = element.parentElement) {
    const { overflowX, touchAction } = getComputedStyle(element);
    // Something that follows the pointer itself.
    if (touchAction === 'none' || touchAction === 'pan-y') return null;
    const isScroller = element.scrollWidth > element.clientWidth && /auto|scroll/.test(overflowX);
    if (isScroller && element instanceof HTMLElement) return element;
  }
  return null;
}

function onDown(event: PointerEvent): void {
  if (event.pointerType !== 'mouse' || event.button !== 0) return;
  const scroller = scrollerAsideAt(event.target);
  swipe = scroller && { scroller, from: event, left: scroller.scrollLeft, isMoving: false };
}

function onMove(event: PointerEvent): void {
  if (!swipe) return;
  const { from, left, scroller } = swipe;
  const right = event.clientX - from.clientX;
  if (!swipe.isMoving) {
    const down = Math.abs(event.clientY - from.clientY);
    if (Math.max(Math.abs(right), down) < SWIPE) return;
    if (down > Math.abs(right)) {
      swipe = null;
      return;
    }
    swipe.isMoving = true;
    scroller.setPointerCapture(event.pointerId);
    scroller.dataset.swiped = '';
  }
  scroller.scrollLeft = left - right;
}

/** How far the view is scrolled where each of its pages rests. */
function restsOf(scroller: HTMLElement): number[] {
  const view = scroller.getBoundingClientRect();
  return [...(scroller.firstElementChild?.children ?? [])].flatMap((page) => {
    const { scrollSnapAlign } = getComputedStyle(page);
    const { left, width } = page.getBoundingClientRect();
    const margin = scrollSnapAlign === 'center' ? (view.width - width) / 2 : 0;
    return scrollSnapAlign === 'none' ? [] : scroller.scrollLeft + left - view.left - margin;
  });
}

/** To the next page at most, as a finger does. */
function pageSettle({ left, scroller }: Swipe): void {
  const moved = scroller.scrollLeft - left;
  const rests = restsOf(scroller);
  const distances = rests.map((rest) => Math.abs(rest - left));
  const start = distances.indexOf(Math.min(...distances));
  const turned = Math.abs(moved) < TURN * scroller.clientWidth ? 0 : Math.sign(moved);
  const behavior = reducedMotion() ? 'instant' : 'smooth';
  const place = { behavior, left: rests[start + turned] ?? rests[start] };
  // Scroll views replace it by one that cannot be told how to move.
  Reflect.apply(Element.prototype.scrollTo, scroller, [place]);
}

function onEnd(): void {
  const ended = swipe;
  swipe = null;
  if (!ended?.isMoving) return;
  const { scroller } = ended;
  // The browser makes a click of it.
  const clickStop = (event: MouseEvent) => event.stopImmediatePropagation();
  window.addEventListener('click', clickStop, { capture: true });
  setTimeout(() => window.removeEventListener('click', clickStop, { capture: true }));

  delete scroller.dataset.swiped;
  if (getComputedStyle(scroller).scrollSnapType === 'none') return;
  scroller.dataset.swiped = '';
  pageSettle(ended);
  setTimeout(() => {
    if (swipe?.scroller !== scroller) delete scroller.dataset.swiped;
  }, TURN_TIME);
}

/** Neither marks texts nor carries pictures away. */
function onOther(event: Event): void {
  if (swipe) event.preventDefault();
}

if (typeof window !== 'undefined') {
  const options = { capture: true, passive: true };
  window.addEventListener('pointerdown', onDown, options);
  window.addEventListener('pointermove', onMove, options);
  window.addEventListener('pointerup', onEnd, options);
  window.addEventListener('pointercancel', onEnd, options);
  window.addEventListener('selectstart', onOther);
  window.addEventListener('dragstart', onOther);
}
