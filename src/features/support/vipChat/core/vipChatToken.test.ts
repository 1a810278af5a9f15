/*
 * Checks how the token cache shares, renews and drops tokens, with the request and the session
 * replaced by mocks. Numbered tokens show which request answered which caller.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { supportVipChatTokenClear, supportVipChatTokenGet } from './vipChatToken';

/**
 * The mock prefix is needed: Jest lifts jest.mock above the declarations and lets its factory use
 * only outside variables named so.
 */
let mockExternalId = 'ann';
const mockExecute = jest.fn();
jest.mock('#/shared/api/core/http/httpExecute', () => ({ httpExecute: () => mockExecute() }));
jest.mock('#/shared/api/core/session/apiSession', () => ({
  apiSession: () => ({ externalId: mockExternalId }),
}));

/** Each request is answered with the next of "t1", "t2"… */
function tokensLast(seconds: number) {
  let count = 0;
  mockExecute.mockImplementation(async () => {
    count += 1;
    return { token: `t${count}`, expires_at: Math.floor(Date.now() / 1000) + seconds };
  });
}

// The cache lives in the module, so a token would otherwise leak into the next test.
beforeEach(supportVipChatTokenClear);

// With a margin of 5 seconds, a token of 4 seconds is stale on arrival, so the third call fetches
// t2, while 60 seconds leaves t1 usable.
test.each([
  [60, 't1'],
  [4, 't2'],
])('callers share a request; after a token of %i seconds the next gets %s', async (life, next) => {
  tokensLast(life);
  const both = await Promise.all([supportVipChatTokenGet(), supportVipChatTokenGet()]);
  expect([...both, await supportVipChatTokenGet()]).toEqual(['t1', 't1', next]);
});

test.each([
  ['a clear', supportVipChatTokenClear],
  [
    'a change of account',
    () => {
      mockExternalId = 'bob';
    },
  ],
])('a token that was asked for before %s reaches only its own caller', async (_, change) => {
  tokensLast(60);
  // The call runs up to its first await at once, so the session is read and the request sent
  // before the change.
  const running = supportVipChatTokenGet();
  change();
  expect([await running, await supportVipChatTokenGet()]).toEqual(['t1', 't2']);
});

test('a refusal is final; any other failure passes as it is', async () => {
  mockExecute.mockRejectedValueOnce(new HttpError({ tag: 'api', status: 401 }));
  await expect(supportVipChatTokenGet()).rejects.toMatchObject({
    code: 'AUTH_FAILED',
    retryable: false,
  });
  const outage = new HttpError({ tag: 'api', status: 500 });
  mockExecute.mockRejectedValueOnce(outage);
  await expect(supportVipChatTokenGet()).rejects.toBe(outage);
});
