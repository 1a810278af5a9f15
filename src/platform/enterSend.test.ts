/*
 * Presses Enter in a textarea under different conditions and checks that sending and preventing
 * the default go together.
 */
import { enterSendListen } from './enterSend';

test.each([
  ['at a computer', false, {}, true],
  ['with Shift', false, { shiftKey: true }, false],
  ['that ends a composition', false, { isComposing: true }, false],
  ['on a phone', true, {}, false],
])('Enter %s', (_, isPhone, init, isSent) => {
  window.matchMedia = () => ({ matches: isPhone }) as MediaQueryList;
  const field = document.createElement('textarea');
  const onSend = jest.fn();
  enterSendListen(field, onSend);
  // Without `cancelable`, `defaultPrevented` would stay false even after the listener called
  // `preventDefault`.
  const event = new KeyboardEvent('keydown', { ...init, cancelable: true, key: 'Enter' });
  field.dispatchEvent(event);
  expect([onSend.mock.calls.length > 0, event.defaultPrevented]).toEqual([isSent, isSent]);
});
