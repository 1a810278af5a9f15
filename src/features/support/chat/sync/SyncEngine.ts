/*
 * Decides for each conversation whether a live event may be written at once or has to wait until
 * what came before it has been read. Publications enter through ingest, while catch-up runs read
 * the tracked conversations and settle each one through the ledger calls this class implements.
 * The two paths meet in the session's buffer: markCaughtUp writes the waiting events when it marks
 * a conversation synced, and dropUnreachedFrames discards those that no run will collect. A ticket
 * of session epoch and gap count, taken before a read and compared after it, shows whether that
 * read still vouches for everything up to the live events.
 */
import type { ChatApiContext } from '../api/call';
import { decodeOrWarn } from '../api/decoding';
import { ChatError, type ChatErrorCode, describe } from '../base/ChatError';
import { isDraftId } from '../base/ids';
import { WarnOnce } from '../base/logging';
import { Backoff, RECONNECT_CURVE, Timer } from '../base/timing';
import type { ChatContext } from '../ChatContext';
import type { RealtimeChannels } from '../realtime/RealtimeChannels';
import { patched } from '../state/clientState';
import { type ChatEvent, EnvelopeSchema } from '../wire/chat_pb';
import { bySeq, PROTOCOL_VERSION } from '../wire/vocabulary';
import { type CatchUpLedger, CatchUpRun, type CatchUpTicket } from './CatchUpRun';
import type { EventWriter } from './EventWriter';
import type { SessionEpoch } from './SessionEpoch';

/**
 * Bounds one pass: what becomes tracked during the fifth wave isn't read by it, and stays
 * unsynced.
 */
const CATCH_UP_MAX_WAVES = 5;
/**
 * Replaces only the base of the reconnect curve, so the retries of a single conversation have a
 * first step of their own.
 */
const CATCH_UP_RETRY_BASE_MS = 1000;
/**
 * Runs from the moment of arming. syncUnlisted arms the timer anew only once its own run has
 * ended, so a slow run pushes the next poll back.
 */
export const UNLISTED_SYNC_DELAY_MS = 10_000;

/** The conversation isn't to be had: its catch-up ends, and the others go on. */
const CATCH_UP_REFUSAL_CODES = new Set<ChatErrorCode>([
  'NOT_FOUND',
  'FORBIDDEN',
  'VALIDATION_FAILED',
]);

type Collaborators = {
  api: ChatApiContext;
  session: SessionEpoch;
  channels: RealtimeChannels;
  writer: EventWriter;
};

/**
 * Keeps the tracked conversations whole across sessions. After each connection they are read from
 * their cursors on; until a conversation is synced, its live events wait in the session's buffer.
 */
export class SyncEngine implements CatchUpLedger {
  /**
   * Survives a session reset, so that the pass after the next connection reads these conversations
   * again. Drafts never get in.
   */
  private readonly tracked = new Set<string>();
  /** Conversations whose catch-up failed for a passing reason, and is being tried again alone. */
  private readonly retries = new Map<string, Backoff>();
  /** How often, in this session, a conversation may have missed live events. */
  private readonly gaps = new Map<string, number>();
  private readonly unlistedSync: Timer;
  private readonly warners: Record<'undecodable' | 'unknownVersion' | 'unlisted', WarnOnce>;

  constructor(
    private readonly context: ChatContext,
    private readonly services: Collaborators,
  ) {
    const { bus, clock, logger } = context;
    this.unlistedSync = new Timer(clock);
    this.warners = {
      undecodable: new WarnOnce(logger, 'chat/core: dropped an undecodable publication'),
      unknownVersion: new WarnOnce(logger, 'chat/core: unknown protocol version'),
      unlisted: new WarnOnce(logger, 'chat/core: could not sync conversations without a channel'),
    };
    // The predicate looks into the set each time it is asked, so untracking an id is enough for
    // its cursor to lose its claim.
    services.writer.cursors.retainWhen((id) => this.tracked.has(id));
    // The backoffs are cancelled but their entries stay: a conversation that fails again in the
    // next session continues its streak, and isn't reported a second time. Gap counts start over,
    // which is why a ticket carries the epoch beside the count.
    bus.on('sessionReset', () => {
      for (const backoff of this.retries.values()) backoff.cancel();
      this.gaps.clear();
      this.unlistedSync.cancel();
    });
  }

  track(conversationId: string): void {
    // Callers may pass any id, any number of times; a draft is passed over silently.
    if (!isDraftId(conversationId)) this.tracked.add(conversationId);
  }

  trackChannels(conversationIds: string[]): void {
    for (const id of conversationIds) this.track(id);
  }

  /** Whatever was read before the subscription may lack what happened just before it. */
  channelSubscribed(conversationId: string): void {
    this.track(conversationId);
    // A read that is already under way took its ticket before this step, with a count of 0, say.
    // Now the count is 1, so markCaughtUp turns that read down, and the cleared flag sends live
    // events to the buffer until a later read succeeds.
    this.openGap(conversationId);
    this.context.conversations.mutateHeld(conversationId, (state) =>
      patched(state, { synced: false }),
    );
  }

  /** Takes the data of one publication. */
  ingest(data: unknown): void {
    const { bus } = this.context;
    const envelope = decodeOrWarn(EnvelopeSchema, data, 'publication', this.warners.undecodable);
    if (!envelope) return;
    const { signal, version } = envelope;
    // A publication of another version is dropped whole, even though it decoded. Only events can
    // be held back for a catch-up; the other signals go straight to the bus, and one with no case
    // set does nothing.
    if (version !== PROTOCOL_VERSION) this.warners.unknownVersion.warn({ version });
    else if (signal.case === 'event') this.ingestEvent(signal.value);
    else if (signal.case === 'typing') bus.emit('peerTyping', signal.value);
    else if (signal.case === 'linkPreview') bus.emit('linkPreview', { signal: signal.value });
    else if (signal.case) bus.emit('conversationUpsert', { signal: signal.value });
  }

  /** Rejects with the failure on which the connection is to be made anew. */
  async runCatchUp(epoch: number): Promise<void> {
    const run = this.startRun(epoch);
    // Ids stay in here even when their read failed, or a conversation that keeps failing would be
    // read in every wave. With a and b tracked, and c joining during the first wave, the second
    // reads only c and the third finds nothing and stops.
    const attempted = new Set<string>();
    // A later wave takes the conversations that became tracked during the one before.
    for (let wave = 0; wave < CATCH_UP_MAX_WAVES && !run.isHalted; wave += 1) {
      const ids = [...this.tracked].filter((id) => !attempted.has(id));
      if (ids.length === 0) break;
      for (const id of ids) attempted.add(id);
      await run.syncAll(ids);
    }
    // An overtaken run must leave the buffer alone, as the frames in it may belong to a newer
    // session, and its failure no longer concerns the caller.
    if (run.isOvertaken) return;
    this.warnIfHalted(run);
    // Comes before the throw, so that the frames are cleared after a failed pass too.
    this.dropUnreachedFrames();
    if (run.failure) throw run.failure;
  }

  /** For a conversation whose channel was confirmed after the pass. */
  async tryCatchUp(conversationId: string, epoch: number): Promise<ChatError | null> {
    // A conversation with a retry entry is left to its own backoff. Null therefore means that the
    // caller has nothing to act on, not that the conversation is synced.
    if (!this.needsCatchUp(conversationId) || this.retries.has(conversationId)) return null;
    const run = this.startRun(epoch);
    await run.syncAll([conversationId]);
    return run.isOvertaken ? null : run.failure;
  }

  /**
   * Has to be taken before the read starts; one taken afterwards would hide a gap that opened
   * meanwhile.
   */
  catchUpTicket(conversationId: string): CatchUpTicket {
    return { epoch: this.services.session.epoch, gaps: this.gaps.get(conversationId) ?? 0 };
  }

  markCaughtUp(conversationId: string, ticket: CatchUpTicket): boolean {
    const { conversations, store } = this.context;
    const { session, writer } = this.services;
    const { epoch, gaps } = this.catchUpTicket(conversationId);
    // On a mismatch the buffer and the flag are left as they are, for a later read to deal with.
    if (ticket.epoch !== epoch || ticket.gaps !== gaps) return false;
    // What lies at or below the cursor has been read already. With the cursor at 40, buffered
    // frames 42, 40 and 41 leave 42 and 41, which are sorted before they are written. Without a
    // cursor the floor is 0.
    const cursor = writer.cursors.get(conversationId) ?? 0n;
    const frames = session.takeBuffered(conversationId).filter(({ seq }) => seq > cursor);
    // The flag and the waiting frames change in one batch, so the conversation isn't presented as
    // synced while those frames are still missing.
    const result = store.batch(() => {
      conversations.mutate(conversationId, (state) => patched(state, { synced: true }));
      return writer.writePage(conversationId, frames.sort(bySeq), 'recent');
    });
    this.endRetry(conversationId);
    writer.settlePage(conversationId, result);
    return true;
  }

  /**
   * Null says that the failure was dealt with here and concerns this conversation alone; a
   * returned error is one for the whole run. Whether it is retryable is asked first, so a
   * retryable NOT_FOUND leads to another attempt and not to forgetting the conversation.
   */
  refuse(conversationId: string, error: ChatError): ChatError | null {
    const fields = { conversationId, error: describe(error) };
    if (error.retryable) {
      this.retryAlone(conversationId, error);
      return null;
    }
    if (!CATCH_UP_REFUSAL_CODES.has(error.code)) {
      this.context.logger.warn('chat/core: catch-up failed', fields);
      return error;
    }
    // Only NOT_FOUND clears the channel and the writer's data as well; the other two codes just
    // end the tracking.
    if (error.code === 'NOT_FOUND') this.forgetConversation(conversationId);
    else this.untrack(conversationId);
    this.context.logger.warn('chat/core: catch-up refused', fields);
    this.report(conversationId, error);
    return null;
  }

  /** Polls the tracked conversations that no channel covers, for as long as there are any. */
  watchUnlisted(): void {
    const isReady = this.context.store.get().connection.status === 'ready';
    // May be called at any time: an armed timer isn't armed twice, and with nothing left to poll
    // the cycle ends by itself.
    if (!isReady || this.unlistedSync.isArmed || this.unlisted().length === 0) return;
    // Taken when arming, not when the timer fires, so that the run belongs to the session that
    // asked for it.
    const { epoch } = this.services.session;
    this.unlistedSync.arm(UNLISTED_SYNC_DELAY_MS, () => void this.syncUnlisted(epoch));
  }

  /** Gives a followed conversation a channel, or else has it polled. */
  async cover(conversationId: string): Promise<void> {
    // Doesn't track the conversation itself, and polling picks up tracked ids only.
    const { channels } = this.services;
    if (channels.hasChannelFor(conversationId)) return;
    await channels.refresh();
    this.watchUnlisted();
  }

  private forgetConversation(conversationId: string): void {
    this.untrack(conversationId);
    this.services.channels.forget(conversationId);
    this.services.writer.forget(conversationId);
    // Goes out last, so that listeners hear of it after the tracking, the channel and the writer
    // have been told to let go.
    this.context.bus.emit('conversationGone', { conversationId });
  }

  private startRun(epoch: number): CatchUpRun {
    return new CatchUpRun(this.context, this.services, this, epoch);
  }

  private ingestEvent(event: ChatEvent): void {
    if (this.needsCatchUp(event.conversationId)) this.services.session.buffer.push(event);
    else this.services.writer.applyServerEvent(event, 'live');
  }

  /**
   * A tracked conversation that the store doesn't hold yet counts as unsynced, so its events wait.
   * An untracked one never waits, whatever its flag says.
   */
  private needsCatchUp(conversationId: string): boolean {
    const isSynced = this.context.conversations.get(conversationId)?.synced;
    return this.tracked.has(conversationId) && !isSynced;
  }

  private untrack(conversationId: string): void {
    this.tracked.delete(conversationId);
    this.endRetry(conversationId);
  }

  private openGap(conversationId: string): void {
    this.gaps.set(conversationId, (this.gaps.get(conversationId) ?? 0) + 1);
  }

  private dropUnreachedFrames(): void {
    const { session } = this.services;
    // A conversation being retried will still collect its frames when it is marked as caught up.
    const isKept = ({ conversationId }: ChatEvent) => this.retries.has(conversationId);
    const dropped = session.buffer.filter((frame) => !isKept(frame));
    if (dropped.length === 0) return;
    // Dropping a live event is a gap in itself, so tickets taken earlier must stop matching. Three
    // frames of one conversation raise its count by 3, which does no harm, as counts are only
    // compared for equality.
    for (const { conversationId } of dropped) this.openGap(conversationId);
    const message = 'chat/core: dropping buffered frames for unsynced conversations';
    this.context.logger.debug(message, { count: dropped.length });
    session.buffer = session.buffer.filter(isKept);
  }

  /** The log and the application hear of a streak of failures once, at its start. */
  private retryAlone(conversationId: string, error: ChatError): void {
    const { logger } = this.context;
    const fields = { conversationId, error: describe(error) };
    // The conversation may have been synced or untracked by other means while the failing read was
    // on its way.
    if (!this.needsCatchUp(conversationId)) {
      logger.debug('chat/core: ignoring a late catch-up failure', fields);
      return;
    }
    // The first failure creates the backoff, then warns and reports. The second finds it,
    // schedules on the same one so that its delay can grow, and returns before the warning.
    const streak = this.retries.get(conversationId);
    const backoff =
      streak ?? new Backoff(this.context, { ...RECONNECT_CURVE, baseMs: CATCH_UP_RETRY_BASE_MS });
    this.retries.set(conversationId, backoff);
    const { epoch } = this.services.session;
    backoff.schedule(() => void this.retryConversation(conversationId, epoch));
    if (streak) return;
    logger.warn('chat/core: catch-up of a conversation failed; retrying it alone', fields);
    this.report(conversationId, error);
  }

  private async retryConversation(conversationId: string, epoch: number): Promise<void> {
    if (!this.needsCatchUp(conversationId)) return this.endRetry(conversationId);
    const run = this.startRun(epoch);
    await run.syncAll([conversationId]);
    if (run.isOvertaken) return;
    if (!run.failure) return this.watchUnlisted();
    // The entry disappears during the await if the conversation was synced or untracked; then
    // there is nothing left to retry.
    if (!this.retries.has(conversationId)) return;
    if (run.failure.retryable) return this.retryAlone(conversationId, run.failure);
    this.endRetry(conversationId);
    this.warnIfHalted(run);
    // Nobody awaits a retry, so a lasting failure leaves through the bus and not as a rejection.
    this.context.bus.emit('catchUpStranded', { error: run.failure });
  }

  private endRetry(conversationId: string): void {
    this.retries.get(conversationId)?.cancel();
    this.retries.delete(conversationId);
  }

  private unlisted(): string[] {
    return [...this.tracked].filter((id) => !this.services.channels.hasChannelFor(id));
  }

  private async syncUnlisted(epoch: number): Promise<void> {
    const run = this.startRun(epoch);
    // Worked out when the timer fires: a conversation that got a channel during the delay is no
    // longer polled.
    await run.syncAll(this.unlisted());
    if (run.isOvertaken) return;
    // A failed poll is only logged, and the next one is armed all the same.
    if (run.failure) this.warners.unlisted.warn({ error: describe(run.failure) });
    else this.warners.unlisted.reset();
    this.watchUnlisted();
  }

  private warnIfHalted({ isHalted, failure }: CatchUpRun): void {
    if (isHalted)
      this.context.logger.warn('chat/core: catch-up halted', { error: describe(failure) });
  }

  private report(conversationId: string, cause: ChatError): void {
    // The conversation's id overrides one in the cause's own context. Code, message and retryable
    // carry over, so listeners can treat the copy like the original.
    const context = { ...cause.context, conversationId, cause };
    const error = new ChatError(cause.code, cause.message, context, cause.retryable);
    this.context.events.emit('error', error);
  }
}
