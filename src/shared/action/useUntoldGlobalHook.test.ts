/*
 * Plays several windows of the app one after another, to check what a window leaves behind in
 * storage and what a later one tells of it. `windowOpen` names the page, says which pages are gone
 * and mounts the hook; `leave` hides the page, which stores what is still open. Storage, toasts
 * and session are shared by the windows of a test, so the tests clear by hand what would have
 * ended with a window.
 */
import { act, renderHook } from '@testing-library/react';
import { pageIsGone, pageLifeShow } from '#/platform/pageLife';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { AccountUserDataType } from '#/shared/api/core/session/apiSessionTypes';
import { apiStoreActions } from '#/shared/api/core/session/apiStore';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { toastNoticeShow, toastStore } from '#/shared/designSystem/components/toast/toastStore';
import { noop } from '#/shared/other/core/noop';
import { promiseMake } from '#/shared/other/core/promiseMake';
import { actionSend, actionStepsRun } from './actionStep';
import { useCodeAwaited } from './codeAwaited';
import { untoldGuestCodeForget, useUntoldGlobalHook } from './useUntoldGlobalHook';

jest.mock('#/platform/pageLife');
jest.mock('#/shared/designSystem/components/toast/toastShow');

/** Opens a window while those of these names are gone. Tells what it says, and how to hide and close it. */
async function windowOpen(name: string, gone: string[] = []) {
  // Without this, `says` would include what earlier windows have told.
  jest.mocked(toastErrorShow).mockClear();
  jest.mocked(pageLifeShow).mockReturnValue(name);
  jest.mocked(pageIsGone).mockImplementation(async (page) => gone.includes(page));
  // The async `act` waits for the checks of whether pages are gone; the toasts come after those.
  const { unmount } = await act(async () => renderHook(useUntoldGlobalHook));
  const leave = () => {
    // Hiding comes before unmounting, as the hook's cleanup ends the subscription that does the
    // storing.
    document.dispatchEvent(new Event('visibilitychange'));
    unmount();
  };
  return { leave, says: jest.mocked(toastErrorShow).mock.calls.map(([text]) => text) };
}

test('what windows have left open is told once they are gone, and never while they only wait', async () => {
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const first = await windowOpen('first');
  toastNoticeShow('Check your orders', {}, 'order', 'savings');
  first.leave();
  // The notices live in a store that the next window would share. Emptied, they can reach it only
  // through storage.
  toastStore.setState({ notices: [] });

  const second = await windowOpen('second');
  expect(second.says).toEqual([]);
  toastNoticeShow('Check your cards', {}, 'card');
  const { unmount: codeEnd } = renderHook(useCodeAwaited);
  // The code's field must still be mounted here: its unmounting takes it off the list, and nothing
  // would be kept about the code.
  second.leave();
  toastStore.setState({ notices: [] });
  codeEnd();

  const third = await windowOpen('third', ['first', 'second']);
  expect(third.says).toEqual([
    'Check your orders',
    'Check your cards',
    expect.stringMatching(/before you entered it/),
  ]);
  expect(toastErrorShow).toHaveBeenCalledWith(
    'Check your orders',
    expect.objectContaining({ account: 'savings' }),
  );
  // Telling removes what a page has kept, so the same pages being gone a second time gives
  // nothing.
  expect((await windowOpen('fourth', ['first', 'second'])).says).toEqual([]);
});

test.each([
  [
    'another window has signed in',
    () =>
      apiStoreActions().setSession({
        externalId: 'new',
        mainAccountExternalId: null,
        type: AccountUserDataType.Main,
      }),
  ],
  ['a sign-up’s link is opened', untoldGuestCodeForget],
])('a guest’s code isn’t called unused once %s', async (_way, settle) => {
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const first = await windowOpen('sign-up');
  const { unmount: codeEnd } = renderHook(useCodeAwaited);
  first.leave();
  codeEnd();
  // The code was kept while nobody was signed in, so it is marked as a guest's. A session makes
  // the next window skip it; `untoldGuestCodeForget` takes it out of storage.
  settle();
  const second = await windowOpen('link', ['sign-up']);
  // Signs out again, so that the next case starts as a guest.
  apiStoreActions().setSession(null);
  expect(second.says).toEqual([]);
});

// A page that ends fails its requests before it is hidden.
test('a payment that was on its way when the page ended is told, and its code isn’t called unused', async () => {
  jest.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  const first = await windowOpen('paying');
  const { unmount: codeEnd } = renderHook(useCodeAwaited);
  const answer = promiseMake<void>();
  const words = { whereToLook: 'Check your withdrawals' };
  const payment = actionStepsRun(
    () => actionSend(answer.value),
    words,
    () => true,
  );
  // The page's end comes before the failure, so the lost answer belongs to an action that was
  // still on its way.
  window.dispatchEvent(new Event('pagehide'));
  answer.reject(new HttpError({ tag: 'fetch', error: new TypeError() }));
  await payment.catch(noop);
  first.leave();
  codeEnd();
  // A sent action rules out the notice of an unused code, so the advice stands alone.
  expect((await windowOpen('after', ['paying'])).says).toEqual(['Check your withdrawals']);
});
