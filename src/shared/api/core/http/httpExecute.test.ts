/*
 * Checks how `httpExecute` turns what the runtime's request handler gives into a payload, a
 * refusal or a doubt. The handler is a mock, so no transport runs: a test sets its answer, sends a
 * request and looks at the result. Failures are judged through the `apiError` helpers, so the
 * flags that `httpExecute` leaves on an error are tested together with their readers.
 */
import { apiErrorGetMessage, apiErrorIsRefusal, apiOutcomeIsUnknown } from '../error/apiError';
import { HttpError } from '../error/HttpError';
import { getNextPageParam, type Page } from '../query/page';
import { apiRuntimeReplace } from './apiRuntime';
import { apiScopeFromQuery } from './apiScope';
import { httpExecute } from './httpExecute';

const onHttpRequest = jest.fn();
const url = { path: '/v2/x' };
const query = { scope: apiScopeFromQuery(new AbortController()) };

beforeAll(() => apiRuntimeReplace({ onHttpRequest } as never));

// The last column says both whether the request acts and whether its loss leaves a doubt. The
// three rows with `false` are the three ways not to act: by method, by `acts: false` and by the
// scope of a query.
test.each([
  ['what acts', { method: 'POST', url }, {}, true],
  ['a read', { method: 'GET', url }, {}, false],
  ['a preparation', { method: 'POST', acts: false, url }, {}, false],
  ['a query', { method: 'POST', url }, query, false],
] as const)('a lost answer to %s leaves a doubt: %#', async (_, request, options, acts) => {
  onHttpRequest.mockRejectedValueOnce(new HttpError({ tag: 'fetch', error: new TypeError() }));
  const error = await httpExecute(request, options).catch((failure: unknown) => failure);
  expect(apiOutcomeIsUnknown(error)).toBe(acts);
});

const record = { id: 1 };

test.each([
  [{ data: record }, {}, record],
  [record, {}, record],
  [{ data: [record], pagination: { limit: 1, offset: 0 } }, {}, [record]],
  [{ data: { data: [record], pagination: {} } }, {}, [record]],
  [{ data: null }, { orNull: true }, null],
] as const)('what an answer tells is read in whichever wrapping it comes: %j', async (...each) => {
  const [answer, options, payload] = each;
  onHttpRequest.mockResolvedValueOnce(answer);
  await expect(httpExecute({ method: 'GET', url }, options)).resolves.toEqual(payload);
});

test.each([{ data: null }, null])(
  '%j is no news, but does for what has been done',
  async (none) => {
    // Not `Once`, since both requests below need it. It also stays as the default afterwards, so
    // later tests have to set their own answer.
    onHttpRequest.mockResolvedValue(none);
    const failure = { data: { tag: 'parse' }, isHarmless: true };
    // The `parse` error is thrown while the payload is taken, inside the promise that `doubtNote`
    // awaits; that is why it carries `isHarmless` too.
    await expect(httpExecute({ method: 'GET', url })).rejects.toMatchObject(failure);
    await expect(httpExecute({ method: 'POST', url })).resolves.toEqual({});
  },
);

const SHORT = { success: false, message: 'Not enough funds', data: null };
const isDone = ({ id }: { id?: unknown }) => !!id;

// Columns: outcome, answer, expected words, and what the request has besides a plain POST. The
// answer is looked at first and its payload second, so "Declined" within `data` refuses with the
// message found beside it. A state that the request itself asks for, such as "canceled" after
// `/5/cancel`, is no refusal, but `success: false` is one even for a GET.
test.each([
  ['refused', SHORT, 'Not enough funds', {}],
  ['refused', { status: 'error', message: 'Not enough funds', data: null }, 'Not enough funds', {}],
  ['refused', { message: 'Too late', data: { status: 'Declined' } }, 'Too late', {}],
  ['refused', { status: 'rejected' }, undefined, {}],
  ['refused', { status: 'canceled', data: {} }, undefined, {}],
  ['refused', { success: false, errors: { code: ['Wrong code'] } }, 'Wrong code', {}],
  ['refused', { data: { status: 'rejected' } }, undefined, { acts: false }],
  ['refused', { data: { status: 'rejected' } }, undefined, { url: { path: '/5/cancel' } }],
  ['refused', { status: 'error', data: null }, undefined, { isDone }],
  ['refused', SHORT, 'Not enough funds', { method: 'GET' }],
  ['refused', { status: 'error', data: null }, undefined, { method: 'GET' }],
  ['unknown', { status: 'pending', data: {} }, undefined, { mayWait: false }],
  ['done', { status: 'pending' }, undefined, {}],
  ['done', { status: 'active', success: true }, undefined, {}],
  ['done', { status: 'canceled' }, undefined, { url: { path: '/5/cancel' } }],
  ['done', { status: 'Canceled', data: null }, undefined, { method: 'DELETE' }],
  ['done', { data: { status: 'rejected' } }, undefined, { body: { status: 'reject' } }],
  ['done', { status: 'rejected' }, undefined, { url: { path: '/qr/decline' } }],
  ['done', { status: 'canceled' }, undefined, { url: { path: '/5/stop' } }],
  ['refused', { status: 'canceled' }, undefined, { url: { path: '/stop_limit' } }],
  ['done', { data: { id: 5, status: 'error' } }, undefined, { isDone }],
  ['done', { data: { status: 'rejected' } }, undefined, { method: 'GET' }],
] as const)('%s is what an answer says with 200: %j', async (outcome, answer, words, more) => {
  onHttpRequest.mockResolvedValueOnce(answer);
  // `more` is spread last, so a row can replace the method or the address.
  const error = await httpExecute({ method: 'POST', url, ...more }).then(
    () => undefined,
    (failure: unknown) => failure,
  );
  const isRefused = apiErrorIsRefusal(error);
  expect(isRefused ? 'refused' : apiOutcomeIsUnknown(error) ? 'unknown' : 'done').toBe(outcome);
  expect(isRefused ? apiErrorGetMessage(error) : undefined).toBe(words);
});

// The page is asked for at offset 4, so two rows make the next one start at 4 + 2 = 6. Without a
// place in the answer, only as many rows as the limit asked for suggest that more follow.
test.each([
  ['its place', { data: [1, 2], pagination: { limit: '2', offset: 4 } }, 2, 6],
  ['no place, and is full', { data: [1, 2] }, 2, 6],
  ['no place, and isn’t full', [1], 2, undefined],
  ['no place, and more than was asked for', [1, 2, 3], 2, undefined],
  ['no place, where no number was asked for', [1, 2], undefined, undefined],
  ['null for no rows', { data: null }, 2, undefined],
  ['its rows in a field', { data: { rows: [1, 2], total: 9 } }, 2, 6],
])('the next page after one that tells %s', async (_, answer, limit, next) => {
  onHttpRequest.mockResolvedValueOnce(answer);
  const asked = { ...url, searchParams: { limit, offset: 4 } };
  const page = await httpExecute<Page>({ method: 'GET', url: asked }, { isPage: true });
  expect(getNextPageParam(page)).toBe(next);
});

// A number that isn't finite keeps the request back, also deep in the body or already turned into
// text. The same word in a nickname is harmless.
test.each([
  [{ amount: 'NaN' }, false],
  [{ orders: [{ price: Number.POSITIVE_INFINITY }] }, false],
  [{ nickname: 'Infinity', price: '0', tp: null }, true],
])('of %j it is %p that it leaves the phone', async (body, leaves) => {
  // The mock has counted the calls of earlier tests; without clearing, the count below would be
  // wrong.
  onHttpRequest.mockClear().mockResolvedValue({});
  await httpExecute({ method: 'POST', url, body }).catch(() => {});
  expect(onHttpRequest).toHaveBeenCalledTimes(Number(leaves));
});
