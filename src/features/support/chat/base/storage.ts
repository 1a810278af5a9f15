/*
 * Describes the asynchronous key-value store for chat records and names its keys by surface and
 * actor, so that accounts sharing one store keep separate cursors and outboxes.
 */
import type { Surface } from '../wire/vocabulary';

export type ChatStorage = {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
};

export type StoredRecord = 'cursors' | 'outbox';

export function storageKeys(surface: Surface, actorId: string): Record<StoredRecord, string> {
  return { cursors: `${surface}.${actorId}.cursors`, outbox: `${surface}.${actorId}.outbox` };
}

/** Null for what isn't JSON. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
