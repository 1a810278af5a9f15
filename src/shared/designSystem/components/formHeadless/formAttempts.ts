/** Makes a form's attempts follow each other: a second tap must not send an order twice. */
export function formAttempts(): (attempt: () => Promise<void>) => Promise<void> {
  let running: Promise<void> | null = null;
  return (attempt) => {
    running ??= attempt().finally(() => {
      running = null;
    });
    return running;
  };
}
