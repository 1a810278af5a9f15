import { sleep } from './sleep';

const RETRY_DELAY = 2_000;

/** Fetches a part of the app's code; a lost network only delays it. */
export async function loadUntilThere<Part>(load: () => Promise<Part>): Promise<Part> {
  for (;;) {
    try {
      return await load();
    } catch {
      await sleep(RETRY_DELAY);
    }
  }
}
