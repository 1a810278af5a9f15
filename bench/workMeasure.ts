import type { CDPSession, Page } from 'playwright-core';

const SECONDS = 10;
/** For a screen to arrive and load what it shows. */
const SETTLE_TIME = 3000;

/** What a page works while nobody touches it, in milliseconds a second. */
export async function workMeasure(page: Page, session: CDPSession) {
  const read = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    const of = (name: string) => metrics.find((metric) => metric.name === name)!.value * 1000;
    return { script: of('ScriptDuration'), tasks: of('TaskDuration') };
  };
  await page.waitForTimeout(SETTLE_TIME);
  const before = await read();
  await page.waitForTimeout(SECONDS * 1000);
  const after = await read();
  return {
    script: (after.script - before.script) / SECONDS,
    tasks: (after.tasks - before.tasks) / SECONDS,
  };
}
