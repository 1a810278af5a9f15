/*
 * Turns a message row into what a view needs to draw it: segments, links, a file, and whether it
 * can be copied or opened. A row may hold a server event, a local draft or both, and the event is
 * asked first. describeMessage brings the helpers together; the functions for notes and
 * assignments read the event alone.
 */
import { fileKindOf } from '../base/files';
import type { MessageRow } from '../state/ConversationState';
import { carriesLinkCards } from '../state/eventReducers';
import type { ChatEvent, LinkPreview, Segment } from '../wire/chat_pb';
import { AssignedReason, millisecondsOf, textOf } from '../wire/vocabulary';

/**
 * Counted in code points, with the ellipsis included.
 */
const LINK_LABEL_MAX = 40;

const KINDS_THAT_OPEN = new Set(['image', 'pdf']);

type LinkSegment = {
  kind: 'button';
  label: string;
  url: string;
  host: string;
  value: string;
  card: LinkPreview | null;
};

export type MessageSegment = { kind: 'text'; value: string } | LinkSegment;

export type FileInfo = {
  /** Null until the server holds the message. */
  attachmentId: string | null;
  name: string;
  mime: string;
  kind: string;
  sizeBytes: number;
  caption: string;
};

type MessageDescription = {
  text: string;
  segments: MessageSegment[];
  links: LinkSegment[];
  file: FileInfo | null;
  /**
   * Null exactly when canCopy is false.
   */
  copyText: string | null;
  canCopy: boolean;
  /**
   * Needs an attachment id, so a file that exists only as a draft can't be opened, whatever its
   * kind.
   */
  canOpen: boolean;
};

export type ChatNote = { key: string; authorActorId: string; text: string; createdAtMs: number };

/** The host and the path; a long one loses its middle. */
export function linkButtonLabel({ url, host }: { url: string; host: string }): string {
  const afterScheme = url.replace(/^.*?:\/\//, '');
  const path = afterScheme.replace(/^[^/]*/, '');
  // Spreading splits by code point, so shortening can't cut a surrogate pair in two. A path of a
  // lone slash is left out.
  const points = [...(path === '/' ? host : host + path)];
  if (points.length <= LINK_LABEL_MAX) return points.join('');
  // One of the 40 places goes to the ellipsis. Of the other 39 the head takes 20 and the tail 19.
  const head = Math.ceil((LINK_LABEL_MAX - 1) / 2);
  const tail = points.slice(points.length - (LINK_LABEL_MAX - 1 - head));
  return `${points.slice(0, head).join('')}…${tail.join('')}`;
}

function segmentsOf({ payload }: ChatEvent): Segment[] {
  if (payload.case === 'text' || payload.case === 'internalNote') return payload.value.segments;
  return payload.case === 'file' ? payload.value.captionSegments : [];
}

function plainSegments(value: string): MessageSegment[] {
  return value ? [{ kind: 'text', value }] : [];
}

function renderSegments(event: ChatEvent): MessageSegment[] {
  const cards = carriesLinkCards(event) ? event.linkPreviews : [];
  const segments = segmentsOf(event).map(({ value, url, host, isButton }): MessageSegment => {
    // A URL alone doesn't make a button; without the flag the segment stays plain text.
    if (!url || !isButton) return { kind: 'text', value };
    const card = cards.find((preview) => preview.url === url) ?? null;
    return { kind: 'button', label: linkButtonLabel({ url, host }), url, host, value, card };
  });
  // An event without segments still shows its text. Empty text gives an empty list, not one empty
  // segment.
  return segments.length > 0 ? segments : plainSegments(textOf(event));
}

export function fileOf({ event, draft }: MessageRow): FileInfo | null {
  if (event?.payload.case === 'file') {
    const { attachmentId, filename: name, mime, caption } = event.payload.value;
    const sizeBytes = Number(event.payload.value.sizeBytes);
    return { attachmentId, name, mime, kind: fileKindOf(mime), sizeBytes, caption };
  }
  // Also reached when there is an event that isn't a file.
  if (draft?.kind !== 'file') return null;
  const { name, mime, kind, sizeBytes } = draft.file;
  return { attachmentId: null, name, mime, kind, sizeBytes, caption: draft.caption };
}

/**
 * Once there is an event the draft isn't consulted, and only a text event yields something to
 * copy; an internal note gives an empty string.
 */
function copySourceOf({ event, draft }: MessageRow): string {
  if (event) return event.payload.case === 'text' ? event.payload.value.text : '';
  return draft?.kind === 'text' ? draft.text : '';
}

export function describeMessage(record: MessageRow): MessageDescription {
  const { event, draft } = record;
  // Trimmed, as the server will hold it.
  const draftText = (draft?.kind === 'text' ? draft.text : (draft?.caption ?? '')).trim();
  const segments = event ? renderSegments(event) : plainSegments(draftText);
  const file = fileOf(record);
  const source = copySourceOf(record);
  // A text message that failed to send can still be copied; one on its way can't.
  const canCopy = record.localState !== 'sending' && !file && source !== '';
  return {
    text: segments.map(({ kind, value }) => (kind === 'text' ? value : '')).join(''),
    segments,
    links: segments.filter((segment) => segment.kind === 'button'),
    file,
    copyText: canCopy ? source : null,
    canCopy,
    canOpen: file !== null && Boolean(file.attachmentId) && KINDS_THAT_OPEN.has(file.kind),
  };
}

export function toChatNote(event: ChatEvent): ChatNote {
  return {
    key: event.id,
    authorActorId: event.actor?.id ?? '',
    text: textOf(event),
    createdAtMs: millisecondsOf(event.createdAt) ?? 0,
  };
}

// Not used yet: for conversations that say who has taken them over.
export function describeAssignment({ event }: MessageRow) {
  if (event?.payload.case !== 'systemAssigned') return null;
  const { reason, adminActorId } = event.payload.value;
  if (reason === AssignedReason.Participant) return { kind: 'participant', adminActorId } as const;
  if (reason !== AssignedReason.Pinned) return { kind: 'unknown' } as const;
  // The same reason covers both directions: with an admin id it is a pin, with an empty one the
  // pin was lifted.
  return adminActorId
    ? ({ kind: 'pinned', adminActorId } as const)
    : ({ kind: 'unpinned' } as const);
}
