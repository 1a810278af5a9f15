/*
 * Checks how message text is split into links, how a sent message is matched with the thread, and
 * how cards are matched with launched strategies. The objects are partial and cast to their types,
 * so they hold just the fields that the tested code reads.
 */
import type { CognaraCard } from './api/cognaraCards';
import type { CognaraMessage } from './api/cognaraMessages';
import type { CognaraStrategy } from './api/cognaraStrategies';
import { cognaraChatRowsMake, cognaraChatSegments, cognaraLaunchedOf } from './cognaraChat';

test('only an https address becomes a link, and the text stays as it is', () => {
  const content =
    'See https://a.com/x?y=1, not http://b.com, c.com, javascript:alert(1) or korvex://d.';
  const segments = cognaraChatSegments(content);
  // Joining the segments must give the content back, which shows that no character is lost or
  // doubled around a link.
  expect(segments.map(({ text }) => text).join('')).toBe(content);
  expect(segments.flatMap((each) => (each.kind === 'link' ? each.url : []))).toEqual([
    'https://a.com/x?y=1',
  ]);
});

const asked = (id: string) => ({ content: 'BTC', id, role: 'user' }) as CognaraMessage;
const answered = (id: string) => ({ content: 'Here', id, role: 'assistant' }) as CognaraMessage;

// The thread always holds an equal "BTC" with the id 1. It lies behind the baseline 2, so it must
// not be taken for the new message.
test.each([
  ['the same words of an earlier turn', [], [{ key: 'sent', isDelivered: false }]],
  ['the message without its answer', [asked('3')], [{ key: 'sent' }, { isDelivered: true }]],
  ['the whole turn', [answered('4'), asked('3')], [{ key: 'sent' }, { key: '4' }]],
])(
  'after a failed send, a thread with %s shows the message once, in the same row',
  (_, newer, lastRows) => {
    const { pinnedKey, rows } = cognaraChatRowsMake({
      hasOlder: true,
      isLaunched: false,
      messages: [...newer, answered('2'), asked('1')],
      send: { baseline: '2', content: 'BTC', key: 'sent', state: 'failed' },
    });
    // Skips the rows of messages 1 and 2. No greeting comes before them, because `hasOlder` is
    // true.
    expect(rows.slice(2)).toMatchObject(lastRows);
    expect(pinnedKey).toBe('sent');
  },
);

test.each([
  ['the chat tells', { launchedCardId: 'b', strategyId: '9' }, [], { b: '9' }],
  ['the chat says that there is none', { launchedCardId: null }, ['a'], {}],
  ['only the strategies name the chat', {}, [], { c: '8' }],
  ['this phone has launched it, with the leverage of another', {}, ['a'], { a: '8' }],
])('a card counts as launched when %s', (_, told, known, launched) => {
  const card = (id: string, market: string, leverage = 1) =>
    ({ id, leverage, tickers: [market] }) as CognaraCard;
  const strategy = (id: string, sessionId: string, market: string) =>
    ({ id, leverage: 2, markets: [market], sessionId }) as CognaraStrategy;
  // Cards a and c share a market. Strategy 8 has leverage 2, so it goes to c, unless a is known to
  // be launched.
  const cards = [card('a', 'BTC_PERP'), card('b', 'ETH_PERP'), card('c', 'BTC_PERP', 2)];
  const strategies = [strategy('8', '1', 'BTC_PERP'), strategy('9', '2', 'ETH_PERP')];
  expect(cognaraLaunchedOf({ id: '1', ...told }, cards, strategies, known)).toEqual(launched);
});
