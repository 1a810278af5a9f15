/**
 * Makes a form's attempts follow each other: a second tap must not send an order twice. Nor must one
 * while its screen or sheet leaves after the attempt: it can be pressed until it is gone.
 */
export function formAttempts(
  isInFront: () => boolean,
): (attempt: () => Promise<void>) => Promise<void> {
  let running: Promise<void> | null = null;
  return async (attempt) => {
    if (!running && !isInFront()) return;
    running ??= attempt().finally(() => {
      running = null;
    });
    await running;
  };
}
