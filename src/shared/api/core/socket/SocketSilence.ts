import { durationFromSeconds } from '#/shared/time/duration';

/** A timer that is later than this slept, with the phone or the page: what has come may wait, too. */
const SLEEP_MIN = durationFromSeconds(1);
const WAKE_TIME = durationFromSeconds(5);

/** Notices when nothing comes over a connection for longer than it should take. */
export class SocketSilence {
  private timeout: ReturnType<typeof setTimeout> | undefined;
  private heardAt = 0;
  max = 0;

  constructor(private readonly onSilence: () => void) {}

  /** From now on. */
  allow(max: number): void {
    this.max = max;
    this.heard();
    this.watch(max);
  }

  /** Frames come by the hundred, so they only note the time, and one timer looks at it. */
  heard(): void {
    this.heardAt = performance.now();
  }

  end(): void {
    clearTimeout(this.timeout);
  }

  private watch(delay: number): void {
    clearTimeout(this.timeout);
    this.timeout = setTimeout(() => this.check(), delay);
  }

  private check(): void {
    const left = this.heardAt + this.max - performance.now();
    if (left > 0) {
      this.watch(left);
    } else if (left < -SLEEP_MIN) {
      this.heardAt = performance.now() - this.max + WAKE_TIME;
      this.watch(WAKE_TIME);
    } else {
      this.onSilence();
    }
  }
}
