import { standStill } from '#/platform/standStill';

/**
 * Makes a form's attempts follow each other: a second tap must not send an order twice. Nor must one
 * while its screen or sheet leaves after the attempt: it can be pressed until it is gone. Meanwhile all
 * that could change the form stands still, so that what it shows afterwards is what was sent.
 */
export function formAttempts(
  isInFront: () => boolean,
): (attempt: () => Promise<void>) => Promise<void> {
  let running: Promise<void> | null = null;
  return async (attempt) => {
    if (!running && !isInFront()) return;
    if (!running) {
      const stillEnd = standStill();
      running = attempt().finally(() => {
        running = null;
        stillEnd();
      });
    }
    await running;
  };
}
