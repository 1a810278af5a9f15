import { ChatError } from './ChatError';

/** A draft is a conversation that exists only here, until its first message creates it. */
const DRAFT_ID_PREFIX = 'draft-';

/** Earlier versions had one draft, and stored its messages under this id. */
export const LEGACY_DRAFT_ID = 'draft';

/** Its conversation's channel has the id between two colons. */
export const CONVERSATION_ID_PATTERN = /^[^\s:]+$/;

export function isDraftId(id: string): boolean {
  return id.startsWith(DRAFT_ID_PREFIX);
}

export function isSendTarget(id: string): boolean {
  return isDraftId(id) || CONVERSATION_ID_PATTERN.test(id);
}

export function assertSendTarget(conversationId: string): void {
  if (isSendTarget(conversationId)) return;
  const message = "conversationId is not a conversation's id";
  throw new ChatError('VALIDATION_FAILED', message, { conversationId });
}

export function idPathSegment(id: string): string {
  if (id === '' || id === '.' || id === '..') {
    throw new ChatError('VALIDATION_FAILED', `"${id}" cannot be an id in a URL path`);
  }
  return encodeURIComponent(id);
}

export function uuidV4(random: () => number): string {
  const bytes = Array.from({ length: 16 }, () => Math.floor(random() * 256) & 0xff);
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  const hex = bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
  return hex.replace(/(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

export function newDraftId(random: () => number): string {
  return DRAFT_ID_PREFIX + uuidV4(random);
}
