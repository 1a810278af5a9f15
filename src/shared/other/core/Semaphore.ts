// Not used yet: for steps that must not run at the same time.
/** An asynchronous lock: one holder at a time, waiters served in order of arrival. */
export class Semaphore {
  running = false;
  queue: (() => void)[] = [];

  enter(): Promise<void> {
    if (this.running) return new Promise((resolve) => this.queue.push(resolve));
    this.running = true;
    return Promise.resolve();
  }

  /** Hands the lock to the first waiter; it stays held meanwhile, so that no newcomer slips in. */
  leave(): void {
    const next = this.queue.shift();
    if (next) setTimeout(next, 0);
    else this.running = false;
  }
}
