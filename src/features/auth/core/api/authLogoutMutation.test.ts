/*
 * Runs the logout mutation against a mocked request handler and then looks at whether the session
 * store still holds a session. Before each test the user is signed in and the handler rejects, so
 * a test queues only the answers that should get through.
 */
import { apiInit } from '#/shared/api/core/http/apiInit';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { apiSession } from '#/shared/api/core/session/apiSession';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { storeInit } from '#/shared/other/core/store/storeRuntime';
import { zustandStorage } from '#/shared/other/utils/storage/storage';
import { authLogoutMutation } from './authLogoutMutation';

const onHttpRequest = jest.fn();

beforeAll(() => {
  storeInit({ storage: zustandStorage });
  apiInit({
    onHttpRequest,
    onHttpConditionalRequest: jest.fn(),
    onSessionChange: jest.fn(),
    onSessionResume: jest.fn(),
  });
});

beforeEach(() => {
  // The reset also drops one-time answers an earlier test queued, so a leftover can't make a later
  // request succeed.
  onHttpRequest.mockReset().mockRejectedValue(new Error('Offline'));
  apiStoreActions().setSession({ externalId: 'a', mainAccountExternalId: null, type: 'main' });
});

test('once the exchange has ended the session it ends here, even without an answer after that', async () => {
  // Only the first request gets an answer; any later one meets the rejection set in beforeEach.
  onHttpRequest.mockResolvedValueOnce({ data: null });
  await mutationExecute(authLogoutMutation(), undefined);
  expect(apiSession()).toBeNull();
});

test('a logout that fails leaves the user signed in', async () => {
  await expect(mutationExecute(authLogoutMutation(), undefined)).rejects.toThrow('Offline');
  expect(apiSession()).not.toBeNull();
});
