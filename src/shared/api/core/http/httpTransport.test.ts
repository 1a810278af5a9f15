/*
 * Runs the transport over a mocked `fetch` and checks what leaves (address, headers, body) and
 * what comes back as a value or an `HttpError`. A test typically sets an answer on the shared
 * `send`, makes a request and reads the recorded call. The last groups add the runtime, the stored
 * session and the two socket lines, to show when an action may leave for the signed-in account and
 * when it holds up a change of account. Store, lines and mocks are shared by the tests, so what
 * one of them sets lasts until it is reset.
 */
import { actionStepsRun } from '#/shared/action/actionStep';
import { envServerDefault } from '#/shared/env/core/envServerDefault';
import { devSettingsStoreActions } from '#/shared/env/store/devSettingsStore';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { sleep } from '#/shared/other/core/sleep';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { storage, zustandStorage } from '#/shared/other/utils/storage/storage';
import { API_STORE_NAME } from '#/shared/other/utils/storage/storageNames';
import { positionSideTake } from '../answers/positionSides';
import { apiOutcomeIsUnknown } from '../error/apiError';
import type { HttpError } from '../error/HttpError';
import { queryConfigMake } from '../query/queryConfigMake';
import { queryUpdate } from '../query/queryUpdate';
import { recordRead } from '../query/recordRead';
import { apiSessionDoubt, apiSessionInvalidate } from '../session/apiSessionChange';
import { AccountUserDataType } from '../session/apiSessionTypes';
import { apiSettingsQuery } from '../session/apiSettingsQuery';
import type { ApiSettings } from '../session/apiSettingsTypes';
import { apiStoreActions } from '../session/apiStore';
import { eventLine, tradeLine } from '../socket/SocketLine';
import { apiDeinit, apiInit } from './apiInit';
import { type ApiScope, apiScopeCompat, apiScopeFromQuery, apiScopeWithTimeout } from './apiScope';
import { httpConditionEtag } from './httpCondition';
import { httpExecute } from './httpExecute';
import type { HttpMethod, HttpRequest, HttpUrl } from './httpRequest';
import { httpTransport } from './httpTransport';

jest.mock('#/platform/appRestart');

const send = jest.fn<Promise<Response>, [string, RequestInit]>();

// The store gets its storage before any test touches a session, and the global `fetch` becomes
// `send`, which records each address and init.
beforeAll(() => {
  storeInit({ storage: zustandStorage });
  globalThis.fetch = send as unknown as typeof fetch;
});

const ray = '8f2b7c1d9e4a5b6c';
/**
 * The page prints the identifier without the suffix that the header has: `blockRayRead` cuts
 * `-AMS` off before it searches the text, yet reports the header whole.
 */
const blockPage = `<html>Ray ID: <strong>${ray}</strong></html>`;
const json = { 'Content-Type': 'application/json; charset=utf-8' };

/** What the transport reads of an answer; the test browser has no `Response`. */
function answerMake(status: number, body: string, headers: Record<string, string> = json) {
  // Unlike a real body, this one can be read again and again, so these tests don't notice a second
  // read.
  const text = async () => body;
  return { status, ok: status < 300, headers: new Headers(headers), text } as Response;
}

function execute(
  method: HttpMethod = 'GET',
  url: HttpUrl = { path: '/v2/x' },
  headers?: Record<string, string>,
  scope = apiScopeCompat(),
) {
  // Goes straight to the transport, past `httpExecute`: answers come back with their `data`
  // wrapping, and no scope aborts after a minute.
  return httpTransport.onHttpRequest({ method, url, headers }, { scope });
}

// The two 403 pages differ only in their text: without the printed identifier it is `parse`, with
// it `cloudflare`. The 503 page can't be a block at all, as only 403 and 429 are looked at. A web
// page with 200 is a failure of the way, `fetch`, whereas a foreign plain text is `parse`.
test.each([
  [
    'an error body',
    answerMake(422, '{"errors":{"a":["b"]}}'),
    { tag: 'api', status: 422, errors: { a: ['b'] } },
  ],
  [
    'errors as an empty list',
    answerMake(400, '{"errors":[],"message":"No"}'),
    { tag: 'api', status: 400, message: 'No' },
  ],
  [
    'one message without its list',
    answerMake(400, '{"errors":{"a":"b"}}'),
    { tag: 'api', status: 400, errors: { a: ['b'] } },
  ],
  [
    'a maintenance page behind the edge',
    answerMake(503, '<html>', { 'CF-Ray': `${ray}-AMS` }),
    { tag: 'parse', status: 503 },
  ],
  [
    'a page that forbids, behind the edge',
    answerMake(403, '<html>', { 'CF-Ray': `${ray}-AMS` }),
    { tag: 'parse', status: 403 },
  ],
  [
    'a block page of the edge',
    answerMake(403, blockPage, { 'CF-Ray': `${ray}-AMS` }),
    { tag: 'cloudflare', cfRay: `${ray}-AMS` },
  ],
  ['a cut success', answerMake(200, '{"data":'), { tag: 'parse', status: 200 }],
  ['a read without an answer', answerMake(200, ''), { tag: 'parse', status: 200 }],
  ['a foreign text', answerMake(200, 'OK', { 'Content-Type': 'text/plain' }), { tag: 'parse' }],
  ['a web page', answerMake(200, '<html>', { 'Content-Type': 'text/html' }), { tag: 'fetch' }],
])('%s is an error', async (_, answer, data) => {
  send.mockResolvedValueOnce(answer);
  await expect(execute()).rejects.toMatchObject({ data });
});

// The same failed `fetch` is judged three times: online it leaves a doubt; offline it doesn't,
// since nothing can have left; and offline after an answer has come it does again, because the
// exchange is evidently within reach.
test('only an offline phone that reaches nothing knows that a change was not sent', async () => {
  const isUnknown = async () => {
    send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
    return apiOutcomeIsUnknown(await execute('POST').catch((error: unknown) => error));
  };
  await expect(isUnknown()).resolves.toBe(true);

  const onLine = jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await expect(isUnknown()).resolves.toBe(false);

  // An exchange on the same machine answers without any network.
  send.mockResolvedValueOnce(answerMake(200, '{}'));
  await execute('POST');
  await expect(isUnknown()).resolves.toBe(true);
  onLine.mockRestore();
});

test('a document that was asked for is the response; an action’s may be without a body', async () => {
  // The `Accept` header below names a type other than JSON, which makes this a request for a
  // document. `toBe` then checks that the response itself is handed on, with its body still
  // unread.
  const document = answerMake(200, '%PDF', { 'Content-Type': 'application/pdf' });
  send.mockResolvedValueOnce(document);
  const headers = { Accept: 'application/pdf,application/json' };
  await expect(execute('GET', undefined, headers)).resolves.toBe(document);

  // An empty answer labelled as a web page is judged by its length, not by its type. The
  // `undefined` entry falls back to the JSON headers of `answerMake`, so both kinds of empty body
  // are covered.
  const page = { 'Content-Length': '0', 'Content-Type': 'text/html' };
  for (const headers of [undefined, page]) {
    send.mockResolvedValueOnce(answerMake(200, '', headers));
    await expect(execute('POST')).resolves.toBeUndefined();
  }
});

/** The settings have said who it is. */
function signIn(externalId = 'me') {
  // The session store and the cached settings get the same user without a request; the two have to
  // agree, or the window would contradict itself about who is signed in.
  const user = { externalId, mainAccountExternalId: null, type: AccountUserDataType.Main };
  apiStoreActions().setSession(user);
  queryUpdate(apiSettingsQuery(), { user } as ApiSettings);
}

test('whoever is signed in hears once, from any request, that the session is over', async () => {
  // With both lines heard, an action needn't ask the settings first whose session it is; the tests
  // further down show what a lost line changes.
  eventLine.heard();
  tradeLine.heard();
  const onSessionChange = jest.fn();
  apiInit({ ...httpTransport, onSessionChange, onSessionResume: () => {} });
  signIn();
  // The settings answer with an empty list for the user, which is how a guest looks here; every
  // other address answers 401. It isn't `Once`, as the settings may be read in between.
  send.mockImplementation(async (address) =>
    address.endsWith('/v2/settings')
      ? answerMake(200, '{"data":{"user":[]}}')
      : answerMake(401, '{"message":"Unauthenticated."}'),
  );
  // Both requests are under way before either answer is handled, so two 401s meet the same
  // session. Each failure says that the session is over, but the change is announced once.
  const failures = await Promise.allSettled([execute('POST'), execute('GET')]);
  expect(failures).toMatchObject(
    Array(2).fill({ reason: { data: { status: 401, isSessionOver: true } } }),
  );
  expect(onSessionChange).toHaveBeenCalledTimes(1);

  // Later a guest's wrong code is a refusal like any other.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 60_000);
  await expect(execute('POST')).rejects.toHaveProperty('data.isSessionOver', false);
  clock.mockRestore();
  // Takes the 401 answers away again; otherwise they would reach any later request that has no
  // answer of its own.
  send.mockReset();
  apiDeinit();
});

test('a read that is over leaves nothing on the signal of whoever asked', async () => {
  // One scope serves both requests, so its signal collects the listeners of a 304 and of a lost
  // connection. A signal that outlives its requests would otherwise gather one more listener with
  // each of them.
  const scope = apiScopeCompat();
  const listen = jest.spyOn(scope.signal, 'addEventListener');
  const leave = jest.spyOn(scope.signal, 'removeEventListener');
  send.mockResolvedValueOnce({ ...answerMake(304, ''), body: {} as never });
  const request = { method: 'GET', url: { path: '/v2/x' } } as const;
  await httpTransport.onHttpConditionalRequest(request, {
    condition: httpConditionEtag('1'),
    scope,
  });
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await execute('GET', undefined, undefined, scope).catch(() => {});
  expect(listen).toHaveBeenCalledTimes(2);
  // Compares the functions themselves: `removeEventListener` does nothing when it is given another
  // function than the one that was added.
  expect(leave.mock.calls.map(([, listener]) => listener)).toEqual(
    listen.mock.calls.map(([, listener]) => listener),
  );
});

test('a lost connection and a timeout are failures of the way, not of the service', async () => {
  send.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await expect(execute()).rejects.toMatchObject({ message: '[ERR_FETCH] Network request failed' });

  // Behaves as `fetch` does when aborted: it stays open until the signal fires and then rejects
  // with the signal's reason. Here that is the "Request timed out" error from
  // `apiScopeWithTimeout`, whose words end up in the message.
  send.mockImplementationOnce(
    (_, { signal }) =>
      new Promise((_resolve, reject) => {
        signal?.addEventListener('abort', () => reject(signal.reason));
      }),
  );
  const [scope] = apiScopeWithTimeout(1);
  const request = { method: 'GET', url: { path: '/v2/x' } } as const;
  await expect(httpTransport.onHttpRequest(request, { scope })).rejects.toMatchObject({
    message: '[ERR_FETCH] Request timed out',
  });
});

// None of these scopes aborts by itself, so a request that ends within the 30 seconds was given up
// by the transport. The order is left open: giving it up wouldn't tell whether it was carried out.
test.each<[string, Partial<HttpRequest>, ApiScope, boolean]>([
  ['a read', {}, apiScopeCompat(), true],
  [
    'what a query asks with a body',
    { method: 'POST' },
    apiScopeFromQuery(new AbortController()),
    true,
  ],
  ['a sign-in', { method: 'POST', session: 'opens' }, apiScopeCompat(), true],
  ['an order', { method: 'POST' }, apiScopeCompat(), false],
])('nobody waits for ever for the answer to %s', async (_, what, scope, isGivenUp) => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  send.mockImplementationOnce(
    (__, { signal }) =>
      new Promise((___, reject) => {
        signal?.addEventListener('abort', () => reject(signal.reason));
      }),
  );
  const onEnd = jest.fn();
  const request: HttpRequest = { method: 'GET', url: { path: '/v2/x' }, ...what };
  httpTransport.onHttpRequest(request, { scope }).catch(onEnd);
  await jest.advanceTimersByTimeAsync(30_000);
  expect(onEnd).toHaveBeenCalledTimes(isGivenUp ? 1 : 0);
  jest.useRealTimers();
});

test('a read that has ended leaves no timer behind', async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const answer = answerMake(200, '{}');
  const { text } = answer;
  const reads = { arrayBuffer: text, blob: text, json: text };
  send.mockResolvedValueOnce({ ...answer, ...reads, body: {} } as unknown as Response);
  await execute();
  // Counts the timers still pending, so a time limit that outlives its request would show up here.
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});

// A query written into the path is left as it is, brackets included. Only null and undefined are
// left out, so `0` and `false` are sent, and a query in which nothing remains doesn't leave a lone
// "?".
test.each<[HttpUrl, string]>([
  [{ path: 'v2/x?from[]=1' }, '/v2/x?from[]=1'],
  [
    { path: '/v2/x', searchParams: { a: 'b c', none: undefined, zero: 0, no: false } },
    '/v2/x?a=b%20c&zero=0&no=false',
  ],
  [{ path: '/v2/x?a=1', searchParams: { b: [1, 2] } }, '/v2/x?a=1&b=1&b=2'],
  [{ path: '/v2/x', searchParams: { none: null } }, '/v2/x'],
])('%j addresses %s', async (url, address) => {
  send.mockResolvedValueOnce(answerMake(200, '{}'));
  await execute('GET', url);
  expect(send.mock.lastCall?.[0]).toBe(`http://localhost${address}`);
});

test('a request that can act has a key of its own, where the service lets it through', async () => {
  const keyOf = async (method: HttpMethod, url?: HttpUrl, scope?: ApiScope) => {
    send.mockResolvedValueOnce(answerMake(200, '{}'));
    await execute(method, url, {}, scope);
    return new Headers(send.mock.lastCall?.[1].headers).get('Idempotency-Key');
  };
  const keys = [await keyOf('POST'), await keyOf('POST'), await keyOf('DELETE')];
  // Missing keys are filtered out before counting, so 3 proves that each request had a key and
  // that no two were alike.
  expect(new Set(keys.filter(Boolean)).size).toBe(3);
  // What the user sends again until it is answered keeps its key.
  send.mockResolvedValueOnce(answerMake(200, '{}'));
  const repeat = { key: 'same', method: 'POST', url: { path: '/v2/x' } } as const;
  await httpTransport.onHttpRequest(repeat, { scope: apiScopeCompat() });
  expect(new Headers(send.mock.lastCall?.[1].headers).get('Idempotency-Key')).toBe('same');
  await expect(keyOf('GET')).resolves.toBeNull();
  // A query asks again and again, and the exchange would keep each answer.
  await expect(
    keyOf('POST', undefined, apiScopeFromQuery(new AbortController())),
  ).resolves.toBeNull();

  // Browsers refuse a header that another origin hasn't allowed, and the request with it.
  const cards = 'https://cards.example/v2';
  const server = { ...envServerDefault(), cryptoCard: cards };
  const cardKey = () => keyOf('POST', { origin: 'cryptoCard', path: '/x' });
  devSettingsStoreActions().setServer('cards', server);
  // The first server doesn't name the card service among its `keyedServices`, so even a POST goes
  // without a key; once the address is listed, the key appears.
  await expect(cardKey()).resolves.toBeNull();
  devSettingsStoreActions().setServer('cards', { ...server, keyedServices: [cards] });
  await expect(cardKey()).resolves.toBeTruthy();
});

test('a conditional request sends its validator and resolves with the next one, or nothing', async () => {
  const request = { method: 'GET', url: { path: '/v2/x' } } as const;
  const options = { scope: apiScopeCompat(), condition: httpConditionEtag('"1"') };

  send.mockResolvedValueOnce(answerMake(304, ''));
  await expect(httpTransport.onHttpConditionalRequest(request, options)).resolves.toBeUndefined();
  expect(new Headers(send.mock.lastCall?.[1].headers).get('If-None-Match')).toBe('"1"');

  // Both validators come, and the expected condition holds the ETag alone. The `data` wrapping
  // stays in the result, since `httpExecute` is what removes it.
  const headers = { ...json, ETag: '"2"', 'Last-Modified': 'Tue, 01 Jul 2025 00:00:00 GMT' };
  send.mockResolvedValueOnce(answerMake(200, '{"data":1}', headers));
  await expect(httpTransport.onHttpConditionalRequest(request, options)).resolves.toEqual({
    data: { data: 1 },
    condition: httpConditionEtag('"2"'),
  });
});

// Covers whether a request that acts may leave at all. In each test this window believes in `me`,
// while `externalId` decides whom the settings name; setting the two apart plays a change of
// account that the window hasn't noticed.
describe('what acts', () => {
  let stored: string;
  /** Whose session it is at the exchange. */
  let externalId: string;
  // Looked up by path at the time of each call, so a test can spy on one entry and leave the other
  // as it is. A path without an entry here makes the mock throw.
  const ways = {
    '/v2/settings': async (_: RequestInit) =>
      answerMake(200, JSON.stringify({ user: { externalId } })),
    '/v2/x': async () => answerMake(200, '{}'),
  };
  // Empties the record while reading it, so each call tells only what was sent since the one
  // before.
  const asked = () => send.mock.calls.splice(0).map(([address]) => new URL(address).pathname);
  const unsent = (why: string) => ({ data: { tag: 'unsent', why } });

  beforeEach(() => {
    apiInit({ ...httpTransport, onSessionChange: () => {}, onSessionResume: () => {} });
    externalId = 'me';
    // Nobody waits for what was sent before a sign-out.
    apiStoreActions().setSession(null);
    signIn();
    // Taken after the sign-in, so it is the stored text with `me` in it, which tests edit to act
    // as another window.
    stored = storage.getString(API_STORE_NAME)!;
    send.mockReset().mockImplementation((address, init) => {
      const path = new URL(address).pathname as keyof typeof ways;
      return ways[path](init);
    });
    eventLine.heard();
    tradeLine.heard();
  });
  afterEach(() => jest.restoreAllMocks());

  test('doesn’t leave a window once another one has changed the account', async () => {
    await execute('POST');
    expect(asked()).toEqual(['/v2/x']);
    // Writes to storage past the store: what this window holds in memory still says `me`, as it
    // would after a change made in another window.
    storage.set(API_STORE_NAME, stored.replace('"me"', '"savings"'));
    await expect(execute('POST')).rejects.toMatchObject(unsent('otherAccount'));
    await execute('GET');
    // The single address belongs to the GET. The refused POST never got as far as `fetch`, while a
    // read may go out whoever is signed in.
    expect(asked()).toEqual(['/v2/x']);

    // It has asked for another account, and doesn't know yet if it got there.
    storage.set(API_STORE_NAME, stored.replace('"isSwitchOpen":false', '"isSwitchOpen":true'));
    await execute('POST');
    // The order matters: the settings are asked first, and since they still name `me`, the action
    // follows.
    expect(asked()).toEqual(['/v2/settings', '/v2/x']);
  });

  test.each([
    ['the exchange says that the session has changed', apiSessionDoubt],
    ['its events can’t come', () => eventLine.lost()],
    ['nothing has come yet that shows that they can', () => tradeLine.lost()],
  ])('leaves for the account that it was pressed in alone when %s', async (_, happen) => {
    const press = () =>
      actionStepsRun(
        () => execute('POST'),
        {},
        () => true,
      );
    happen();
    await press();
    // Checks only that both were asked for, since the three causes may lead to further requests or
    // another order.
    expect(asked()).toEqual(expect.arrayContaining(['/v2/settings', '/v2/x']));
    externalId = 'savings';
    happen();
    await expect(press()).rejects.toMatchObject(unsent('otherAccount'));
    expect(asked()).not.toContain('/v2/x');
  });

  test('leaves for the account that it was confirmed in, too, when its events can’t come', async () => {
    eventLine.lost();
    // One run sends twice, and the account changes in between. The click plays the user's
    // confirmation, after which the account has to be checked anew: what the first POST found out
    // no longer holds for the second.
    const steps = async () => {
      await execute('POST');
      externalId = 'savings';
      document.body.click();
      return execute('POST');
    };
    await expect(actionStepsRun(steps, {}, () => true)).rejects.toMatchObject(
      unsent('otherAccount'),
    );
  });

  test('is what the user has pressed: the app notes a switch by itself, for the next account', async () => {
    const url = { path: '/v2/x' };
    // This POST says `acts: false`, so it isn't refused, although the run it is sent from began in
    // another account.
    const onSessionChange = jest.fn(() => httpExecute({ method: 'POST', acts: false, url }));
    apiInit({ ...httpTransport, onSessionChange, onSessionResume: () => {} });
    externalId = 'savings';
    await actionStepsRun(apiSessionInvalidate, {}, () => true);
    // `results[0].value` is the promise that the callback returned; without awaiting it, a refusal
    // of that request would go unnoticed.
    await expect(onSessionChange.mock.results[0]?.value).resolves.toEqual({});
  });

  test('is not taken for ended where another account has no such record', async () => {
    eventLine.lost();
    const plan = queryConfigMake<{ id?: string }>({
      queryKey: ['plan'],
      // Only `me` has a plan, so after the switch the record is missing rather than changed.
      queryFn: async () => (externalId === 'me' ? { id: '1' } : {}),
    });
    const find = jest.fn(({ id }) => id);
    const press = () => actionStepsRun(recordRead(plan, find), {}, () => true);
    await expect(press()).resolves.toBe('1');
    externalId = 'savings';
    document.body.click();
    await expect(press()).rejects.toMatchObject(unsent('otherAccount'));
    // The second press stops at the account before `find` sees the empty record. Had it been
    // called, the missing id would read as a plan that has ended.
    expect(find).toHaveBeenCalledTimes(1);
  });

  test('is not sent when nobody says soon whose session it is', async () => {
    jest.useFakeTimers();
    jest
      .spyOn(ways, '/v2/settings')
      .mockImplementationOnce(
        ({ signal }) => new Promise((_, reject) => signal?.addEventListener('abort', reject)),
      );
    apiSessionDoubt();
    // The handler is attached at once, because the rejection comes while the timers are being
    // advanced and would otherwise count as unhandled.
    const order = execute('POST').catch((error: unknown) => error);
    await jest.advanceTimersByTimeAsync(8_000);
    await expect(order).resolves.toMatchObject(unsent('late'));
    jest.useRealTimers();
    expect(asked()).not.toContain('/v2/x');
    // Only one settings request was made to hang, so this one is answered and the doubt doesn't
    // reach the next test.
    await apiSessionInvalidate();
  });

  test('is not sent by a phone that has slept since it was confirmed', async () => {
    // Passes through to the real clock until the settings answer; from then on the time stands
    // still 60 seconds ahead. No timer fires meanwhile, as on a sleeping phone, so only a
    // comparison of times can tell that the action is late.
    const clock = jest.spyOn(Date, 'now');
    jest.spyOn(ways, '/v2/settings').mockImplementation(async () => {
      clock.mockReturnValue(Date.now() + 60_000);
      return answerMake(200, JSON.stringify({ user: { externalId } }));
    });
    apiSessionDoubt();
    await expect(execute('POST')).rejects.toMatchObject(unsent('late'));
    expect(asked()).not.toContain('/v2/x');
  });

  test('leaves though the one before has signed out and something of theirs is unanswered', async () => {
    const press = () =>
      actionStepsRun(
        () => httpExecute({ method: 'POST', url: { path: '/v2/x' } }),
        {},
        () => true,
      );
    const answer = promiseMake<Response>();
    jest.spyOn(ways, '/v2/x').mockReturnValueOnce(answer.value);
    const theirs = press();
    // Lets the first action reach `fetch` before the sign-out; otherwise it might not yet be under
    // way when the account changes.
    await sleep(0);
    apiStoreActions().setSession(null);
    externalId = 'partner';
    signIn(externalId);
    await expect(press()).resolves.toEqual({});
    // The app sends something by itself, too.
    await expect(execute('POST')).resolves.toEqual({});
    // Settles the earlier action, so that nothing unanswered is carried into the next test.
    answer.resolve(answerMake(200, '{}'));
    await theirs;
  });

  test('keeps the account from changing until it is answered, or may no longer arrive', async () => {
    jest.useFakeTimers();
    const change = () => {
      const request = { method: 'POST', session: 'opens', url: { path: '/v2/x' } } as const;
      // Turns both outcomes into plain values: "changed", or the data of the error that says why
      // the sign-in wasn't sent.
      return httpTransport.onHttpRequest(request, { scope: apiScopeCompat() }).then(
        () => 'changed',
        ({ data }: HttpError) => data,
      );
    };
    const answers = [promiseMake<Response>(), promiseMake<Response>()] as const;
    // Spying again on the same entry gives the same spy, so the answers queue up: the first
    // belongs to `order`, the second to `lost`.
    for (const { value } of answers) jest.spyOn(ways, '/v2/x').mockReturnValueOnce(value);
    const order = execute('POST');
    const lost = execute('POST').catch(() => {});
    // Advances by nothing, only to let pending promises run, so both orders are sent before a
    // change is tried.
    await jest.advanceTimersByTimeAsync(0);
    const wait = async (milliseconds: number) => {
      const outcome = change();
      await jest.advanceTimersByTimeAsync(milliseconds);
      return outcome;
    };
    expect(await wait(3_000)).toEqual(unsent('unanswered').data);
    answers[0].resolve(answerMake(200, '{}'));
    await order;
    answers[1].reject(new TypeError('Failed to fetch'));
    await lost;
    // A lost connection isn't an answer: the order may still arrive, so the change stays refused
    // even though nothing is being awaited any more. After another 30 seconds it goes through at
    // once.
    expect(await wait(3_000)).toEqual(unsent('unanswered').data);
    await jest.advanceTimersByTimeAsync(30_000);
    expect(await wait(0)).toBe('changed');

    // Sends an order that is never answered and then tells the window that it is being left, so
    // what is unanswered has to outlast the page.
    const orderLeave = async () => {
      jest.spyOn(ways, '/v2/x').mockReturnValueOnce(new Promise(() => {}));
      void execute('POST');
      await jest.advanceTimersByTimeAsync(0);
      window.dispatchEvent(new Event('pagehide'));
    };
    await orderLeave();
    // The next window begins anew.
    apiStoreActions().setSession(null);
    signIn();
    expect(await wait(3_000)).toEqual(unsent('unanswered').data);

    // Who has begun to sign up may sign in instead.
    apiStoreActions().setSession(null);
    await orderLeave();
    // The order was sent after the sign-out, with no account to protect, so the sign-in goes
    // through without any wait.
    expect(await wait(0)).toBe('changed');
    jest.useRealTimers();
  });
});

test('whatever names a side of a position does so in the exchange’s own word', async () => {
  // Only the long side has been seen, in capitals and without a prefix. From that the transport
  // has to work out `SHORT` for `hedge_short`, in a JSON body as well as in a query string.
  positionSideTake('LONG');
  send.mockResolvedValue(answerMake(200, '{}'));
  const side = { positionSide: 'hedge_short' };
  const grid = { method: 'POST', url: { path: '/v2/trade/grid' }, body: side } as const;
  await httpTransport.onHttpRequest(grid, { scope: apiScopeCompat() });
  expect(send.mock.lastCall?.[1].body).toBe('{"positionSide":"SHORT"}');
  await execute('GET', { path: '/v2/trade/margin/max-amount', searchParams: side });
  expect(send.mock.lastCall?.[0]).toContain('positionSide=SHORT');
});
