// The server has a newer release than this page runs: what hasn't come of the old one never will.

const listeners = new Set<() => void>();
let isOutdated = false;

export function appIsOutdated(): boolean {
  return isOutdated;
}

export function appOutdatedTell(): void {
  isOutdated = true;
  for (const listener of [...listeners]) listener();
}

export function appOutdatedListen(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
