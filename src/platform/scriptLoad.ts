import { ChunkMissingError } from './ChunkMissingError';
import { scriptRun } from './scriptRun';

/** A user may be waiting for it. */
const TIMEOUT = 15_000;

const loading = new Map<string, Promise<unknown>>();

async function globalLoad(address: string, name: string): Promise<unknown> {
  const isRun = await scriptRun(address, TIMEOUT);
  const value: unknown = Reflect.get(globalThis, name);
  if (!isRun || !value) throw new ChunkMissingError(`${address} is blocked or brings no ${name}`);
  return value;
}

/**
 * The global with this name that an outside service's script makes. The script comes with the first
 * call. Fails when it is blocked, late or something else; the next call then tries again.
 */
export function scriptLoad<Global>(address: string, name: string): Promise<Global> {
  const known = loading.get(address) ?? globalLoad(address, name);
  loading.set(address, known);
  known.catch(() => loading.delete(address));
  return known as Promise<Global>;
}

/** The next call runs the script anew: some fail for good once a part of theirs didn't come. */
export function scriptForget(address: string): void {
  loading.delete(address);
}
