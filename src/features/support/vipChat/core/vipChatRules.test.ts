/*
 * Exercises the pure rules that turn chat rows, segments, link parameters and errors into what the
 * screens show. No client or network takes part: rows are built by hand, and the translator is a
 * stub.
 */
import { ChatError } from '#/features/support/chat/base/ChatError';
import type { MessageRow } from '#/features/support/chat/state/ConversationState';
import type { MessageSegment } from '#/features/support/chat/view/message';
import type { Translator } from '#/shared/localization/t';
import {
  supportVipChatConversationPreview,
  supportVipChatHistoryStateOfError,
  supportVipChatMessageBlocks,
  supportVipChatPendingStatusOf,
  supportVipChatSeqOf,
} from './vipChatRules';

/**
 * Returns the last part of the key and the text, so an expectation shows which key was chosen.
 */
const t: Translator = (key, values) => `${key.split('.').at(-1)} ${values?.text}`;
/**
 * A null event is what marks a row as not yet sent.
 */
const local = (localState: string) =>
  ({ event: null, draft: { kind: 'text', text: 'unsent' }, localState }) as MessageRow;

test('a row shows the draft, else what waits to be sent, else the last message', () => {
  const last = {
    seq: 1n,
    type: 'message.text',
    fromSelf: false,
    text: 'hi',
    createdAtMs: 1,
  } as const;
  // The failed row is deliberately not the last: the preview reads the last row, while the status
  // must find a failure anywhere.
  const waiting = [local('failed'), local('sending')];
  expect(supportVipChatConversationPreview(waiting, last, 'so', t)).toBe('draftPrefix so');
  expect(supportVipChatConversationPreview(waiting, last, '  ', t)).toBe('youPrefix unsent');
  expect(supportVipChatConversationPreview([], last, '', t)).toBe('hi');
  expect(supportVipChatPendingStatusOf(waiting)).toBe('failed');
});

test('texts around a link are joined without changing the segments, and blank ones go', () => {
  // Frozen, so appending to an input segment instead of to a copy would throw.
  const text = (value: string): MessageSegment => Object.freeze({ kind: 'text', value });
  const link = { kind: 'button', value: '' } as MessageSegment;
  const blocks = supportVipChatMessageBlocks([text('a'), text('b'), link, text(' ')]);
  expect(blocks).toEqual([text('ab'), link]);
});

test('a link that names no message, or no conversation of the user, is told from an outage', () => {
  const seqs = ['0042', '', '12a', '-1', undefined].map(supportVipChatSeqOf);
  expect(seqs.map(String)).toEqual(['42', 'null', 'null', 'null', 'null']);
  const errors = [new ChatError('FORBIDDEN', ''), new ChatError('NETWORK', ''), new Error()];
  expect(errors.map(supportVipChatHistoryStateOfError)).toEqual(['notFound', 'failed', 'failed']);
});
