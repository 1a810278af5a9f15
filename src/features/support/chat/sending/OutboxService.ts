/*
 * Takes a message from the caller to a stored outbox entry and on to its settled result. A send
 * checks its input, waits for the bootstrap, shows a local row and then enqueues an entry, which
 * the outbox hands to the courier and reports on through onSettled. Bus events drop entries whose
 * message has been echoed or whose conversation is gone. File handles are kept apart from the
 * entries, in the courier's pendingFiles under the clientMsgId, so dropping or discarding entries
 * must delete them there too.
 */
import { ChatError } from '../base/ChatError';
import { type FileHandle, outgoingFileOf } from '../base/files';
import { assertSendTarget, isDraftId, LEGACY_DRAFT_ID, newDraftId, uuidV4 } from '../base/ids';
import { checkMessageBody } from '../base/text';
import type { RetryCurve } from '../base/timing';
import { assertAlive, type ChatContext, type FilePicker } from '../ChatContext';
import type { OutboxBody } from '../state/ConversationState';
import { Courier, type CourierCollaborators } from './Courier';
import { appendLocalRow, findRow, patchLocalRow } from './localRows';
import { Outbox } from './Outbox';
import { chatErrorOfFailure, fileUnavailable, type OutboxEntry } from './outboxEntries';

/**
 * Used for the streak of unreachable attempts, where there is no error to read a delay from; other
 * retries pass their error and no curve.
 */
const UNREACHABLE_RETRY: RetryCurve = { baseMs: 500, capMs: 10_000 };

type Collaborators = CourierCollaborators & {
  connection: { ensureBootstrapped(): Promise<void> };
  /**
   * May be undefined, in which case pickAndSendFile throws while the other ways of sending still
   * work.
   */
  filePicker: FilePicker | undefined;
};

/** The sending side of a client: queues messages, shows them at once, and tells how they end. */
export class OutboxService {
  private readonly courier: Courier;
  private readonly outbox: Outbox;

  constructor(
    private readonly context: ChatContext,
    private readonly services: Collaborators,
  ) {
    const { bus, clock, logger, retry, storage } = context;
    this.courier = new Courier(context, services);
    this.outbox = new Outbox({
      storage,
      storageKey: context.storageKey('outbox'),
      clock,
      logger,
      writeFailed: context.storageWriteFailed,
      // this.outbox is not assigned yet while this object is built. The arrow function reads it at
      // the time of a send, so nothing may be sent from within the Outbox constructor.
      send: (entry) => this.courier.send(entry, this.outbox),
      onSettled: (entry, error) => this.onSettled(entry, error),
      retryDelayMs: (attempts, error) => retry.delayMs(attempts, error),
      unreachableDelayMs: (streak) => retry.delayMs(streak, null, UNREACHABLE_RETRY),
    });
    bus.on('sessionReset', () => this.outbox.stop());
    // A written event may be the echo of a queued message, so its entry can go without waiting for
    // the courier.
    bus.on('eventWritten', ({ conversationId }) => this.dropAcknowledged(conversationId));
    // Entries may still be queued under the draft id, so that id is passed on and resolved only to
    // find the rows.
    bus.on('draftPromoted', ({ draftId }) => this.dropAcknowledged(draftId));
    bus.on('conversationGone', ({ conversationId }) => this.forgetConversation(conversationId));
  }

  /** Sending goes on until the realtime session ends. */
  start(): void {
    this.outbox.start();
  }

  /** Gives the `clientMsgId` once the message is stored, long before it may be sent. */
  sendText(conversationId: string, text: string): Promise<string> {
    return this.queue(conversationId, { kind: 'text', text });
  }

  /**
   * Being async turns a throw from fileBodyOf into a rejection, so callers have one way to handle
   * failure.
   */
  async sendFile(id: string, { file, caption = '' }: { file: FileHandle; caption?: string }) {
    return this.queue(id, this.fileBodyOf(id, file, caption), file);
  }

  /** One refused file keeps all of them from being queued. */
  async pickAndSendFile(id: string): Promise<string[]> {
    const { filePicker, uploader } = this.services;
    if (!filePicker || !uploader) {
      throw new ChatError('VALIDATION_FAILED', 'no FilePicker/Uploader was injected');
    }
    assertSendTarget(id);
    // All bodies are built before the loop below queues the first one, so a throw for the third
    // file leaves the first two unqueued as well.
    const picked = (await filePicker.pick()).map((file) => ({
      file,
      body: this.fileBodyOf(id, file, ''),
    }));
    const ids: string[] = [];
    // Queued one after another, so both the messages and the returned ids keep the order of the
    // picks.
    for (const { body, file } of picked) ids.push(await this.queue(id, body, file));
    return ids;
  }

  /**
   * Rebuilds the entry from the local row and queues it under its old clientMsgId. The attempts
   * start again at 0, while the first queue time stays.
   */
  async retry(id: string, clientMsgId: string): Promise<void> {
    assertAlive(this.context);
    const { conversations } = this.context;
    const conversationId = this.services.drafts.resolve(id);
    const row = findRow(conversations, conversationId, clientMsgId);
    // The draft is the body to send again, so a row without one is treated like a missing row.
    if (!row?.draft) {
      const message = 'no failed message with that clientMsgId';
      throw new ChatError('NOT_FOUND', message, { conversationId, clientMsgId });
    }
    const entry = this.entryOf(conversationId, clientMsgId, row.draft, row.queuedAtMs);
    // Without its file the entry cannot be sent again. It leaves the outbox, and the caller learns
    // of it through sendSettled, as the promise itself resolves.
    if (this.courier.isFileLost(entry)) {
      await this.outbox.remove(clientMsgId);
      return this.onSettled(entry, fileUnavailable(conversationId, clientMsgId));
    }
    patchLocalRow(conversations, conversationId, clientMsgId, {
      localState: 'sending',
      error: null,
    });
    await this.outbox.requeue(entry);
  }

  discardDraft(draftId: string): void {
    // When the draft is not discarded, its entries and files stay untouched.
    if (this.services.drafts.discard(draftId)) {
      this.forgetFiles(this.outbox.discardConversation(draftId));
    }
  }

  /** Shows what an earlier client left unsent. */
  async restore(): Promise<void> {
    const { conversations, events, random } = this.context;
    const { drafts, sync } = this.services;
    await this.outbox.load();
    // Comes after the load and before the snapshot, so the loop builds rows under the new draft id
    // and not the legacy one.
    await this.outbox.rehome(LEGACY_DRAFT_ID, newDraftId(random));
    for (const entry of this.outbox.snapshot()) {
      const { clientMsgId, conversationId, failed } = entry;
      // A draft needs its target actor back, which only the entry has kept; null stands for none.
      if (isDraftId(conversationId)) drafts.restore(conversationId, entry.targetActorId ?? null);
      else sync.track(conversationId);
      if (this.courier.isFileLost(entry)) {
        const error = fileUnavailable(conversationId, clientMsgId);
        // The row stays visible as failed although the entry is removed from the outbox.
        appendLocalRow(conversations, entry, error);
        await this.outbox.remove(clientMsgId);
        // An entry marked as failed has already ended once, so only one that was still waiting is
        // settled here.
        if (!failed) events.emit('sendSettled', { clientMsgId, conversationId, error });
      } else {
        // Without a failure this is undefined, so appendLocalRow falls back to null and shows the
        // row as sending.
        const error = failed && chatErrorOfFailure(failed, conversationId, clientMsgId);
        appendLocalRow(conversations, entry, error);
      }
    }
  }

  private fileBodyOf(id: string, handle: FileHandle, caption: string): OutboxBody {
    const about = { conversationId: this.services.drafts.resolve(id) };
    if (!this.services.uploader) {
      throw new ChatError('VALIDATION_FAILED', 'no Uploader was injected', about);
    }
    return { kind: 'file', file: outgoingFileOf(handle, about), caption, attachmentId: null };
  }

  private entryOf(
    conversationId: string,
    clientMsgId: string,
    body: OutboxBody,
    firstQueuedAtMs: number,
  ): OutboxEntry {
    const state = this.context.conversations.get(conversationId);
    const entry = { clientMsgId, conversationId, body, attempts: 0, firstQueuedAtMs };
    // Only a draft with a known counterpart gets a target. The empty string and a null counterpart
    // are both falsy, so the member is then left out altogether.
    const targetActorId = state?.isDraft ? state.counterpartActorId : '';
    return targetActorId ? { ...entry, targetActorId } : entry;
  }

  private async queue(id: string, body: OutboxBody, file?: FileHandle): Promise<string> {
    const { bus, clock, conversations, random } = this.context;
    const { connection, drafts, sync } = this.services;
    assertAlive(this.context);
    assertSendTarget(id);
    // Bad input is refused here, before any wait for the connection.
    checkMessageBody(body, { conversationId: drafts.resolve(id) });
    await connection.ensureBootstrapped();
    // The client may have ended during the wait, so the check is made a second time.
    assertAlive(this.context);

    // Asked for only after the wait, since a draft may have been promoted meanwhile.
    const conversationId = drafts.writableId(id);
    // Must come before the file, the row and the entry are added, so that a full outbox leaves
    // nothing behind.
    this.outbox.assertRoom(conversationId);
    const entry = this.entryOf(conversationId, uuidV4(random), body, clock.now());
    // Has to be in place before enqueue, because the courier may need the handle as soon as the
    // entry is queued.
    if (file) this.courier.pendingFiles.set(entry.clientMsgId, file);
    sync.track(conversationId);
    appendLocalRow(conversations, entry);
    await this.outbox.enqueue(entry);
    // Also ends the user's typing signal, as TypingService listens for it.
    bus.emit('messageQueued', { conversationId });
    return entry.clientMsgId;
  }

  private onSettled(
    { clientMsgId, conversationId: queuedFor }: OutboxEntry,
    error: ChatError | null,
  ) {
    const { conversations, events } = this.context;
    // The draft may have become a real conversation since the message was queued, and the row is
    // found under the current id.
    const conversationId = this.services.drafts.resolve(queuedFor);
    if (error) {
      patchLocalRow(conversations, conversationId, clientMsgId, { localState: 'failed', error });
      // A send can fail here although the server stored the message. If the echo has arrived, the
      // row was left as it is, and the entry must go so that it is not sent again.
      this.dropAcknowledged(conversationId);
    }
    events.emit('sendSettled', { clientMsgId, conversationId, error });
  }

  private dropAcknowledged(queuedFor: string): void {
    const { conversations } = this.context;
    const conversationId = this.services.drafts.resolve(queuedFor);
    // Loose comparison covers both a missing row and a row whose event is still null.
    const isEchoed = (id: string) => findRow(conversations, conversationId, id)?.event != null;
    this.forgetFiles(this.outbox.dropAcknowledged(queuedFor, isEchoed));
  }

  private forgetConversation(conversationId: string): void {
    const entries = this.outbox.discardConversation(conversationId);
    this.forgetFiles(entries);
    for (const { clientMsgId } of entries) {
      const about = { conversationId, clientMsgId };
      const error = new ChatError('NOT_FOUND', 'the conversation no longer exists', about);
      this.context.events.emit('sendSettled', { ...about, error });
    }
  }

  private forgetFiles(entries: OutboxEntry[]): void {
    // Deleting an absent key does nothing, so text entries need no check.
    for (const { clientMsgId } of entries) this.courier.pendingFiles.delete(clientMsgId);
  }
}
