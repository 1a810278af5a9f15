/** @jest-environment node */
import { ChatError } from '../base/ChatError';
import { WarnOnce } from '../base/logging';
import { systemClock } from '../base/timing';
import { isSignedFileUrl } from './attachments';
import { type ChatApiContext, CSRF_HEADER } from './call';
import { USER_CONTRACT } from './contracts';
import { getConversation, getUnread, listConversations, syncConversations } from './conversations';
import type { HttpReply, HttpRequest } from './httpClient';
import { publishTyping } from './messages';

/**
 * Replies are used up in order, each laid over a plain 200 with an empty body. Members of `more`
 * replace the defaults of the context, which is how a test swaps the credentials.
 */
function apiMake(replies: Partial<HttpReply>[], more: Partial<ChatApiContext> = {}) {
  const logger = { debug: jest.fn(), info: jest.fn(), warn: jest.fn(), error: jest.fn() };
  const requests: HttpRequest[] = [];
  const request = async (asked: HttpRequest) => {
    requests.push(asked);
    // When the list has run out, `shift()` gives undefined, which spreads to nothing, so later
    // requests still get the empty 200.
    return { status: 200, headers: {}, body: '', ...replies.shift() };
  };
  // The two slashes at the end of `baseUrl` are deliberate: the address expected in the cookie
  // test has neither of them.
  const api: ChatApiContext = {
    baseUrl: 'https://chat.test//',
    apiPath: '/api',
    http: { request },
    auth: { kind: 'bearer', getToken: async () => 'token' },
    signal: new AbortController().signal,
    clock: systemClock,
    logger,
    contract: USER_CONTRACT,
    undecodable: new WarnOnce(logger, 'undecodable'),
    ...more,
  };
  return { api, requests };
}

// The body's code wins when it is a known one, yet the status decides on the retry: a 400 that
// says UNAVAILABLE isn't retryable. A 200 with HTML is, while a 200 with JSON of the wrong shape
// isn't.
test.each([
  [422, '', 'VALIDATION_FAILED', false],
  [400, '{"code":"UNAVAILABLE"}', 'UNAVAILABLE', false],
  [403, '{"code":"NEW_CODE"}', 'FORBIDDEN', false],
  [429, '', 'RATE_LIMITED', true],
  [501, '', 'UNIMPLEMENTED', false],
  [502, '<html>', 'INTERNAL', true],
  [200, '<html>', 'DECODE_FAILED', true],
  [200, '{"totalUnread":"many"}', 'DECODE_FAILED', false],
])('an answer %i %s is %s (retryable: %s)', async (status, body, code, retryable) => {
  const { api } = apiMake([{ status, body }]);
  await expect(getUnread(api)).rejects.toMatchObject({ code, retryable });
});

// An ordinary failure of the getter may pass, so it is wrapped as retryable; a ChatError comes
// through as it was thrown.
test.each([
  [new TypeError('offline'), true],
  [new ChatError('AUTH_FAILED', 'refused'), false],
])('a token that fails with %s is retryable: %s', async (error, retryable) => {
  const { api } = apiMake([], { auth: { kind: 'bearer', getToken: () => Promise.reject(error) } });
  await expect(getUnread(api)).rejects.toMatchObject({ code: 'AUTH_FAILED', retryable });
});

test('with cookies, a write gets one more try with a fresh token, and a read carries none', async () => {
  const getCsrfToken = async ({ fresh }: { fresh: boolean }) => (fresh ? 'fresh' : 'old');
  // Two 419 answers use up both attempts of the write, so its error reaches the caller. The read
  // after it gets the default 200.
  const { api, requests } = apiMake([{ status: 419 }, { status: 419 }], {
    auth: { kind: 'cookie', getCsrfToken },
  });
  await expect(publishTyping(api, 'a/b', true)).rejects.toMatchObject({
    code: 'CSRF_TOKEN_REQUIRED',
  });
  await getUnread(api);
  // The id `..` is refused before anything is sent, which is why the list below holds three
  // requests and not four.
  await expect(getConversation(api, '..')).rejects.toMatchObject({ code: 'VALIDATION_FAILED' });
  expect(requests.map(({ headers }) => headers[CSRF_HEADER])).toEqual(['old', 'fresh', undefined]);
  expect(requests[0]!.url).toBe('https://chat.test/api/conversations/a%2Fb/typing');
});

test('unknown and null members are ignored, and sequences keep all their digits', async () => {
  // This `headSeq` is 2^64 - 1, far above 2^53, so a detour through a number would change its last
  // digits.
  const conversation = { id: 'a', headSeq: '18446744073709551615', colour: 'red', title: null };
  // The second item has no conversation and is dropped instead of failing the whole list.
  const { api } = apiMake([{ body: JSON.stringify({ items: [{ conversation }, {}] }) }]);
  const { access, items } = await listConversations(api, {});
  expect(items.map((item) => item.conversation.headSeq)).toEqual([18446744073709551615n]);
  expect(access?.availability).toBe('limited');
});

test('a catch-up names cursor 0, and none where nothing was read yet', async () => {
  const { api, requests } = apiMake([]);
  await syncConversations(api, [
    { conversationId: 'a', afterSeq: 0n },
    { conversationId: 'b', afterSeq: null },
  ]);
  const items = [{ conversationId: 'a', afterSeq: '0' }, { conversationId: 'b' }];
  expect(JSON.parse(requests[0]!.body!)).toEqual({ items });
});

// The refused addresses have, in turn, the wrong scheme, a script, no host, the path inside the
// query, a backslash, and an encoded dot segment.
test.each([
  ['https://files.test/chat/files/a?signature=b', true],
  ['http://files.test/chat/files/a', false],
  ['javascript:alert(1)//https://files.test/chat/files/a', false],
  ['https:///chat/files/a', false],
  ['https://files.test?/chat/files/a', false],
  ['https://evil.test\\@files.test/chat/files/a', false],
  ['https://files.test/chat/files/%2E./../v2/logout', false],
])('%s is a signed file address: %s', (url, isSigned) => {
  expect(isSignedFileUrl(url, 'https://chat.test')).toBe(isSigned);
});
