import { appIsOutdated } from '#/platform/appOutdated';
import { sleep } from './sleep';

const RETRY_DELAY = 2_000;

/** Fetches a part of the app's code; a lost network only delays it. */
export async function loadUntilThere<Part>(load: () => Promise<Part>): Promise<Part> {
  for (;;) {
    try {
      return await load();
    } catch {
      // A new release has taken it away, and the user is asked to load that.
      if (appIsOutdated()) return new Promise(() => {});
      await sleep(RETRY_DELAY);
    }
  }
}
