/** One remover for several listeners. */
export function removersJoin(removers: (() => void)[]): () => void {
  return () => {
    for (const remove of removers) remove();
  };
}

/** A list of listeners to one kind of event. */
export class Signal<T> {
  private readonly listeners = new Set<(value: T) => void>();

  /** Adds a listener and returns its remover. */
  listen(listener: (value: T) => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  /** Whether anybody listens. */
  get isHeard(): boolean {
    return this.listeners.size > 0;
  }

  emit(value: T): void {
    for (const listener of [...this.listeners]) listener(value);
  }
}
