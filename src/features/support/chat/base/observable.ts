import { describe } from './ChatError';
import type { ChatLogger } from './logging';

/** One listener's failure stops neither the others nor the work that it was told of. */
function tell<Value>(listeners: Set<(value: Value) => void>, value: Value, logger: ChatLogger) {
  for (const listener of [...listeners]) {
    try {
      listener(value);
    } catch (error) {
      logger.error('chat/core: a listener threw', { error: describe(error) });
    }
  }
}

export class Store<State> {
  private readonly listeners = new Set<(state: State) => void>();
  private announced: State;
  private batchDepth = 0;

  constructor(
    private state: State,
    private readonly logger: ChatLogger,
  ) {
    this.announced = state;
  }

  get(): State {
    return this.state;
  }

  /** A reducer that gives the same object back changes nothing, and nobody is told. */
  update(reducer: (state: State) => State): void {
    this.state = reducer(this.state);
    this.announce();
  }

  /** Subscribers hear of all updates inside as one change. */
  batch<Result>(work: () => Result): Result {
    this.batchDepth += 1;
    try {
      return work();
    } finally {
      this.batchDepth -= 1;
      this.announce();
    }
  }

  subscribe(listener: (state: State) => void): () => void {
    // An earlier listener may have changed the state again: nobody gets an older one last.
    const entry = () => listener(this.state);
    this.listeners.add(entry);
    return () => void this.listeners.delete(entry);
  }

  clear(): void {
    this.listeners.clear();
  }

  private announce(): void {
    if (this.batchDepth > 0 || this.state === this.announced) return;
    this.announced = this.state;
    tell(this.listeners, this.state, this.logger);
  }
}

export class Emitter<Events> {
  private listeners: { [Name in keyof Events]?: Set<(payload: Events[Name]) => void> } = {};

  constructor(private readonly logger: ChatLogger) {}

  on<Name extends keyof Events>(name: Name, listener: (payload: Events[Name]) => void): () => void {
    const named = this.listeners[name] ?? new Set();
    this.listeners[name] = named.add(listener);
    return () => void named.delete(listener);
  }

  emit<Name extends keyof Events>(name: Name, payload: Events[Name]): void {
    const named = this.listeners[name];
    if (named) tell(named, payload, this.logger);
  }

  clear(): void {
    this.listeners = {};
  }
}
