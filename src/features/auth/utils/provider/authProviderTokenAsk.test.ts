/*
 * Runs the token request for Google against a stubbed window and a stubbed broadcast channel.
 * `googleAsk` starts a sign-in and reads the nonce and state from the address it opened, then
 * `answer` plays the provider's reply through the channel. The outcome is either the token or the
 * error that ended the attempt.
 */
import { type ProviderAttempt, providerSignIn } from '#/platform/providerSignIn';
import { base64Encode } from '#/shared/other/core/base64';
import { authProviderTokenAsk } from './authProviderTokenAsk';

// Without a sheet to show, waiting for the modal becomes waiting for the attempt's own token.
jest.mock('#/shared/designSystem/store/modal/modalPresent', () => ({
  modalPresent: (_: unknown, { attempt }: { attempt: ProviderAttempt }) => attempt.token,
}));
jest.mock('#/features/auth/components/AuthProviderWindowModal', () => ({}));

/**
 * One object serves every attempt. `answer` looks up `onmessage` when it is called, so it reaches
 * the handler set last.
 */
const channel = { close: jest.fn(), onmessage: (_: { data: string }) => {} };
Object.assign(globalThis, { BroadcastChannel: jest.fn(() => channel) });

/**
 * `parseJwt` reads only the middle part, so the other two can be plain words.
 */
const tokenMake = (nonce: string) =>
  `head.${base64Encode(new TextEncoder().encode(JSON.stringify({ nonce })))}.signature`;

/** Asks Google, and gives what it was asked with. */
function googleAsk() {
  const open = jest.spyOn(window, 'open').mockReturnValue(null);
  const url = 'https://accounts.google.com/o/oauth2/v2/auth';
  providerSignIn.configure('google', { clientId: 'web-client', url });
  // The error becomes a value at once. The outcome is awaited only after the answer has been
  // given, and a rejection before that would count as unhandled.
  const outcome = authProviderTokenAsk('google').catch((error: Error) => error);
  // The spy on `window.open` may hold calls from earlier tests, so the last one is taken.
  const address = new URL(String(open.mock.lastCall![0]));
  const asked = Object.fromEntries(address.searchParams) as { nonce: string; state: string };
  return { address, asked, outcome };
}

const answer = (fields: Record<string, string>) =>
  channel.onmessage({ data: String(new URLSearchParams(fields)) });

test('Google is asked for a token for this exchange, and only the answer to this very sign-in counts', async () => {
  const { address, asked, outcome } = googleAsk();
  expect(address.origin + address.pathname).toBe('https://accounts.google.com/o/oauth2/v2/auth');
  expect(asked).toMatchObject({
    client_id: 'web-client',
    redirect_uri: 'http://localhost/provider.html',
    response_type: 'id_token',
    scope: 'openid email profile',
  });
  // This answer carries a foreign state and has to be passed over. Were it accepted, its nonce
  // wouldn't match and the outcome would be an error instead of the second token.
  answer({ id_token: tokenMake('another'), state: 'another' });
  answer({ id_token: tokenMake(asked.nonce), state: asked.state });
  await expect(outcome).resolves.toBe(tokenMake(asked.nonce));
  expect(channel.close).toHaveBeenCalled();
});

// Each row is sent with the right state, so it is the content of the answer that fails the
// sign-in.
test.each([
  ['another sign-in’s token', { id_token: tokenMake('another') }, 'another sign-in'],
  ['a refusal by the user', { error: 'access_denied' }, ''],
  ['a key that Google doesn’t know', { error: 'invalid_client' }, 'invalid_client'],
])('%s signs nobody in', async (_, fields, words) => {
  const { asked, outcome } = googleAsk();
  answer({ ...fields, state: asked.state } as Record<string, string>);
  const error = (await outcome) as Error;
  expect(error).toBeInstanceOf(Error);
  expect(error.message).toContain(words);
});
