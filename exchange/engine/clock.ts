export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** The exchange's time. Tests move it with an offset; nothing else reads the machine's clock. */
export class Clock {
  private offset = 0;
  private moment: number | null = null;

  /** The time that goes on while something acts `at` another moment. Markets live by it. */
  readonly present = {
    now: () => Date.now() + this.offset,
    seconds: () => this.present.now() / 1000,
  };

  /** Milliseconds since 1970. */
  now(): number {
    return this.moment ?? this.present.now();
  }

  /** Seconds since 1970, with fractions. */
  seconds(): number {
    return this.now() / 1000;
  }

  /** Acts while the clock shows another moment. The act must not wait for anything. */
  at<Result>(moment: number, act: () => Result): Result {
    const outer = this.moment;
    this.moment = moment;
    try {
      return act();
    } finally {
      this.moment = outer;
    }
  }

  offsetSet(milliseconds: number): void {
    this.offset = milliseconds;
  }

  advance(milliseconds: number): void {
    this.offset += milliseconds;
  }
}

export type Present = Clock['present'];

/** A moment as answers give it: whole seconds since 1970. */
export function secondsOf(moment: number): number {
  return Math.floor(moment / 1000);
}
