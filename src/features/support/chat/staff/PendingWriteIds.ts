import { uuidV4 } from '../base/ids';
import type { ChatContext } from '../ChatContext';

const WRITE_ID_REUSE_MS = 5 * 60_000;

/** A write that failed and is made again carries the same id, so the server stores it once. */
export class PendingWriteIds {
  private readonly pending = new Map<string, { text: string; id: string; lastUsedMs: number }>();

  constructor(private readonly context: Pick<ChatContext, 'clock' | 'random'>) {}

  idFor(key: string, text: string): string {
    const now = this.context.clock.now();
    const held = this.pending.get(key);
    const isRepeat = held?.text === text && now - held.lastUsedMs < WRITE_ID_REUSE_MS;
    const id = isRepeat ? held.id : uuidV4(this.context.random);
    this.pending.set(key, { text, id, lastUsedMs: now });
    return id;
  }

  saved(key: string, id: string): void {
    if (this.pending.get(key)?.id === id) this.pending.delete(key);
  }
}
