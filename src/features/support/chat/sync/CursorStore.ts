/*
 * Keeps a sync cursor per conversation in memory, mirrors it into the conversation's state and
 * saves the set to storage as one JSON record. restore has to run before changes are saved, and
 * each later change writes the whole record again.
 */
import { describe, isRecord } from '../base/ChatError';
import type { ChatLogger } from '../base/logging';
import { type ChatStorage, parseJson } from '../base/storage';
import type { ChatContext } from '../ChatContext';
import { seqFromWire, seqMax } from '../wire/vocabulary';

async function loadCursors(storage: ChatStorage, key: string, logger: ChatLogger) {
  try {
    const stored = parseJson((await storage.get(key)) ?? '');
    const pairs = Object.entries(isRecord(stored) ? stored : {});
    // A value that yields no seq becomes 0n but keeps its entry, so a catch-up starts from 0n
    // instead of reading the newest page.
    return new Map(pairs.map(([id, seq]) => [id, seqFromWire(seq) ?? 0n]));
  } catch (error) {
    logger.warn('chat/core: could not read persisted cursors', { error: describe(error) });
    return new Map<string, bigint>();
  }
}

/** How far each conversation has been synced. Cursors only rise, and outlive the client. */
export class CursorStore {
  private readonly cursors = new Map<string, bigint>();
  /** Empty until `restore`: a write before it would erase what is stored. */
  private storageKey = '';
  /**
   * Applied when the record is written, so a cursor that is not kept still works in memory.
   */
  private keep: (conversationId: string) => boolean = () => true;

  constructor(private readonly context: ChatContext) {}

  get(conversationId: string): bigint | undefined {
    return this.cursors.get(conversationId);
  }

  advance(conversationId: string, seq: bigint): void {
    const known = this.cursors.get(conversationId);
    const cursor = seqMax(known, seq);
    this.cursors.set(conversationId, cursor);
    // Runs even if the cursor did not rise, because a restored cursor is not yet in the state.
    // With 40 known, advancing to 35 leaves 40, brings a lagging state up to 40 and writes nothing
    // to storage.
    this.context.conversations.mutate(conversationId, (state) =>
      state.cursor < cursor ? { ...state, cursor } : state,
    );
    if (cursor !== known) this.persist();
  }

  forget(conversationId: string): void {
    if (this.cursors.delete(conversationId)) this.persist();
  }

  /** Chooses which cursors are stored. */
  retainWhen(keep: (conversationId: string) => boolean): void {
    this.keep = keep;
  }

  async restore(): Promise<void> {
    const { logger, storage, storageKey } = this.context;
    const key = storageKey('cursors');
    // Stored values replace those in memory, so this belongs before the first advance.
    for (const [id, seq] of await loadCursors(storage, key, logger)) this.cursors.set(id, seq);
    this.storageKey = key;
  }

  private persist(): void {
    const key = this.storageKey;
    if (!key) return;
    const { storage, storageWriteFailed } = this.context;
    const kept = [...this.cursors].filter(([id]) => this.keep(id));
    // JSON cannot hold a bigint, hence the strings.
    const text = JSON.stringify(Object.fromEntries(kept.map(([id, seq]) => [id, String(seq)])));
    storage.set(key, text).then(
      () => storageWriteFailed.reset(),
      (error) => storageWriteFailed.warn({ key, error: describe(error) }),
    );
  }
}
