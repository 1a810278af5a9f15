import { browserOpen } from './browserOpen';

// Browsers have no review sheet. Only an app that was put on the home screen has something to be
// rated, and that is done on its page in the store.

export async function storeReviewIsAvailable(): Promise<boolean> {
  return globalThis.matchMedia?.('(display-mode: standalone)').matches ?? false;
}

export async function storeReviewRequest(storePage: string): Promise<void> {
  browserOpen(storePage);
}
