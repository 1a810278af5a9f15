import type { Clock } from './clock';

/** Takes a task off the schedule; harmless once it has run. */
export type Cancel = () => void;

type Task = { at: number; act: () => void };

/**
 * Whatever falls due runs here: once, in the order of its times across all products, while the
 * clock shows its own time, however far the clock has jumped. All times are in milliseconds.
 */
export class Scheduler {
  /** The next one last. */
  private readonly tasks: Task[] = [];
  private isRunning = false;

  constructor(private readonly clock: Clock) {}

  /** Tasks of the same moment run in the order in which they were given. */
  at(moment: number, act: () => void): Cancel {
    const task = { at: moment, act };
    this.tasks.splice(this.tasks.findLastIndex(({ at }) => at > moment) + 1, 0, task);
    return () => {
      const index = this.tasks.indexOf(task);
      if (index >= 0) this.tasks.splice(index, 1);
    };
  }

  after(delay: number, act: () => void): Cancel {
    return this.at(this.clock.now() + delay, act);
  }

  /** Begins at `first`, or else at the period's next multiple: every `DAY` is at 00:00 UTC. */
  every(period: number, act: () => void, first?: number): Cancel {
    if (!(period > 0)) throw new Error('A period must be above zero');
    const plan = (moment: number): Cancel =>
      this.at(moment, () => {
        cancel = plan(moment + period);
        act();
      });
    let cancel = plan(first ?? (Math.floor(this.clock.now() / period) + 1) * period);
    return () => cancel();
  }

  /** Runs what is due. The exchange does so before each request and four times a second. */
  run(until = this.clock.now()): void {
    if (this.isRunning) return;
    this.isRunning = true;
    while ((this.tasks.at(-1)?.at ?? Number.POSITIVE_INFINITY) <= until) {
      const { at, act } = this.tasks.pop()!;
      try {
        this.clock.at(at, act);
      } catch (error) {
        // One product's trouble must not stop the others.
        console.error(`Trouble with a task due at ${new Date(at).toISOString()}:`, error);
      }
    }
    this.isRunning = false;
  }
}
