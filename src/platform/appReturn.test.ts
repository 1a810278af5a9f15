/*
 * Plays the two ways of leaving the app, a window beside it and another tab, and checks that each
 * return is told once.
 */
import { appReturnSubscribe } from './appReturn';

test.each([
  ['a window beside the app', []],
  ['another tab', ['hidden', 'visible']],
])('whoever was in %s is back once', (_, states) => {
  const onReturn = jest.fn();
  const stop = appReturnSubscribe(onReturn);
  const state = jest.spyOn(document, 'visibilityState', 'get');
  window.dispatchEvent(new Event('blur'));
  for (const each of states) {
    state.mockReturnValue(each as DocumentVisibilityState);
    document.dispatchEvent(new Event('visibilitychange'));
  }
  // In the second case 'visible' has told already and cleared what blur had marked, so this focus
  // adds no second call.
  window.dispatchEvent(new Event('focus'));
  expect(onReturn).toHaveBeenCalledTimes(1);
  stop();
  state.mockRestore();
});
