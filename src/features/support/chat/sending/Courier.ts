/*
 * Carries one queued message to the server and translates the result into an outcome for the
 * Outbox. A file without an attachment id is uploaded first, and the id is stored before the
 * message goes out. A message to a draft then creates the conversation, and other messages are
 * posted to the existing one. Creation also moves the draft's rows and queued entries to the new
 * id. Failures don't escape send as exceptions of the request: they become failed, retry or
 * unreachable, on which the Outbox bases its next step.
 */
import type { ChatApiContext } from '../api/call';
import { type CreateConversation, type SendBody, sendMessage } from '../api/messages';
import { barePayload } from '../api/payloads';
import { ChatError, describe, isChatError, toChatError } from '../base/ChatError';
import { ceilingAsFileCap, type FileHandle } from '../base/files';
import { isDraftId } from '../base/ids';
import type { ChatContext, Uploader, UploadTarget } from '../ChatContext';
import type { RealtimeChannels } from '../realtime/RealtimeChannels';
import type { MessageRow, OutboxBody } from '../state/ConversationState';
import { patched } from '../state/clientState';
import type { EventWriter } from '../sync/EventWriter';
import type { SyncEngine } from '../sync/SyncEngine';
import type { Drafts } from './Drafts';
import { patchLocalRow } from './localRows';
import type { Outbox, SendOutcome } from './Outbox';
import { fileUnavailable, type OutboxEntry } from './outboxEntries';

/**
 * Steps of 2 percent, so that an upload changes the row about fifty times at most if its progress
 * only rises.
 */
const UPLOAD_PROGRESS_STEPS = 50;

/** The server no longer knows the upload. */
const REUPLOAD_STATUSES = new Set([404, 410]);

export type CourierCollaborators = {
  api: ChatApiContext;
  drafts: Drafts;
  sync: SyncEngine;
  writer: EventWriter;
  channels: RealtimeChannels;
  createConversation: CreateConversation;
  uploader: Uploader | undefined;
};

type FileBody = Extract<OutboxBody, { kind: 'file' }>;

/**
 * A file body must have its attachment id by now; send uploads before it calls this.
 */
function sendBodyOf(clientMsgId: string, body: OutboxBody): SendBody {
  return body.kind === 'text'
    ? { clientMsgId, text: body.text }
    : { clientMsgId, attachmentId: body.attachmentId!, caption: body.caption };
}

/** Makes one attempt to bring an entry to the server, and says how it went. */
export class Courier {
  /** The files to upload, by message. They live in memory only, and end with the app. */
  readonly pendingFiles = new Map<string, FileHandle>();

  constructor(
    private readonly context: ChatContext,
    private readonly services: CourierCollaborators,
  ) {}

  /**
   * True for a file that still needs its upload but whose handle is gone, as after a restart. With
   * an attachment id the handle isn't needed.
   */
  isFileLost({ clientMsgId, body }: OutboxEntry): boolean {
    return (
      body.kind === 'file' && body.attachmentId === null && !this.pendingFiles.has(clientMsgId)
    );
  }

  async send(entry: OutboxEntry, outbox: Outbox): Promise<SendOutcome> {
    const { api, channels, drafts, writer } = this.services;
    const { clientMsgId } = entry;
    // The entry may still name a draft that has been promoted since; this gives the id in use now.
    const conversationId = drafts.resolve(entry.conversationId);
    let { body } = entry;
    try {
      // A retry whose earlier attempt got through the upload has an attachment id and skips this.
      if (body.kind === 'file' && body.attachmentId === null) {
        body = { ...body, attachmentId: await this.upload(conversationId, clientMsgId, body) };
        // Stored before the message is sent, so that a failure from here on doesn't cost the
        // upload.
        await this.replaceBody(entry, body, outbox);
      }
      const message = sendBodyOf(clientMsgId, body);
      if (isDraftId(conversationId)) {
        await this.create(entry, message, outbox);
      } else {
        const { event } = await sendMessage(api, conversationId, message);
        channels.recordPost(conversationId);
        writer.applyServerEvent(event, 'silent');
      }
      // Kept until the message has arrived, because a lost upload has to be repeated from this
      // handle.
      this.pendingFiles.delete(clientMsgId);
      return { kind: 'ok' };
    } catch (thrown) {
      // Cancelled, not refused: the message stays queued for the next client.
      if (this.context.abort.signal.aborted) return { kind: 'unreachable' };
      const error = isChatError(thrown)
        ? thrown
        : this.unexpected(thrown, conversationId, clientMsgId);
      // With a status of 404 or 410 the attachment id is cleared, so the next attempt uploads
      // again. This comes before the check for retryable, so a failed message that the user
      // retries starts from the cleared body too.
      const isUploadGone = REUPLOAD_STATUSES.has(error.context.status ?? 0);
      if (body.kind === 'file' && isUploadGone && this.pendingFiles.has(clientMsgId)) {
        await this.replaceBody(entry, { ...body, attachmentId: null }, outbox);
      }
      // The order matters: an error that can't be retried is final even if it is a network error.
      // Of the others, an unreachable server doesn't use up an attempt, while a retry does.
      if (!error.retryable) return { kind: 'failed', error };
      // Without a network, it is often the request for a token that fails first.
      const isUnreachable = error.code === 'NETWORK' || error.code === 'AUTH_FAILED';
      return isUnreachable ? { kind: 'unreachable' } : { kind: 'retry', error };
    }
  }

  private unexpected(cause: unknown, conversationId: string, clientMsgId: string): ChatError {
    const about = { conversationId, clientMsgId };
    const message = 'a send failed unexpectedly';
    this.context.logger.error(`chat/core: ${message}`, { ...about, error: describe(cause) });
    return new ChatError('INTERNAL', message, { ...about, cause });
  }

  private patchRow(conversationId: string, clientMsgId: string, members: Partial<MessageRow>) {
    // Resolved at the time of the patch, since the draft may be promoted while an upload is
    // running.
    const id = this.services.drafts.resolve(conversationId);
    patchLocalRow(this.context.conversations, id, clientMsgId, members);
  }

  /** In the row too, from which a retry builds its entry. */
  private replaceBody(entry: OutboxEntry, body: OutboxBody, outbox: Outbox): Promise<void> {
    this.patchRow(entry.conversationId, entry.clientMsgId, { draft: body });
    return outbox.update(entry.clientMsgId, body);
  }

  private async upload(conversationId: string, clientMsgId: string, body: FileBody) {
    const { uploader } = this.services;
    const handle = this.pendingFiles.get(clientMsgId);
    if (!handle || !uploader) throw fileUnavailable(conversationId, clientMsgId);
    const target: UploadTarget = isDraftId(conversationId)
      ? { kind: 'preChat' }
      : { kind: 'conversation', conversationId };
    // Cleared when the upload settles, so that a late progress call can't bring the progress bar
    // back.
    let isRunning = true;
    let shownStep = -1;
    // Null stands for unknown progress. Values that aren't finite are dropped, and others are held
    // between 0 and 1, so 1.2 counts as 1.
    const onProgress = (fraction: number | null) => {
      if (!isRunning || (fraction !== null && !Number.isFinite(fraction))) return;
      const uploadProgress = fraction === null ? null : Math.min(1, Math.max(0, fraction));
      // For 0.37 the step is 18, and for 0.375 it is 18 again, so the second leaves the row alone.
      // Null has step -1, which differs from those of real fractions.
      const step =
        uploadProgress === null ? -1 : Math.floor(uploadProgress * UPLOAD_PROGRESS_STEPS);
      if (step !== shownStep) this.patchRow(conversationId, clientMsgId, { uploadProgress });
      shownStep = step;
    };
    try {
      return (await uploader.upload(target, handle, onProgress)).attachmentId;
    } catch (error) {
      throw ceilingAsFileCap(toChatError(error, 'NETWORK'), body.file);
    } finally {
      // Must run while isRunning still holds, or the call would be ignored and the row would keep
      // its last progress.
      onProgress(null);
      isRunning = false;
    }
  }

  private async create(entry: OutboxEntry, message: SendBody, outbox: Outbox): Promise<void> {
    const { api, channels, createConversation, drafts, sync, writer } = this.services;
    const { conversations, store } = this.context;
    const { conversationId: draftId, targetActorId = '' } = entry;
    const { conversation, events, idempotentReplay } = await createConversation(
      api,
      message,
      targetActorId,
    );
    const conversationId = conversation.id;

    // A file that was uploaded for the draft is uploaded again for the conversation.
    const bodyOf = ({ body, clientMsgId }: OutboxEntry): OutboxBody => {
      // The entry being sent keeps its body, because its attachment has just gone into the create
      // request.
      if (body.kind !== 'file' || clientMsgId === entry.clientMsgId) return body;
      const draft = { ...body, attachmentId: null };
      // The new id works here because promote has already moved the rows when rehome asks for the
      // bodies.
      this.patchRow(conversationId, clientMsgId, { draft });
      return draft;
    };
    store.batch(() => {
      // Read before the steps below touch the conversation. A catch-up may have loaded it already,
      // and its history must then not be replaced by this short page.
      const isLoaded = conversations.get(conversationId)?.oldestLoadedSeq != null;
      drafts.promote(draftId, conversationId);
      // The queue changes before the first await inside rehome, thus within this batch. Only the
      // storing goes on afterwards.
      void outbox.rehome(draftId, conversationId, bodyOf);
      sync.track(conversationId);
      channels.follow(conversationId);
      const payload = { ...barePayload(conversation), counterpartActorId: targetActorId };
      writer.applyPayload(conversationId, payload);
      // A repeated create names a conversation that may have gone on since.
      if (!isLoaded && !idempotentReplay) {
        // For a newly created conversation these events are the whole history, so nothing older
        // remains to be loaded. The first event marks the oldest point, or null if there is none.
        writer.applyPage(conversationId, events, 'recent');
        conversations.mutate(conversationId, (state) =>
          patched(state, { hasMoreOlder: false, oldestLoadedSeq: events[0]?.seq ?? null }),
        );
      } else {
        // The state may hold more than the answer does, so the events are merged in one by one.
        for (const event of events) writer.applyServerEvent(event, 'silent');
      }
    });
    void sync.cover(conversationId);
    this.context.events.emit('draftPromoted', { draftId, conversationId });
  }
}
