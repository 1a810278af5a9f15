/*
 * Brings conversations from their stored cursors up to their heads, for one session. syncAll
 * queues an item per conversation and sends them in batches; take writes each answer through the
 * EventWriter and queues an unfinished conversation again from its new cursor. A failed request
 * either halts the run or is split into single requests, while a failure of one conversation goes
 * to the ledger. The run is bound to the epoch it was built with: once the session has another, it
 * stops and drops late answers.
 */
import type { ChatApiContext } from '../api/call';
import {
  type SyncedConversation,
  type SyncItem,
  type SyncResult,
  syncConversations,
} from '../api/conversations';
import { ChatError, type ChatErrorCode, describe, toChatError } from '../base/ChatError';
import { retryAfterMsOf } from '../base/timing';
import type { ChatContext } from '../ChatContext';
import { withHead } from '../state/windowReducers';
import { seqMax } from '../wire/vocabulary';
import type { EventWriter } from './EventWriter';
import type { SessionEpoch } from './SessionEpoch';

const CATCH_UP_BATCH_SIZE = 20;

/** One bad conversation may cause these: the batch is then asked for one by one. */
const CATCH_UP_SPLIT_CODES = new Set<ChatErrorCode>([
  'VALIDATION_FAILED',
  'NOT_FOUND',
  'FORBIDDEN',
  'PAYLOAD_TOO_LARGE',
  'DECODE_FAILED',
]);

/**
 * Both limits cover the whole run, not one request, because the waits add up in a field that is
 * not reset between batches. At the default delay three pauses take 3000 ms, and the next rate
 * limit fails the batch.
 */
const MAX_RATE_LIMIT_WAITS = 3;
const MAX_RATE_LIMIT_TOTAL_MS = 60_000;
const DEFAULT_RATE_LIMIT_WAIT_MS = 1000;

/** Taken before a request: its answer ends a catch-up only if no live event was missed since. */
export type CatchUpTicket = { epoch: number; gaps: number };

/** What a run needs of the engine that keeps each conversation's standing. */
export type CatchUpLedger = {
  catchUpTicket(conversationId: string): CatchUpTicket;
  markCaughtUp(conversationId: string, ticket: CatchUpTicket): boolean;
  /** Gives the error back when it is to fail the whole pass. */
  refuse(conversationId: string, error: ChatError): ChatError | null;
};

type Collaborators = { api: ChatApiContext; session: SessionEpoch; writer: EventWriter };

/** Reads conversations up to their heads, a batch to a request, within one session. */
export class CatchUpRun {
  /** The last failure that concerns the run as a whole. */
  failure: ChatError | null = null;
  /** A request failed in a way that the next one would too. */
  isHalted = false;
  private queue: SyncItem[] = [];
  private readonly waits = { count: 0, totalMs: 0 };

  constructor(
    private readonly context: ChatContext,
    private readonly services: Collaborators,
    private readonly ledger: CatchUpLedger,
    private readonly epoch: number,
  ) {}

  get isOvertaken(): boolean {
    return this.services.session.epoch !== this.epoch;
  }

  /** A conversation with more than a page goes to the back of the queue, behind the others. */
  async syncAll(conversationIds: string[]): Promise<void> {
    this.queue = conversationIds.map((id) => this.resumeItem(id));
    while (this.queue.length > 0 && this.isRunning) {
      await this.syncBatch(this.queue.splice(0, CATCH_UP_BATCH_SIZE));
    }
  }

  private get isRunning(): boolean {
    return !this.isOvertaken && !this.isHalted;
  }

  /**
   * Without a known cursor afterSeq is null, which applySynced treats as a read of the newest
   * page. A cursor of 0n is not the same: it is a bound, and the pages beyond it are read in turn.
   */
  private resumeItem(conversationId: string): SyncItem {
    return { conversationId, afterSeq: this.services.writer.cursors.get(conversationId) ?? null };
  }

  private async syncBatch(items: SyncItem[]): Promise<void> {
    // Cursor and ticket are noted before the request because both may go out of date while it is
    // under way. The map also tracks what is unanswered, as entries are removed when their result
    // comes in.
    const asked = new Map(
      items.map(({ conversationId: id, afterSeq }) => [
        id,
        { afterSeq, ticket: this.ledger.catchUpTicket(id) },
      ]),
    );
    let results: SyncResult[];
    try {
      results = await this.requestWaitingOutRateLimits(items);
    } catch (error) {
      if (!this.isOvertaken) await this.batchFailed(items, toChatError(error, 'NETWORK'));
      return;
    }
    for (const result of results) {
      if (this.isOvertaken) return;
      // A second result for one conversation, or a result nobody asked for, finds no entry here
      // and is ignored.
      const question = asked.get(result.conversationId);
      asked.delete(result.conversationId);
      if (question) this.take(result, question.afterSeq, question.ticket);
    }
    // Whatever is still in the map got no answer. That is recorded as a failure but does not halt
    // the run, and the conversation is not queued again.
    for (const conversationId of asked.keys()) {
      const message = 'the sync answer left a conversation out';
      this.failure = new ChatError('INTERNAL', message, { conversationId }, true);
    }
  }

  private async batchFailed(items: SyncItem[], error: ChatError): Promise<void> {
    // A retryable error, or a code outside the split set, says nothing about a single
    // conversation, so the remaining batches are not tried either.
    if (error.retryable || !CATCH_UP_SPLIT_CODES.has(error.code)) {
      this.failure = error;
      this.isHalted = true;
    } else if (items.length === 1) {
      this.refuse(items[0]!.conversationId, error);
    } else {
      // Each item goes back through syncBatch with a fresh ticket. A batch of one cannot be split
      // again, so the recursion ends there: if one of 20 conversations is bad, this makes 20 more
      // requests and only that one is refused.
      for (const item of items) if (this.isRunning) await this.syncBatch([item]);
    }
  }

  private refuse(conversationId: string, error: ChatError): void {
    // When the ledger keeps the error to itself and returns null, an earlier failure stays in
    // place.
    this.failure = this.ledger.refuse(conversationId, error) ?? this.failure;
  }

  private take(result: SyncResult, afterSeq: bigint | null, ticket: CatchUpTicket): void {
    const { conversationId } = result;
    try {
      // Thrown so that a refusal by the server and an error while writing the page end in the same
      // catch.
      if (result.kind === 'refused') throw result.error;
      const isComplete = this.applySynced(result, afterSeq);
      // A complete page is not enough: if the ledger rejects the ticket, the conversation is
      // queued again, from the cursor that this page has just moved.
      if (isComplete && this.ledger.markCaughtUp(conversationId, ticket)) return;
      this.queue.push(this.resumeItem(conversationId));
    } catch (error) {
      this.refuse(conversationId, toChatError(error));
    }
  }

  /** Whether the page was the conversation's last. */
  private applySynced(page: SyncedConversation, afterSeq: bigint | null): boolean {
    const { conversationId, events, headSeq, hasMore } = page;
    const { conversations, logger, store } = this.context;
    const { writer } = this.services;
    const result = store.batch(() => {
      writer.applyPayload(conversationId, page.payload);
      if (afterSeq === null) return writer.writeNewestPage(conversationId, page);
      // An open may have moved the window past this page meanwhile; it would leave a hole.
      const cursor = seqMax(writer.cursors.get(conversationId), afterSeq);
      // With afterSeq 10, a page of 11 to 30 and a cursor that has meanwhile reached 40, nothing
      // is left to write and the cursor stays at 40.
      const ahead = events.filter(({ seq }) => seq > cursor);
      const write = writer.writePage(conversationId, ahead, 'recent');
      conversations.mutate(conversationId, (state) => withHead(state, headSeq));
      // The last page moves the cursor to the head even when it holds no events or its events end
      // below the head.
      if (!hasMore) writer.cursors.advance(conversationId, seqMax(headSeq, afterSeq));
      return write;
    });
    writer.settlePage(conversationId, result);
    // A newest page counts as complete even if older events exist; those are left to the history
    // reads.
    if (afterSeq === null || !hasMore) return true;
    // Progress is measured on the page as received, not on what was left after the filter. An
    // empty page that claims more would otherwise be asked for again with the same cursor, without
    // end.
    if ((events.at(-1)?.seq ?? 0n) > afterSeq) return false;
    const error = new ChatError('INTERNAL', 'a catch-up page did not advance', { conversationId });
    logger.error('chat/core: catch-up stalled', { conversationId, error: describe(error) });
    throw error;
  }

  private async requestWaitingOutRateLimits(items: SyncItem[]): Promise<SyncResult[]> {
    for (;;) {
      try {
        return await syncConversations(this.services.api, items);
      } catch (error) {
        const delayMs = this.rateLimitDelayMs(toChatError(error));
        if (delayMs === null || this.isOvertaken) throw error;
        this.waits.count += 1;
        this.waits.totalMs += delayMs;
        const fields = { delayMs, error: describe(error) };
        this.context.logger.info('chat/core: catch-up rate limited, waiting', fields);
        await this.delayWithinSession(delayMs);
        // The session ended during the wait. The error only serves to leave the loop, as syncBatch
        // ignores it once the run is overtaken.
        if (this.isOvertaken) throw error;
      }
    }
  }

  private rateLimitDelayMs(error: ChatError): number | null {
    if (error.code !== 'RATE_LIMITED' || this.waits.count >= MAX_RATE_LIMIT_WAITS) return null;
    const delayMs = retryAfterMsOf(error, this.context.clock.now()) ?? DEFAULT_RATE_LIMIT_WAIT_MS;
    // Null means give up. After waits of 50,000 ms a delay of 15,000 ms would make 65,000, so the
    // error is passed on at once rather than after a shorter wait.
    return this.waits.totalMs + delayMs <= MAX_RATE_LIMIT_TOTAL_MS ? delayMs : null;
  }

  /**
   * Resolves at the timeout or at a session reset, whichever is first, and cleans up the other. It
   * does not tell which one it was, so the caller has to check isOvertaken afterwards.
   */
  private delayWithinSession(ms: number): Promise<void> {
    const { bus, clock } = this.context;
    return new Promise((resolve) => {
      const end = () => {
        clock.clearTimeout(timer);
        stopListening();
        resolve();
      };
      const timer = clock.setTimeout(end, ms);
      const stopListening = bus.on('sessionReset', end);
    });
  }
}
