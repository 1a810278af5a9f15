/**
 * Checks the order of calls that reach the native support module when opens, logouts, pushes and
 * the lock meet. The module is replaced by a proxy that notes each call as text, so a test
 * compares lists of strings. The session, the token queries, the channel keys and the toast are
 * replaced too, while the queue, the channel logic and the lock run for real. Their state outlives
 * a test, so the setup before each one brings it back through the public functions.
 */
let mockIsLoggedIn = true;
let mockCalls: string[] = [];
/** What an operation of the module does besides being noted. */
let mockEffects: Record<string, (...args: never[]) => unknown> = {};
/**
 * Jest lifts the `jest.mock` calls above the imports and lets their factories use outer variables
 * only if the names begin with "mock".
 */
const mockToast = jest.fn();

jest.mock('#/platform/SupportModule', () => ({
  SupportModule: new Proxy(
    {},
    {
      // Whatever operation is read from the module becomes a recording function, so operations
      // needn't be listed.
      get:
        (_, name: string) =>
        (...args: never[]) => {
          const [first] = args as { channelKey?: string }[];
          // An object with a `channelKey` is noted by that key, as in "chatInitialize regular". A
          // boolean or a string is noted as it is, and with anything else only the name is kept.
          const told = first?.channelKey ?? first;
          mockCalls.push(['boolean', 'string'].includes(typeof told) ? `${name} ${told}` : name);
          // The call is noted before its effect runs, so a refused operation still appears in the
          // list.
          return mockEffects[name] ? mockEffects[name](...args) : Promise.resolve();
        },
    },
  ),
}));
jest.mock('#/shared/capture/core/captureRuntime');
jest.mock('#/shared/api/core/session/apiSession', () => ({ isLoggedIn: () => mockIsLoggedIn }));
// The two different tokens show in the notes whether a login used the cached JWT or a renewed one.
jest.mock('#/shared/api/core/query/queryEnsure', () => ({ queryEnsure: async () => 'cached' }));
jest.mock('#/shared/api/core/query/queryFetch', () => ({ queryFetch: async () => 'fresh' }));
jest.mock('#/shared/designSystem/components/toast/toastShow', () => ({
  toastErrorShow: (text: string) => mockToast(text),
}));
jest.mock('#/shared/env/utils/envServices', () => ({
  envZendeskChatKey: () => 'regular',
  envZendeskChatVipKey: () => 'vip',
  envZendeskScript: () => 'https://desk.test/widget.js',
}));

import { pinLockStore } from '#/features/security/core/pin/pinLock';
import {
  supportChatLock,
  supportChatResume,
  supportChatSuspend,
} from '#/features/security/core/supportChatLock';
import { supportChatLogout, supportChatOpenFromPush, supportChatPresent } from './supportChat';

const METADATA = { fields: { id: '1' }, tags: ['deposit'] };

/**
 * A timer fires only after the waiting promise callbacks have run, which lets a test wait for work
 * whose promise it can't reach.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const callsOf = (pattern: RegExp) => mockCalls.filter((call) => pattern.test(call));
const refuse = () => Promise.reject(new Error('Refused'));

beforeEach(async () => {
  // Needed because the default answer is a promise, which is truthy, and the chat would then count
  // as presented.
  mockEffects = { chatIsPresented: () => false };
  mockIsLoggedIn = true;
  // An open followed by a logout clears what the previous test left in the module: a held target,
  // a pending restore or a signed-in user. The notes are emptied afterwards, so these calls don't
  // show up in the test.
  await supportChatPresent('regular');
  await supportChatLogout();
  mockCalls = [];
  mockToast.mockClear();
});

test('a double press opens once, and a failed open is told and stops no later one', async () => {
  mockEffects.chatInitialize = refuse;
  await expect(supportChatPresent('regular')).rejects.toThrow('Refused');
  expect(mockToast).toHaveBeenCalledTimes(1);

  delete mockEffects.chatInitialize;
  // The second call finds the first one counted already and returns. The "true" comes from the
  // first one's metadata, and that anything opens at all shows that the earlier failure didn't
  // block the queue.
  await Promise.all([supportChatPresent('regular', METADATA), supportChatPresent('regular')]);
  expect(callsOf(/chatOpen/)).toEqual(['chatOpen true']);
});

test('a refused JWT is renewed once, and then the chat opens all the same', async () => {
  mockEffects.chatLogIn = refuse;
  await supportChatPresent('regular');
  expect(callsOf(/LogIn|Open/)).toEqual(['chatLogIn cached', 'chatLogIn fresh', 'chatOpen false']);
});

test('a visitor follows a user only through a logout of both channels', async () => {
  await supportChatPresent('vip');
  mockIsLoggedIn = false;
  mockCalls = [];
  await supportChatPresent('regular');
  // The regular channel appears twice: once to be logged out and cleared, and again, after the VIP
  // one, to be opened for the visitor. No login is expected in between.
  expect(callsOf(/Initialize|Log|Storage|Open/).join(', ')).toBe(
    'chatInitialize regular, chatLogOut, chatClearStorage, chatInitialize vip, chatLogOut, ' +
      'chatClearStorage, chatInitialize regular, chatOpen false',
  );
});

test('who signs in after a logout that failed never meets the former user’s chat', async () => {
  await supportChatPresent('regular');
  // Makes the logout fail at its first step, so it has to be made up for by the next open, before
  // that one logs in.
  mockEffects.chatInitialize = refuse;
  await supportChatLogout();
  delete mockEffects.chatInitialize;
  mockCalls = [];
  await supportChatPresent('regular');
  expect(callsOf(/LogOut|LogIn|Open/)).toEqual([
    'chatLogOut',
    'chatLogOut',
    'chatLogIn cached',
    'chatOpen false',
  ]);
});

test('a push under the lock waits for the PIN, and takes no earlier metadata along', async () => {
  await supportChatPresent('regular', METADATA);
  mockCalls = [];
  supportChatLock();
  supportChatOpenFromPush('c1');
  // Opening from a push returns nothing to await.
  await settled();
  // The channel was already entered by the first open, so only the metadata is cleared; the
  // conversation itself is held until the resume.
  expect(mockCalls).toEqual(['chatClearConversationMetadata']);
  await supportChatResume();
  expect(mockCalls.at(-1)).toBe('chatOpenConversation c1');
});

test('an open that the lock overtakes waits too', async () => {
  // The open has only been queued when the suspend sets the lock, so the target is held with its
  // metadata flag and gives "chatOpen true" later.
  await Promise.all([supportChatPresent('regular', METADATA), supportChatSuspend()]);
  expect(callsOf(/chatOpen/)).toEqual([]);
  await supportChatResume();
  expect(callsOf(/chatOpen/)).toEqual(['chatOpen true']);
});

test('an open whose channel is known only after the app has locked waits too', async () => {
  // With the PIN lock set, a press no longer counts as proof that the app is open, and the open
  // leaves the chat's own lock in place.
  pinLockStore.setState({ isLocked: true });
  await supportChatSuspend();
  await supportChatPresent('regular');
  expect(callsOf(/chatOpen/)).toEqual([]);
  pinLockStore.setState({ isLocked: false });
  await supportChatResume();
  expect(callsOf(/chatOpen/)).toEqual(['chatOpen false']);
});

test('a chat that the lock dismissed comes back, but not after a logout', async () => {
  mockEffects.chatIsPresented = () => true;
  await supportChatSuspend();
  await supportChatResume();
  await supportChatSuspend();
  await supportChatLogout();
  await supportChatResume();
  // The first pair is an ordinary lock and unlock. The second dismissal has no restore after it,
  // because the logout came in between.
  expect(callsOf(/Dismiss|Restore/)).toEqual(['chatDismiss', 'chatRestore', 'chatDismiss']);
});
