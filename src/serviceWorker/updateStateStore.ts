import { promiseQueueMake } from '../shared/other/core/promiseQueueMake';
import { build } from './buildRecord';
import { UPDATE_STATE_EMPTY, type UpdateState } from './updateState';

// A new build begins without packages: those on the phone were made for the one before.
const CACHE = 'updates';
const PATH = `/state/${build.hash}`;

let current: UpdateState | undefined;
const changes = promiseQueueMake();

async function read(): Promise<UpdateState> {
  const stored = await caches.match(PATH, { cacheName: CACHE });
  return stored ? ((await stored.json()) as UpdateState) : UPDATE_STATE_EMPTY;
}

async function write(state: UpdateState): Promise<void> {
  const cache = await caches.open(CACHE);
  await cache.put(PATH, new Response(JSON.stringify(state)));
  const outdated = (await cache.keys()).filter(({ url }) => !url.endsWith(PATH));
  await Promise.all(outdated.map((request) => cache.delete(request)));
}

/** Resolves with the changed state once it is stored. */
export function updateStateChange(
  change: (state: UpdateState) => UpdateState,
): Promise<UpdateState> {
  return changes.run(async () => {
    current ??= await read();
    const next = change(current);
    if (next !== current) await write(next);
    current = next;
    return next;
  });
}

export function updateStateGet(): Promise<UpdateState> {
  return updateStateChange((state) => state);
}
