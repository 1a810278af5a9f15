import type { Browser, Page } from 'playwright-core';
import { FRAME } from './frames';

type TraceEvent = {
  name: string;
  pid: number;
  tid: number;
  /** Microseconds of the processor that a task took. */
  tdur?: number;
  args: { name?: string };
};

/** The worker first keeps all files of a new build, which takes a while and isn't what is measured. */
export function workerIsInstalled(page: Page): Promise<void> {
  return page.evaluate(async () => {
    await navigator.serviceWorker.ready;
  });
}

/**
 * Tells how much the page itself works while something goes on. It counts time of the processor, so
 * unlike frames it doesn't depend on what else the machine does.
 */
export async function mainThreadMeasure(
  browser: Browser,
  page: Page,
  action: () => Promise<unknown>,
): Promise<string> {
  await browser.startTracing(page, { categories: ['toplevel'] });
  const started = performance.now();
  await action();
  const seconds = (performance.now() - started) / 1000;
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(
    String(await browser.stopTracing()),
  );

  const thread = ({ pid, tid }: TraceEvent) => `${pid} ${tid}`;
  const mains = traceEvents.filter(
    ({ args, name }) => name === 'thread_name' && args.name === 'CrRendererMain',
  );
  const tasks = new Map(mains.map((main) => [thread(main), [] as number[]]));
  for (const event of traceEvents) {
    if (event.name.endsWith('RunTask')) tasks.get(thread(event))?.push((event.tdur ?? 0) / 1000);
  }
  const sum = (times: number[]) => times.reduce((total, time) => total + time, 0);
  const busiest = [...tasks.values()].sort((one, other) => sum(other) - sum(one))[0] ?? [];
  const missed = sum(busiest.map((time) => Math.floor(time / FRAME)));
  const share = (part: number, whole: number) => `${((100 * part) / whole).toFixed(1)} %`;
  return (
    `busy ${share(sum(busiest), seconds * 1000)} of the time, ` +
    `${share(missed, seconds * 60)} of the frames held up, longest task ${Math.max(...busiest).toFixed(0)} ms`
  );
}
