import type { CognaraMessage } from './api/cognaraMessages';
import { cognaraChatRowsMake, cognaraChatSegments } from './cognaraChat';

test('only an https address becomes a link, and the text stays as it is', () => {
  const content =
    'See https://a.com/x?y=1, not http://b.com, c.com, javascript:alert(1) or korvex://d.';
  const segments = cognaraChatSegments(content);
  expect(segments.map(({ text }) => text).join('')).toBe(content);
  expect(segments.flatMap((each) => (each.kind === 'link' ? each.url : []))).toEqual([
    'https://a.com/x?y=1',
  ]);
});

const asked = (id: string) => ({ content: 'BTC', id, role: 'user' }) as CognaraMessage;
const answered = (id: string) => ({ content: 'Here', id, role: 'assistant' }) as CognaraMessage;

test.each([
  ['the same words of an earlier turn', [], [{ isDelivered: false }], 'outgoing'],
  ['the message without its answer', [asked('3')], [{ key: '3' }, { isDelivered: true }], '3'],
  ['the whole turn', [answered('4'), asked('3')], [{ key: '3' }, { key: '4' }], '3'],
])('after a failed send, a thread with %s shows the message once', (_, newer, lastRows, pinned) => {
  const { pinnedKey, rows } = cognaraChatRowsMake({
    hasOlder: true,
    isLaunched: false,
    messages: [...newer, answered('2'), asked('1')],
    send: { baseline: '2', content: 'BTC', state: 'failed' },
  });
  expect(rows.slice(2)).toMatchObject(lastRows);
  expect(pinnedKey).toBe(pinned);
});
