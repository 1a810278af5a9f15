/*
 * Plays answers that overlap with sign-ins, drops, doubts and an opening socket, and checks whose
 * session the app ends up with. onHttpRequest supplies the answers and onSessionChange records
 * what the app is told. Answers go out in the order of the requests, so the order of calls in a
 * test decides who gets which.
 */
import { waitFor } from '@testing-library/react';
import { webSocketOpen } from '#/platform/webSocketOpen';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { apiInit } from '../http/apiInit';
import { queryFetch } from '../query/queryFetch';
import { queryGet } from '../query/queryGet';
import { BackSocketWebSocket } from '../socketEvent/BackSocketWebSocket';
import { apiSession } from './apiSession';
import { apiSessionDoubt, apiSessionDrop, apiSessionInvalidate } from './apiSessionChange';
import type { ApiSession } from './apiSessionTypes';
import { apiSettingsQuery } from './apiSettingsQuery';
import { apiStoreActions } from './apiStore';

jest.mock('#/platform/webSocketOpen');

const userA: ApiSession = { externalId: 'a', mainAccountExternalId: null, type: 'main' };
/**
 * Its main account is userA, so a change between the two is a switch; userC has no such tie.
 */
const userB: ApiSession = { externalId: 'b', mainAccountExternalId: 'a', type: 'sub' };

const userC: ApiSession = { externalId: 'c', mainAccountExternalId: null, type: 'main' };

const onHttpRequest = jest.fn();
const onSessionChange = jest.fn();

const answerMake = (user: ApiSession | []) => ({ data: { user, permissions: {} } });

beforeAll(() => storeInit({ storage: zustandStorage }));

beforeEach(() => {
  // Also drops answers still queued by the Once variants, so each test has to set its own.
  jest.resetAllMocks();
  apiInit({
    onHttpRequest,
    onHttpConditionalRequest: jest.fn(),
    onSessionChange,
    onSessionResume: jest.fn(),
  });
  // Goes straight to the store, past apiSessionHandleChange, so onSessionChange has no call yet.
  apiStoreActions().setSession(userA);
});

test.each<[string, ApiSession | [], object[]]>([
  ['the same user', userA, []],
  ['a switched user', userB, [{ isSwitch: true, session: userB, sessionPrevious: userA }]],
  ['another customer', userC, [{ isSwitch: false, session: userC, sessionPrevious: userA }]],
  ['nobody', [], [{ isSwitch: false, session: null, sessionPrevious: userA }]],
])('settings with %s', async (_, user, changes) => {
  onHttpRequest.mockResolvedValue(answerMake(user));
  const session = Array.isArray(user) ? null : user;

  await expect(apiSessionInvalidate()).resolves.toEqual(session);
  expect(apiSession()).toEqual(session);
  // Each call has one argument, so flat() lists the changes.
  expect(onSessionChange.mock.calls.flat()).toEqual(changes);
  expect(queryGet(apiSettingsQuery())?.user).toEqual(session);
});

test('a change during a refresh is read too, and the outdated answer has no effect', async () => {
  const first = promiseMake<object>();
  onHttpRequest.mockReturnValueOnce(first.value).mockResolvedValue(answerMake(userB));

  const refresh = apiSessionInvalidate();
  const later = apiSessionInvalidate();
  // This mock ignores the abort, so the answer does arrive. The second call has set
  // isRefreshOutdated, so settingsFetchCurrent discards it and asks again.
  first.resolve(answerMake([]));

  await expect(Promise.all([refresh, later])).resolves.toEqual([userB, userB]);
  // Had the outdated answer counted, there would be two changes: userA to nobody, then nobody to
  // userB.
  expect(onSessionChange).toHaveBeenCalledTimes(1);
});

test('a change during a refresh does not wait for the outdated answer', async () => {
  // Settles only by abort: if the second call didn't abort it, the shared refresh would hang.
  onHttpRequest
    .mockImplementationOnce(
      (_, { scope }) =>
        new Promise((_resolve, reject) => scope.signal.addEventListener('abort', reject)),
    )
    .mockResolvedValue(answerMake(userB));

  void apiSessionInvalidate();
  await expect(apiSessionInvalidate()).resolves.toEqual(userB);
});

test('a refresh that began before the session was dropped does not bring it back', async () => {
  const first = promiseMake<object>();
  onHttpRequest.mockReturnValueOnce(first.value).mockResolvedValue(answerMake([]));

  const refresh = apiSessionInvalidate();
  // Outdates the request under way, so its userA answer is discarded and the refresh asks again.
  apiSessionDrop();
  first.resolve(answerMake(userA));

  await expect(refresh).resolves.toBeNull();
  expect(apiSession()).toBeNull();
});

test('settings asked for before a sign-in do not answer after it', async () => {
  const old = promiseMake<object>();
  onHttpRequest.mockReturnValueOnce(old.value).mockResolvedValue(answerMake(userB));

  // Has to ask first, to get the answer that is held back; the refresh then gets userB.
  const waiting = queryFetch(apiSettingsQuery());
  await apiSessionInvalidate();
  old.resolve(answerMake([]));

  await expect(waiting).resolves.toMatchObject({ user: userB });
  expect(queryGet(apiSettingsQuery())?.user).toEqual(userB);
});

test('doubts share a refresh, which none of them ends, and one more follows', async () => {
  const first = promiseMake<object>();
  onHttpRequest.mockReturnValueOnce(first.value).mockResolvedValue(answerMake(userB));
  // The request starts within the first doubt and notes only that one. The other three find
  // isSettling set and just raise the count, so the first answer leaves doubts open and the loop
  // asks once more.
  for (const doubt of Array(4).fill(apiSessionDoubt)) doubt();
  expect(onHttpRequest).toHaveBeenCalledTimes(1);
  // apiSessionAsk joins the refresh, where apiSessionInvalidate would have aborted it.
  expect(onHttpRequest.mock.lastCall[1].scope.signal.aborted).toBe(false);

  first.resolve(answerMake(userA));
  await waitFor(() => expect(apiSession()).toEqual(userB));
  expect(onHttpRequest).toHaveBeenCalledTimes(2);
});

test('another account that was entered before the event socket opened is noticed then', async () => {
  const socket = { close: () => {} } as WebSocket;
  jest.mocked(webSocketOpen).mockReturnValue(socket);
  onHttpRequest.mockResolvedValueOnce(answerMake(userA)).mockResolvedValue(answerMake(userB));
  await apiSessionInvalidate();
  await new BackSocketWebSocket('').connectionOpen();
  // The test itself asks no more, so userB has to come through this handler. Without one the
  // optional call does nothing, and waitFor fails.
  socket.onopen?.({} as Event);
  await waitFor(() => expect(apiSession()).toEqual(userB));
});
