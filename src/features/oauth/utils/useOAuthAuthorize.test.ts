/*
 * Runs the hook against mocked HTTP and browser modules, so no request leaves the test. The hook
 * asks for a token first and sends the decision second, and the queued answers must follow that
 * order.
 */
import { renderHook } from '@testing-library/react';
import { browserOpen } from '#/platform/browserOpen';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { useOAuthAuthorize } from './useOAuthAuthorize';

jest.mock('#/shared/api/core/http/httpExecute');
jest.mock('#/platform/browserOpen');

const scopes = [{ scope_name: 'profile', scope_description: 'See your nickname' }];
/**
 * Contradicts the hook's own arguments on purpose: a link value for allowed or scopes that won
 * would show up in the request body.
 */
const link = { allowed: true, redirect_uri: 'https://evil.test', scopes: [], state: 'x' };
const onSuccess = jest.fn();

/**
 * Leaving out known gives the hook undefined scopes, as while they load.
 */
function authorizeMake(known?: typeof scopes) {
  const options = { clientId: 'tracker', onSuccess, params: link, scopes: known };
  return renderHook(() => useOAuthAuthorize(options)).result.current;
}

// A reset drops queued answers as well as recorded calls, so each test sets up its own.
afterEach(() => jest.resetAllMocks());

test("the user's decision outweighs the link, and the exchange says where to go next", async () => {
  jest
    .mocked(httpExecute)
    .mockResolvedValueOnce({ token: 'pass' })
    .mockResolvedValueOnce({ redirectUrl: 'tracker://back' });

  await authorizeMake(scopes)(false);

  // Skips the token request and takes the first argument of the second call.
  const [, [request]] = jest.mocked(httpExecute).mock.calls as unknown as [unknown, [object]];
  expect(request).toMatchObject({
    body: { allowed: false, clientId: 'tracker', scopes, state: 'x', userToken: 'pass' },
  });
  expect(browserOpen).toHaveBeenCalledWith('tracker://back');
  expect(onSuccess).toHaveBeenCalled();
});

test('nothing is decided before the scopes are known, nor when the exchange refuses', async () => {
  await authorizeMake()(true);
  expect(httpExecute).not.toHaveBeenCalled();

  jest.mocked(httpExecute).mockRejectedValue(new Error('refused'));
  await expect(authorizeMake(scopes)(true)).rejects.toThrow('refused');
  expect(browserOpen).not.toHaveBeenCalled();
  expect(onSuccess).not.toHaveBeenCalled();
});
