/*
 * Holds outgoing messages in a queue, mirrors it to storage and decides when each may be sent. New
 * entries are pushed, stored, and then offered to drain, which picks at most one per conversation
 * and dispatches it. The outcome comes back to settle, which removes the entry, marks it failed,
 * or schedules another try. The end of a send, the end of a delay and a start lead back to drain,
 * so the queue keeps moving without polling. Call load before adding entries, since it replaces
 * the queue.
 */
import { ChatError, describe, toChatError } from '../base/ChatError';
import { type ChatLogger, WarnOnce } from '../base/logging';
import { type ChatStorage, parseJson } from '../base/storage';
import { type ChatClock, DeadlineSet } from '../base/timing';
import type { OutboxBody } from '../state/ConversationState';
import {
  entryFromPersisted,
  failureOf,
  isStoredEntry,
  type OutboxEntry,
  persistedOf,
  type StoredEntry,
} from './outboxEntries';

/**
 * Failed entries don't count towards this.
 */
export const MAX_QUEUED_PER_CONVERSATION = 100;
/**
 * Counts the first send as well: the fifth outcome of kind retry makes the entry fail.
 */
export const MAX_SEND_ATTEMPTS = 5;

/** "retry" counts as an attempt; "unreachable" never does. */
export type SendOutcome =
  { kind: 'ok' } | { kind: 'unreachable' } | { kind: 'retry' | 'failed'; error: ChatError };

type OutboxOptions = {
  storage: ChatStorage;
  storageKey: string;
  clock: ChatClock;
  logger: ChatLogger;
  writeFailed: WarnOnce;
  send(entry: OutboxEntry): Promise<SendOutcome>;
  /**
   * Called once an entry is sent, with null, or has failed for good, with its error. Between
   * attempts it isn't called.
   */
  onSettled(entry: OutboxEntry, error: ChatError | null): void;
  /**
   * The number includes the attempt that has just failed, if that one counted.
   */
  retryDelayMs(attempts: number, error: ChatError): number;
  /**
   * The streak is the number of unreachable outcomes before this one, so it starts at 0.
   */
  unreachableDelayMs(streak: number): number;
};

/**
 * The stored queue of outgoing messages. Each is stored before it is sent; a conversation's go out
 * one at a time and in order. Other tabs write the same key: their entries are kept, never sent.
 */
export class Outbox {
  /**
   * The order of the array is the order of sending within a conversation. Failed entries stay in
   * it but are passed over.
   */
  private queue: OutboxEntry[] = [];
  /** Every id that this instance has owned. Stored entries with another one are somebody else's. */
  private readonly heldIds = new Set<string>();
  /**
   * Entries whose first write is still running; drain holds them back until it is done.
   */
  private readonly unsaved = new Set<string>();
  /** The conversation of each running send. */
  private readonly inFlight = new Map<string, string>();
  private readonly unreachableStreaks = new Map<string, number>();
  private readonly backingOff: DeadlineSet;
  private readonly readFailed: WarnOnce;
  private enabled = false;
  /**
   * Lets settle notice a stop that was followed by a start during a send. The enabled flag alone
   * would look unchanged.
   */
  private stopEpoch = 0;

  constructor(private readonly options: OutboxOptions) {
    this.backingOff = new DeadlineSet(options.clock, () => this.drain());
    this.readFailed = new WarnOnce(
      options.logger,
      'chat/core: could not read the persisted outbox',
    );
  }

  snapshot(): OutboxEntry[] {
    // A new array, so a caller can't reorder the queue. The entries in it are the same objects.
    return [...this.queue];
  }

  async load(): Promise<void> {
    const { clock, logger } = this.options;
    const text = await this.read();
    if (text == null) return;
    const stored = parseJson(text);
    if (!Array.isArray(stored)) {
      logger.warn('chat/core: dropped an undecodable persisted outbox');
      return;
    }
    const named = stored.filter(isStoredEntry);
    // Done before decoding, so an entry that then proves damaged counts as our own, and the next
    // write drops it instead of keeping it as another tab's.
    for (const { clientMsgId } of named) this.heldIds.add(clientMsgId);
    this.queue = named.flatMap((entry) => entryFromPersisted(entry, clock.now()) ?? []);
    const dropped = stored.length - this.queue.length;
    if (dropped > 0) logger.warn('chat/core: dropped undecodable outbox entries', { dropped });
  }

  start(): void {
    this.enabled = true;
    this.drain();
  }

  /** Sends in flight run on, but their failures no longer count. */
  stop(): void {
    this.enabled = false;
    this.stopEpoch += 1;
    this.backingOff.clear();
  }

  assertRoom(conversationId: string): void {
    // With 100 waiting entries the next is refused; if one of them has failed, there is room
    // again.
    const waiting = this.queue.filter(
      (each) => each.conversationId === conversationId && !each.failed,
    );
    if (waiting.length < MAX_QUEUED_PER_CONVERSATION) return;
    const message = 'outbound queue is full for this conversation';
    throw new ChatError('QUEUE_FULL', message, { conversationId });
  }

  async enqueue(entry: OutboxEntry): Promise<void> {
    // The check and the push in append both run before the first await, so calls made in quick
    // succession count one another.
    this.assertRoom(entry.conversationId);
    await this.append(entry);
  }

  /** Gives a failed message a new start, at the end of the queue and whatever its length. */
  async requeue({ failed: _, ...entry }: OutboxEntry): Promise<void> {
    const queued = this.find(entry.clientMsgId);
    // A message that is still waiting or being sent isn't queued twice. One that is no longer in
    // the queue is simply added.
    if (queued && !queued.failed) return;
    this.queue = this.queue.filter((each) => each !== queued);
    await this.append({ ...entry, attempts: 0 });
  }

  async rehome(from: string, to: string, bodyOf = (entry: OutboxEntry) => entry.body) {
    if (!this.queue.some(({ conversationId }) => conversationId === from)) return;
    // The queue changes before the first await, so a caller that doesn't wait sees the new ids at
    // once. The callback gets the entry with its old conversation id.
    this.queue = this.queue.map((entry) =>
      entry.conversationId === from ? { ...entry, conversationId: to, body: bodyOf(entry) } : entry,
    );
    await this.persist();
  }

  async update(clientMsgId: string, body: OutboxBody): Promise<void> {
    if (this.patch(clientMsgId, { body })) await this.persist();
  }

  async remove(clientMsgId: string): Promise<boolean> {
    const wasQueued = this.takeOut((entry) => entry.clientMsgId === clientMsgId).length > 0;
    if (wasQueued) await this.persist();
    return wasQueued;
  }

  /** Drops the failed entries whose message has reached the server all the same. */
  dropAcknowledged(conversationId: string, isAcknowledged: (clientMsgId: string) => boolean) {
    return this.discard(
      (entry) =>
        entry.conversationId === conversationId &&
        entry.failed !== undefined &&
        isAcknowledged(entry.clientMsgId),
    );
  }

  discardConversation(conversationId: string): OutboxEntry[] {
    return this.discard((entry) => entry.conversationId === conversationId);
  }

  private find(clientMsgId: string): OutboxEntry | undefined {
    return this.queue.find((entry) => entry.clientMsgId === clientMsgId);
  }

  private patch(clientMsgId: string, members: Partial<OutboxEntry>): boolean {
    const queued = this.find(clientMsgId);
    // Puts a new object in place of the old, so a running send and earlier snapshots keep the
    // entry they were given. An unknown id changes nothing.
    this.queue = this.queue.map((entry) => (entry === queued ? { ...entry, ...members } : entry));
    return queued !== undefined;
  }

  private async append(entry: OutboxEntry): Promise<void> {
    // Queued and held before the write, because persist stores what is in the queue. The entry is
    // marked unsaved until then. Since persist doesn't throw, a failed write doesn't keep the
    // message from being sent.
    this.queue.push(entry);
    this.heldIds.add(entry.clientMsgId);
    this.unsaved.add(entry.clientMsgId);
    await this.persist();
    this.unsaved.delete(entry.clientMsgId);
    this.drain();
  }

  private takeOut(test: (entry: OutboxEntry) => boolean): OutboxEntry[] {
    const taken = this.queue.filter(test);
    this.queue = this.queue.filter((entry) => !taken.includes(entry));
    // Without this, a timer for a removed message would remain, and its streak would carry over if
    // the same id were queued again.
    for (const { clientMsgId } of taken) this.endRetries(clientMsgId);
    return taken;
  }

  private discard(test: (entry: OutboxEntry) => boolean): OutboxEntry[] {
    const taken = this.takeOut(test);
    // The caller gets the entries at once and doesn't wait for the write.
    if (taken.length > 0) void this.persist();
    return taken;
  }

  private endRetries(clientMsgId: string): void {
    this.backingOff.cancel(clientMsgId);
    this.unreachableStreaks.delete(clientMsgId);
  }

  /** Only the first waiting entry of a conversation can go; while it can't, the others wait. */
  private drain(): void {
    if (!this.enabled) return;
    // Starts with the conversations that have a send running.
    const busy = new Set(this.inFlight.values());
    const picked = this.queue.filter(({ clientMsgId: id, conversationId, failed }) => {
      if (failed || busy.has(conversationId)) return false;
      // Marked busy even if this entry can't go now, which is what keeps the order. With a1
      // backing off, a2 is refused and b1 is picked. It also holds while a draft is rehomed: the
      // running send is listed under the old id, but its entry comes first under the new one.
      busy.add(conversationId);
      return !this.inFlight.has(id) && !this.backingOff.has(id) && !this.unsaved.has(id);
    });
    for (const entry of picked) void this.dispatch(entry);
  }

  private async dispatch(entry: OutboxEntry): Promise<void> {
    // Remembered so that settle can tell whether a stop fell within this send.
    const epoch = this.stopEpoch;
    this.inFlight.set(entry.clientMsgId, entry.conversationId);
    try {
      // A rejected send is treated as a retry, so it counts as an attempt like one that was
      // answered.
      const outcome = await this.options
        .send(entry)
        .catch((error): SendOutcome => ({ kind: 'retry', error: toChatError(error, 'NETWORK') }));
      await this.settle(entry.clientMsgId, outcome, epoch);
    } finally {
      // Released only after settle has finished, so the conversation's next message waits until
      // the result is stored. The drain then picks that one.
      this.inFlight.delete(entry.clientMsgId);
      this.drain();
    }
  }

  private async settle(id: string, outcome: SendOutcome, epoch: number): Promise<void> {
    const { clock, onSettled, retryDelayMs, unreachableDelayMs } = this.options;
    // Looked up again because the entry may have been updated or moved during the send. If it was
    // removed, there is nothing left to settle.
    const entry = this.find(id);
    if (!entry) return;
    if (outcome.kind === 'ok') {
      await this.remove(id);
      return onSettled(entry, null);
    }
    // A retry counts only if the outbox wasn't stopped at some point during the send.
    const counts = outcome.kind === 'retry' && this.enabled && this.stopEpoch === epoch;
    const attempts = entry.attempts + (counts ? 1 : 0);
    // An entry with 4 attempts fails on the next one that counts. A failed outcome is final at
    // once, even across a stop.
    if (outcome.kind === 'failed' || (counts && attempts >= MAX_SEND_ATTEMPTS)) {
      this.patch(id, { failed: failureOf(outcome.error) });
      this.endRetries(id);
      await this.persist();
      return onSettled(entry, outcome.error);
    }
    this.patch(id, { attempts });
    const streak = this.unreachableStreaks.get(id) ?? 0;
    // Two unreachable outcomes in a row use delays for 0 and 1; a retry sets the streak back to 0.
    this.unreachableStreaks.set(id, outcome.kind === 'unreachable' ? streak + 1 : 0);
    // While stopped, no delay is scheduled. The next start drains, and the entry can then go
    // without a wait.
    if (this.enabled) {
      const delay =
        outcome.kind === 'unreachable'
          ? unreachableDelayMs(streak)
          : retryDelayMs(attempts, outcome.error);
      this.backingOff.schedule(id, clock.now() + delay);
    }
    await this.persist();
  }

  /** Null for a missing key, undefined when the storage failed. */
  private async read(): Promise<string | null | undefined> {
    const { storage, storageKey: key } = this.options;
    try {
      const text = await storage.get(key);
      this.readFailed.reset();
      return text;
    } catch (error) {
      this.readFailed.warn({ key, error: describe(error) });
      return undefined;
    }
  }

  /** Never throws. What can't be read isn't overwritten: it may hold another tab's messages. */
  private async persist(): Promise<void> {
    const { storage, storageKey: key, writeFailed } = this.options;
    // Read anew for each write, to pick up what other tabs have stored since. A missing key gives
    // null and is written; a failed read gives undefined and stops here.
    const text = await this.read();
    if (text === undefined) return;
    const stored = parseJson(text ?? '');
    // Keeps just the entries whose id this instance hasn't held. One of our own that has left the
    // queue is still held, so it isn't mistaken for another tab's and brought back.
    const foreign = (Array.isArray(stored) ? stored.filter(isStoredEntry) : []).filter(
      ({ clientMsgId }) => !this.heldIds.has(clientMsgId),
    );
    // A missing or unreadable time counts as 0 and sorts first.
    const timeOf = ({ firstQueuedAtMs }: StoredEntry) => Number(firstQueuedAtMs) || 0;
    // Sorting by time interleaves the tabs' messages. Equal times keep their order, with the other
    // tabs' entries ahead of ours.
    const merged = [...foreign, ...this.queue.map(persistedOf)].sort(
      (a, b) => timeOf(a) - timeOf(b),
    );
    try {
      await storage.set(key, JSON.stringify(merged));
      writeFailed.reset();
    } catch (error) {
      writeFailed.warn({ key, error: describe(error) });
    }
  }
}
