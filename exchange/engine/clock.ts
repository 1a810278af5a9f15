/** The exchange's time. Tests move it with an offset; nothing else reads the machine's clock. */
export class Clock {
  private offset = 0;

  /** Milliseconds since 1970. */
  now(): number {
    return Date.now() + this.offset;
  }

  /** Seconds since 1970, with fractions. */
  seconds(): number {
    return this.now() / 1000;
  }

  offsetSet(milliseconds: number): void {
    this.offset = milliseconds;
  }
}
