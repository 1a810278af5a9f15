/*
 * Runs `tabPagesMake` against a DOM element with made-up layout, scrolling and touches, and checks
 * which pages the owner is asked for and where the view ends up. `pagerMake` builds the view and
 * records the requests; the tests then move it by touch and scroll events or through `select`.
 * Timers are fake, so each test decides when the pages come to rest.
 */
import { tabPagesMake } from './tabPagesMake';

/**
 * Pages a, b and c thus begin at 0, 390 and 780.
 */
const WIDTH = 390;

/** A scroll view with pages side by side, which jsdom doesn't lay out by itself. */
function pagerMake(tabs: string[], selected: string) {
  const pages = tabPagesMake();
  const view = document.createElement('div');
  const asked: string[] = [];
  Object.defineProperty(view, 'clientWidth', { value: WIDTH });
  view.getBoundingClientRect = () => ({ left: 0 }) as DOMRect;
  const elements = tabs.map((): HTMLElement => document.createElement('div'));
  const pageAdd = (index: number) => {
    const page = elements[index] as HTMLElement;
    // Goes before the nearest later page that is already in the document, or to the end if there
    // is none, so pages may be added in any order.
    view.insertBefore(page, elements.slice(index + 1).find((next) => next.isConnected) ?? null);
    // Worked out anew at each call from the pages now connected: the third of three, with the view
    // scrolled by 390, is at 2 * 390 - 390 = 390.
    page.getBoundingClientRect = () => {
      const place = elements.filter((other) => other.isConnected).indexOf(page);
      return { left: place * WIDTH - view.scrollLeft } as DOMRect;
    };
    const remove = pages.pageAdd(tabs[index] as string, page);
    // The element leaves the document before its entry does, so later measurements already see the
    // remaining pages moved up.
    return () => {
      page.remove();
      remove();
    };
  };
  document.body.append(view);
  pages.onAskSet((tab) => asked.push(tab));
  return {
    pages,
    view,
    asked,
    pageAdd,
    // `TabPager` keeps the same order: listen first, then select. The first selection jumps to its
    // page without animation.
    start: () => {
      pages.listen(view);
      pages.select(selected);
    },
    moveTo: (left: number) => {
      view.scrollLeft = left;
      view.dispatchEvent(new Event('scroll'));
    },
    touch: (type: 'touchstart' | 'touchmove' | 'touchend', clientX = 0) => {
      const touches = type === 'touchend' ? [] : [{ clientX, clientY: 0 }];
      view.dispatchEvent(Object.assign(new Event(type), { touches }));
    },
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  // Stands in for real scrolling, with a scroll event at each stop. A smooth scroll stops once a
  // quarter of the way: from 0 to 780 that is 195, then 780.
  Element.prototype.scrollTo = function scrollTo(this: Element, options?: unknown) {
    const { behavior, left = 0 } = options as ScrollToOptions;
    const stops = behavior === 'smooth' ? [(this.scrollLeft * 3 + left) / 4, left] : [left];
    for (const stop of stops) {
      this.scrollLeft = stop;
      this.dispatchEvent(new Event('scroll'));
    }
  };
});
afterEach(() => jest.useRealTimers());

function threePages(selected = 'a') {
  const pager = pagerMake(['a', 'b', 'c'], selected);
  for (const index of [0, 1, 2]) pager.pageAdd(index);
  pager.start();
  return pager;
}

test('a swipe asks for its page once, when the finger lets go', () => {
  const { asked, moveTo, pages, touch, view } = threePages();
  touch('touchstart');
  touch('touchmove', -20);
  // At 300 page b is 90 away and page a 300, so b is in front; at 100 it is a again. None of this
  // counts while the finger is down.
  moveTo(300);
  moveTo(100);
  moveTo(300);
  expect(asked).toEqual([]);
  touch('touchend');
  moveTo(350);
  moveTo(WIDTH);
  expect(asked).toEqual(['b']);
  // The owner agrees. Page b is already in front, so the view must stay where it is and no second
  // request may follow.
  pages.select('b');
  jest.runAllTimers();
  expect([view.scrollLeft, asked]).toEqual([WIDTH, ['b']]);
});

test('pages that pass by on the way to a chosen one are not asked for', () => {
  const { asked, moveTo, pages, view } = threePages();
  pages.select('c');
  expect(view.scrollLeft).toBe(2 * WIDTH);
  // Puts b in front with no finger involved, as if the view were still on its way to c.
  moveTo(WIDTH);
  expect(asked).toEqual([]);
});

test.each([
  ['its owner refuses another', true, ['b']],
  ['a finger has only tapped it', false, []],
])('the selected page comes back when %s', (_, isSwipe, expected) => {
  // The owner never selects b in either case, so once the pages rest the view must return to a at
  // 0. Only the swipe, which has a `touchmove`, asks for b first.
  const { asked, moveTo, touch, view } = threePages();
  touch('touchstart');
  if (isSwipe) touch('touchmove', -20);
  touch('touchend');
  moveTo(WIDTH);
  jest.runAllTimers();
  expect([asked, view.scrollLeft]).toEqual([expected, 0]);
});

test('pages take presses as soon as they rest', () => {
  const { pages, view } = threePages();
  pages.select('c');
  // No `scrollend` has arrived yet, so the pause still holds after 100 ms.
  jest.advanceTimersByTime(100);
  expect(view.dataset.touchPause).toBeDefined();
  view.dispatchEvent(new Event('scrollend'));
  // Two pictures at 60 a second.
  jest.advanceTimersByTime(34);
  expect(view.dataset.touchPause).toBeUndefined();
});

test('pages that appear later leave the selected one in its place, where it can be pressed', () => {
  const { asked, pageAdd, start, view } = pagerMake(['a', 'b', 'c'], 'b');
  pageAdd(1);
  start();
  expect(view.scrollLeft).toBe(0);
  // Page b stood alone at 0; with a before it, it begins at 390. The view has to jump along, or a
  // would slip into its place.
  pageAdd(0);
  pageAdd(2);
  expect([view.scrollLeft, asked]).toEqual([WIDTH, []]);
  expect(view.dataset.touchPause).toBeUndefined();
});

test('the page that takes the place of a vanished one is asked for', () => {
  const { asked, pageAdd, start, view } = pagerMake(['a', 'b'], 'b');
  pageAdd(0);
  const remove = pageAdd(1);
  start();
  remove();
  // Page a now begins at 0. The made-up layout doesn't pull the scroll position back by itself, so
  // the test does.
  view.scrollLeft = 0;
  // The request waits in a microtask, which leaves time for a page with the same key to be added
  // again; the fake clock has to run it.
  jest.runAllTicks();
  expect(asked).toEqual(['a']);
});
