/** @jest-environment node */
import { create } from '@bufbuild/protobuf';
import { timestampFromMs } from '@bufbuild/protobuf/wkt';
import { checkMessageBody, highlight, MAX_TEXT_LENGTH } from '../base/text';
import { emptyConversation, type MessageRow } from '../state/ConversationState';
import { INITIAL_CLIENT_STATE } from '../state/clientState';
import { lastMessageFromEvent } from '../state/eventReducers';
import { serverRow } from '../state/PageRows';
import { ChatEventSchema } from '../wire/chat_pb';
import { selectConversationList } from './conversationList';
import { linkButtonLabel } from './message';
import { createPagedList } from './pagedList';
import { buildTimelineRows, countNewBelow, messageStatusOf, type TimelineRow } from './timeline';

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;

/**
 * The text is left empty, as these tests look at the order, the time and the sender only.
 */
function rowOf(seq: number, by: 'me' | 'manager', atMs: number): MessageRow {
  return serverRow(
    create(ChatEventSchema, {
      id: `${seq}`,
      seq: BigInt(seq),
      type: 'message.text',
      actor: { type: by === 'me' ? 1 : 2, id: by },
      createdAt: timestampFromMs(atMs),
      payload: { case: 'text', value: {} },
    }),
  );
}

/**
 * Messages 1 and 2 lie exactly five minutes apart, the widest distance that is still grouped; 2
 * and 3 lie six apart. Message 4 opens the second day, and the last three share one time.
 */
const RECORDS = [
  rowOf(1, 'manager', MINUTE),
  rowOf(2, 'manager', 6 * MINUTE),
  rowOf(3, 'manager', 12 * MINUTE),
  rowOf(4, 'me', DAY),
  rowOf(5, 'manager', DAY),
  rowOf(6, 'manager', DAY),
];

const timelineOf = (records: MessageRow[], peerRead = 0n) =>
  buildTimelineRows(records, {
    statusOf: (record) => messageStatusOf(record, peerRead),
    selfActorId: 'me',
    selfActorType: 'user',
    unreadBoundarySeq: 3n,
    // Rounds down to a multiple of a day, so the result doesn't depend on the machine's time zone.
    dayKey: (ms) => ms - (ms % DAY),
  });

test('the timeline groups close messages, and marks the days and the first unread one', () => {
  const rows = timelineOf(RECORDS);
  const nameOf = (row: TimelineRow) =>
    row.kind === 'message' ? `${row.groupedWithPrevious ? '+' : ''}${row.seq}` : row.kind;
  // Message 4 is beyond the boundary but our own, so the separator waits for 5, which then can't
  // join a group; 6 joins it.
  expect(rows.map(nameOf).join(' ')).toBe('day 1 +2 3 day 4 unread 5 +6');
  const seen = { conversationId: 'a', seq: 2n };
  // Beyond 2 the peer wrote 3, 5 and 6; our own 4 isn't counted.
  expect(countNewBelow({ rows, seen, conversationId: 'a', atBottom: false })).toBe(3);
});

test('a new message and a read mark change two rows and no other', () => {
  const before = timelineOf(RECORDS);
  const after = timelineOf([...RECORDS, rowOf(7, 'manager', DAY)], 4n);
  // Compares by identity, so it passes only if unchanged rows are the very same objects. That
  // needs both calls to share the records. Row 4 is rebuilt because the read mark reached it.
  const changed = after.filter((row) => row.kind === 'message' && !before.includes(row));
  expect(changed).toMatchObject([{ key: '4', status: 'read' }, { key: '7' }]);
});

test('the list has written drafts first, and other conversations only where its pages reach', () => {
  const chatOf = (id: string, atMs: number) => ({
    ...emptyConversation(id),
    lastMessage: lastMessageFromEvent(rowOf(1, 'me', atMs).event!, 1),
  });
  // The hours serve as bare milliseconds, as only their order matters. They ascend here, so the
  // expected order can't come from the input.
  const known = [
    ...[9, 10, 11, 12].map((hour) => chatOf(`${hour}h`, hour)),
    emptyConversation('draft-empty'),
    { ...emptyConversation('draft-written'), messages: [rowOf(1, 'me', 1)] },
  ];
  const conversations = Object.fromEntries(known.map((each) => [each.id, each]));
  const state = { ...INITIAL_CLIENT_STATE, conversations, order: Object.keys(conversations) };
  const listed = (hasMore: boolean) =>
    selectConversationList(state, ['12h', '10h'], hasMore).join(' ');
  // Only 12h and 10h were fetched. 11h lies above the oldest of them and is listed, while 9h has
  // to wait until no more pages are expected. The draft without a message is missing both times.
  expect(listed(true)).toBe('draft-written 12h 11h 10h');
  expect(listed(false)).toBe('draft-written 12h 11h 10h 9h');
});

// In the last case the full label has 47 code points: 7 for the host and the slash, and 40 emoji.
// The head of 20 keeps those 7 and 13 emoji, the tail has 19, and the ellipsis makes it 40.
test.each([
  ['korvex://deposit', 'deposit', 'deposit'],
  ['http://a.test/b?c#d', 'a.test', 'a.test/b?c#d'],
  ['https://a.test/', 'a.test', 'a.test'],
  [`https://a.test/${'😀'.repeat(40)}`, 'a.test', `a.test/${'😀'.repeat(13)}…${'😀'.repeat(19)}`],
])('the link %s gets its label', (url, host, label) => {
  expect(linkButtonLabel({ url, host })).toBe(label);
});

test('a search term is found as it stands, in any case', () => {
  // The dotted capital İ grows longer when lower-cased, so positions found in a lower-cased copy
  // would be off by one. The parentheses would form a group if the term were used as a pattern.
  const runs = highlight('İ (BTC) or (btc)', '(btc)');
  expect(runs.map(({ text, match }) => (match ? `[${text}]` : text)).join('')).toBe(
    'İ [(BTC)] or [(btc)]',
  );
});

test('a message is measured in code points, without the space around it', () => {
  // Gives back a function, since toThrow has to make the call itself.
  const check = (text: string) => () => checkMessageBody({ text }, {});
  // Each emoji is two UTF-16 units, so this text has more than twice the allowed length by that
  // measure and still passes.
  expect(check(` ${'😀'.repeat(MAX_TEXT_LENGTH)} `)).not.toThrow();
  expect(check('a'.repeat(MAX_TEXT_LENGTH + 1))).toThrow();
  expect(check(' \n')).toThrow();
});

test('a paged list retries the page that failed, and drops one that a refresh overtook', async () => {
  // The answers are used up in the order of the calls: refresh, loadMore, retry, then loadMore and
  // refresh side by side.
  const fetchPage = jest
    .fn()
    .mockResolvedValueOnce({ items: ['a'], nextCursor: '1' })
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce({ items: ['a', 'b'], nextCursor: '2' })
    .mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 0, { items: ['late'] })))
    .mockResolvedValueOnce({ items: ['new'], nextCursor: null });
  const list = createPagedList<string>({ fetchPage, keyOf: (item) => item });
  await list.refresh();
  await list.loadMore();
  await list.retry();
  // The retried page brings a once more, and it is kept only once.
  expect(list.getState()).toMatchObject({ items: ['a', 'b'], status: 'success' });
  // The page for loadMore arrives on a timer, after the refresh has published. Awaiting both makes
  // sure that the late page was handled, and dropped, before the items are checked.
  await Promise.all([list.loadMore(), list.refresh()]);
  expect(list.getState().items).toEqual(['new']);
});
