/*
 * Holds the decisions behind the chat screens as functions of their arguments, apart from the
 * texts that come from the translator. The list row takes its preview and its pending status from
 * here, and the conversation screen its refusal text, its target message and the meaning of a
 * failed load.
 */
import { isChatError } from '#/features/support/chat/base/ChatError';
import type { LastMessage, MessageRow } from '#/features/support/chat/state/ConversationState';
import type { SendPermission } from '#/features/support/chat/state/clientState';
import type { MessageSegment } from '#/features/support/chat/view/message';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const SupportVipChatHistoryState = {
  Failed: 'failed',
  Loaded: 'loaded',
  Loading: 'loading',
  NotFound: 'notFound',
} as const;
export type SupportVipChatHistoryState = EnumValue<typeof SupportVipChatHistoryState>;

/** The same texts as the chat library's statuses. */
export const SupportVipChatMessageStatus = {
  Delivered: 'delivered',
  Failed: 'failed',
  Read: 'read',
  Sending: 'sending',
} as const;
export type SupportVipChatMessageStatus = EnumValue<typeof SupportVipChatMessageStatus>;

/** Why the user may not write; nothing while they may. */
export function supportVipChatAccessText(open: SendPermission | null): string | null {
  // A refusal without a reason also yields null, so null alone does not prove that writing is
  // allowed.
  if (!open || open.allowed || !open.reason) return null;
  if (open.reason === 'ACCESS_LEVEL') return t('vipChat.v2.access.level');
  if (open.reason === 'ACCESS_LIST') return t('vipChat.v2.access.list');
  return t('vipChat.v2.access.unavailable');
}

export function supportVipChatSeqOf(text: string | undefined): bigint | null {
  // The pattern runs first because BigInt throws on "12a" and turns an empty string into 0n.
  return text !== undefined && /^\d+$/.test(text) ? BigInt(text) : null;
}

const NOT_FOUND_CODES = new Set(['FORBIDDEN', 'NOT_FOUND', 'VALIDATION_FAILED']);

export function supportVipChatHistoryStateOfError(error: unknown): SupportVipChatHistoryState {
  // An error that is not a ChatError counts as a failure, which the user can retry, and not as a
  // missing conversation.
  return isChatError(error) && NOT_FOUND_CODES.has(error.code)
    ? SupportVipChatHistoryState.NotFound
    : SupportVipChatHistoryState.Failed;
}

export function supportVipChatAvatarIndex(id: string, count: number): number {
  // The remainder is taken at each step, so the number stays small and the same id keeps its
  // index. For "ab" and a count of 5: 97 % 5 = 2, then (2 * 31 + 98) % 5 = 0. An empty id gives 0;
  // count must be above zero.
  return [...id].reduce((hash, point) => (hash * 31 + point.codePointAt(0)!) % count, 0);
}

function supportVipChatLastMessagePreview(last: LastMessage | null): string {
  if (!last) return '';
  return last.fromSelf ? t('vipChat.list.row.youPrefix', { text: last.text }) : last.text;
}

export function supportVipChatConversationPreview(
  messages: MessageRow[],
  lastMessage: LastMessage | null,
  draftText: string,
  t: Translator,
): string {
  if (draftText.trim()) return t('vipChat.v2.list.row.draftPrefix', { text: draftText });
  const last = messages.at(-1);
  // Only the last row is looked at. If it has an event, or its draft is not text, the last message
  // is shown instead.
  return last && !last.event && last.draft?.kind === 'text'
    ? t('vipChat.list.row.youPrefix', { text: last.draft.text })
    : supportVipChatLastMessagePreview(lastMessage);
}

export function supportVipChatPendingStatusOf(
  messages: MessageRow[],
): SupportVipChatMessageStatus | null {
  const local = messages.filter(({ event }) => !event);
  if (local.length === 0) return null;
  return local.some(({ localState }) => localState === 'failed')
    ? SupportVipChatMessageStatus.Failed
    : SupportVipChatMessageStatus.Sending;
}

/** Joins neighbouring texts, and drops those that are blank. */
export function supportVipChatMessageBlocks(segments: MessageSegment[]): MessageSegment[] {
  const blocks: MessageSegment[] = [];
  for (const segment of segments) {
    const last = blocks.at(-1);
    // Appending is harmless to the caller, because a text block in the result is a copy made when
    // it was pushed. Other segments are passed on as the same objects.
    if (segment.kind === 'text' && last?.kind === 'text') last.value += segment.value;
    else blocks.push(segment.kind === 'text' ? { ...segment } : segment);
  }
  // Blank texts go only after joining, so "a", " ", "b" keeps its space and becomes "a b".
  return blocks.filter(({ kind, value }) => kind !== 'text' || value.trim() !== '');
}
