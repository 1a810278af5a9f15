import type { Page } from 'playwright-core';

/** Milliseconds between two pictures of the display. */
export const FRAME = 16.7;

/** How long each frame of the page lasts, in milliseconds. */
export function framesMeasure(page: Page, seconds: number): Promise<number[]> {
  return page.evaluate(async (duration) => {
    const times: number[] = [];
    const end = performance.now() + duration;
    await new Promise<void>((resolve) => {
      const next = (now: number) => {
        times.push(now);
        if (now < end) requestAnimationFrame(next);
        else resolve();
      };
      requestAnimationFrame(next);
    });
    return times.slice(1).map((time, index) => time - times[index]!);
  }, seconds * 1000);
}

/** Per cent of the frames that lasted longer than one and a half display frames. */
export function lateShare(lengths: readonly number[]): number {
  return (100 * lengths.filter((length) => length > FRAME * 1.5).length) / lengths.length;
}
