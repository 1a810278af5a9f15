import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { type Point, placeAwait } from './session';

type Place = Point & { id: string; text: string };

/**
 * A person's finger on a phone's page: it touches what is there now, waits for nothing and scrolls
 * nothing by itself. The driver's own clicks do both, and so hide what people meet.
 */
export async function fingerOf(page: Page) {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });

  async function tap(x: number, y: number, held = 60): Promise<void> {
    await touch('touchStart', { x, y });
    await wait(held);
    await touch('touchEnd');
  }

  /** Moves the finger, and lifts it in full swing unless it `stops`. */
  async function drag(from: Point, to: Point, { ms = 180, stops = false } = {}): Promise<void> {
    const steps = Math.max(4, Math.round(ms / 16));
    await touch('touchStart', from);
    for (let step = 1; step <= steps; step += 1) {
      const at = (start: number, end: number) => start + ((end - start) * step) / steps;
      await touch('touchMove', { x: at(from.x, to.x), y: at(from.y, to.y) });
      await wait(ms / steps);
    }
    if (stops) await wait(200);
    await touch('touchEnd');
  }

  /** What a person could touch now: its test id or text, and where. Beneath something else it isn't listed. */
  const seen = () =>
    page.evaluate(() => {
      const found: Place[] = [];
      const all = '[data-testid],button,[role=button],a,input';
      for (const element of document.querySelectorAll<HTMLElement>(all)) {
        const { height, width, x: left, y: top } = element.getBoundingClientRect();
        const x = Math.round(left + width / 2);
        const y = Math.round(top + height / 2);
        const isOutside = x < 0 || y < 0 || x > innerWidth || y > innerHeight;
        if (width < 2 || height < 2 || isOutside || element.closest('[inert]')) continue;
        const front = document.elementFromPoint(x, y);
        if (!front || !(element.contains(front) || front.contains(element))) continue;
        const text = element.textContent.slice(0, 60);
        found.push({ id: element.dataset.testid ?? '', text, x, y });
      }
      return found;
    });

  /** Taps what has this test id or text, where it is at this moment; false if a person couldn't see it. */
  async function tapOn(what: string): Promise<boolean> {
    const all = await seen();
    const place =
      all.findLast(({ id }) => id === what) ?? all.findLast(({ text }) => text === what);
    if (place) await tap(place.x, place.y);
    return Boolean(place);
  }

  /** The same, for a person who looks until it can be pressed, and only then begins to move the finger. */
  async function lookAndTap(what: string): Promise<void> {
    const named = page.getByTestId(what).or(page.getByText(what, { exact: true }));
    const { x, y } = await placeAwait(named.filter({ visible: true }).last());
    await tap(x, y);
  }

  return { drag, lookAndTap, seen, tap, tapOn, touch };
}
