/*
 * Schedules and spaces timed work on a clock that is passed in. `Timer` holds one action;
 * `DeadlineSet` and `Backoff` each build on one. `Backoff` counts its own attempts and arms its
 * timer, whereas the retry policy only computes a delay for an attempt the caller counts. Both
 * take their ceiling from the same doubling curve.
 */
import { isChatError } from './ChatError';

export type ChatClock = {
  now(): number;
  setTimeout(action: () => void, ms: number): unknown;
  clearTimeout(handle: unknown): void;
};

export const systemClock: ChatClock = {
  now: () => Date.now(),
  setTimeout: (action, ms) => setTimeout(action, ms),
  clearTimeout: (handle) => clearTimeout(handle as number),
};

/** At most one pending action. */
export class Timer {
  /**
   * The handle is wrapped because its type is unknown: even a handle of 0 or undefined then counts
   * as pending.
   */
  private pending: { handle: unknown } | null = null;

  constructor(private readonly clock: Omit<ChatClock, 'now'>) {}

  get isArmed(): boolean {
    return this.pending !== null;
  }

  arm(ms: number, action: () => void): void {
    this.cancel();
    const handle = this.clock.setTimeout(() => {
      // Cleared before the action runs, so the action can arm the timer again without its new
      // entry being wiped.
      this.pending = null;
      action();
    }, ms);
    this.pending = { handle };
  }

  cancel(): void {
    if (this.pending) this.clock.clearTimeout(this.pending.handle);
    this.pending = null;
  }
}

/** Many due times on one timer. */
export class DeadlineSet<Key = string> {
  private readonly deadlines = new Map<Key, number>();
  private readonly timer: Timer;
  /**
   * The due time the timer is set for, or null when it isn't; `arm` uses it to leave a timer alone
   * whose earliest deadline hasn't changed.
   */
  private armedForMs: number | null = null;

  constructor(
    private readonly clock: ChatClock,
    private readonly onDue: (keys: Key[]) => void,
  ) {
    this.timer = new Timer(clock);
  }

  has(key: Key): boolean {
    return this.deadlines.has(key);
  }

  schedule(key: Key, atMs: number): void {
    this.deadlines.set(key, atMs);
    this.arm();
  }

  cancel(key: Key): void {
    if (this.deadlines.delete(key)) this.arm();
  }

  clear(): void {
    this.deadlines.clear();
    this.arm();
  }

  private arm(): void {
    const earliest = this.deadlines.size > 0 ? Math.min(...this.deadlines.values()) : null;
    if (earliest === this.armedForMs) return;
    this.armedForMs = earliest;
    if (earliest === null) this.timer.cancel();
    else this.timer.arm(Math.max(0, earliest - this.clock.now()), () => this.fire());
  }

  private fire(): void {
    const now = this.clock.now();
    const due = [...this.deadlines].filter(([, atMs]) => atMs <= now).map(([key]) => key);
    for (const key of due) this.deadlines.delete(key);
    // The timer is spent. Without this, a timer that fired slightly early would find the same
    // earliest deadline, take it as armed and never fire again.
    this.armedForMs = null;
    this.arm();
    // Told last, when due keys are gone and the timer is set again, so the callback may schedule
    // the same keys anew.
    if (due.length > 0) this.onDue(due);
  }
}

export type RetryCurve = { baseMs: number; capMs: number };

export const RECONNECT_CURVE: RetryCurve = { baseMs: 500, capMs: 20_000 };

function ceilingOf(attempt: number, { baseMs, capMs }: RetryCurve): number {
  // With `RECONNECT_CURVE`, attempts 0, 1 and 2 give 500, 1000 and 2000 ms; attempt 5 gives
  // 16,000, and from attempt 6 the cap of 20,000 holds.
  return Math.min(baseMs * 2 ** Math.min(attempt, 52), capMs);
}

/** Full jitter, so that clients who lost the server together don't return together. */
export class Backoff {
  attempt = 0;
  private readonly timer: Timer;

  constructor(
    private readonly tools: { clock: ChatClock; random: () => number },
    private readonly curve: RetryCurve,
  ) {
    this.timer = new Timer(tools.clock);
  }

  /** Replaces what was pending; gives the delay. */
  schedule(action: () => void): number {
    // The attempt is read before it is raised. At attempt 3 on the reconnect curve, a random 0.5
    // gives 2000 of at most 4000 ms.
    const delay = Math.floor(this.tools.random() * ceilingOf(this.attempt, this.curve));
    this.attempt += 1;
    this.timer.arm(delay, action);
    return delay;
  }

  cancel(): void {
    this.timer.cancel();
  }

  reset(): void {
    this.attempt = 0;
    this.cancel();
  }
}

const DEFAULT_RETRY: RetryCurve = { baseMs: 1000, capMs: 30_000 };
const RETRY_AFTER_CAP_MS = 5 * 60_000;

/** How long the server asked to wait, be it in seconds or until a date. */
export function retryAfterMsOf(error: unknown, nowMs: number): number | null {
  const text = isChatError(error) ? error.context.retryAfter?.trim() : undefined;
  if (!text) return null;
  // A date has letters and a count of seconds has none: "120" gives 120,000 ms, and "600" is cut
  // to 300,000. A date in the past gives 0.
  const isDate = /[a-z]/i.test(text);
  const delay = isDate ? Math.max(0, Date.parse(text) - nowMs) : Number(text) * 1000;
  // Unreadable text ends as NaN, which fails this comparison and so gives null, as negative
  // seconds do.
  return delay >= 0 ? Math.min(delay, RETRY_AFTER_CAP_MS) : null;
}

export type RetryPolicy = { delayMs(attempt: number, error: unknown, curve?: RetryCurve): number };

/** Half of each delay is certain: attempts are counted, and must not be spent in an instant. */
export function createRetryPolicy(clock: ChatClock, random: () => number): RetryPolicy {
  return {
    delayMs(attempt, error, curve = DEFAULT_RETRY) {
      const delay = Math.floor((ceilingOf(attempt, curve) * (1 + random())) / 2);
      // The server's wait can only lengthen the delay, even past the curve's cap. Without one,
      // attempt 0 on the default curve waits between 500 and 1000 ms.
      return Math.max(delay, retryAfterMsOf(error, clock.now()) ?? 0);
    },
  };
}
