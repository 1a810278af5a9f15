/*
 * Converts outbox entries and their failures to and from the plain form kept in storage. Stored
 * data is read as unknown and checked member by member: a bad body or conversation id costs the
 * whole entry, while other bad members get a default or are left out. isStoredEntry has to pass
 * first, because entryFromPersisted relies on a string clientMsgId.
 */
import { ChatError, isChatErrorCode, isRecord } from '../base/ChatError';
import type { OutgoingFile } from '../base/files';
import { isSendTarget, LEGACY_DRAFT_ID } from '../base/ids';
import type { OutboxBody } from '../state/ConversationState';

/**
 * The code is any string, since a stored one need not be among the known codes.
 */
type PersistedFailure = {
  code: string;
  message: string;
  status?: number;
  details?: Record<string, string>;
};

export type OutboxEntry = {
  clientMsgId: string;
  conversationId: string;
  body: OutboxBody;
  /** Retryable failures so far. */
  attempts: number;
  /**
   * Survives a retry and becomes the row's queuedAtMs.
   */
  firstQueuedAtMs: number;
  /** With whom a draft's conversation is to be created. */
  targetActorId?: string;
  /** A failed entry stays, so that it can be sent again, but holds nothing up. */
  failed?: PersistedFailure;
};

/** An element of the stored array that can at least be told from the others. */
export type StoredEntry = Record<string, unknown> & { clientMsgId: string };

export function isStoredEntry(value: unknown): value is StoredEntry {
  return isRecord(value) && typeof value.clientMsgId === 'string';
}

/**
 * The kind is not stored; bodyFromPersisted infers it from the members present. An empty caption
 * or null attachment id becomes undefined, which JSON leaves out.
 */
function persistedBodyOf(body: OutboxBody) {
  if (body.kind === 'text') return { text: body.text };
  return {
    file: body.kind === 'file' ? body.file : undefined,
    caption: body.caption || undefined,
    attachmentId: body.attachmentId ?? undefined,
  };
}

export function persistedOf(entry: OutboxEntry): StoredEntry {
  return { ...entry, body: persistedBodyOf(entry.body) };
}

function isOutgoingFile(file: unknown): file is OutgoingFile {
  return (
    isRecord(file) &&
    typeof file.sizeBytes === 'number' &&
    [file.name, file.mime, file.kind, file.category].every((text) => typeof text === 'string')
  );
}

function bodyFromPersisted(stored: unknown): OutboxBody | null {
  if (!isRecord(stored)) return null;
  const { file, text } = stored;
  const caption = typeof stored.caption === 'string' ? stored.caption : '';
  const attachmentId = typeof stored.attachmentId === 'string' ? stored.attachmentId : null;
  // The file must be tested first. A file body may carry an attachment id too, and would otherwise
  // come back as a plain attachment.
  if (isOutgoingFile(file)) return { kind: 'file', file, caption, attachmentId };
  if (attachmentId !== null) return { kind: 'attachment', attachmentId, caption };
  return typeof text === 'string' ? { kind: 'text', text } : null;
}

function isTextRecord(value: unknown): value is Record<string, string> {
  // An empty record passes as well.
  return isRecord(value) && Object.values(value).every((text) => typeof text === 'string');
}

function failureFromPersisted(stored: unknown): PersistedFailure | null {
  if (!isRecord(stored)) return null;
  const { code, message, status, details } = stored;
  if (typeof code !== 'string' || typeof message !== 'string') return null;
  return {
    code,
    message,
    ...(typeof status === 'number' && { status }),
    ...(isTextRecord(details) && { details }),
  };
}

export function failureOf({ code, message, context }: ChatError): PersistedFailure {
  // Spreading the context first lets the error's own code and message win. Only status and details
  // are taken from the rest, and null cannot occur as both required members are strings.
  return failureFromPersisted({ ...context, code, message })!;
}

export function entryFromPersisted(stored: StoredEntry, nowMs: number): OutboxEntry | null {
  const { clientMsgId, conversationId, attempts, firstQueuedAtMs, targetActorId } = stored;
  const body = bodyFromPersisted(stored.body);
  if (!body || typeof conversationId !== 'string') return null;
  // The legacy draft id is let through because restore moves such entries to a new draft.
  if (!isSendTarget(conversationId) && conversationId !== LEGACY_DRAFT_ID) return null;
  // A malformed failure counts as none, so the entry comes back as one still to be sent.
  const failed = failureFromPersisted(stored.failed);
  // With attempts stored as "3" and no queue time, the entry gets 0 attempts and nowMs.
  return {
    clientMsgId,
    conversationId,
    body,
    attempts: typeof attempts === 'number' ? attempts : 0,
    firstQueuedAtMs: typeof firstQueuedAtMs === 'number' ? firstQueuedAtMs : nowMs,
    ...(typeof targetActorId === 'string' && { targetActorId }),
    ...(failed && { failed }),
  };
}

export function chatErrorOfFailure(
  { code, message, ...told }: PersistedFailure,
  conversationId: string,
  clientMsgId: string,
): ChatError {
  const context = { ...told, conversationId, clientMsgId };
  // An unknown code becomes INTERNAL, but the stored message is kept.
  return new ChatError(isChatErrorCode(code) ? code : 'INTERNAL', message, context);
}

export function fileUnavailable(conversationId: string, clientMsgId: string): ChatError {
  const message = 'the file to send is no longer available';
  return new ChatError('FILE_UNAVAILABLE', message, { conversationId, clientMsgId });
}
