/*
 * Presses Enter in a field before, just after and well apart from a PIN, and counts what reaches
 * the field's own listener. Importing the module already puts a capturing listener on the window,
 * so Enter stays held back after the pad's listener has stopped.
 */
import { digitKeysListen } from './digitKeys';

test('Enter after a PIN sends nothing, also once the pad has left the form beneath it', () => {
  const pad = document.createElement('div');
  // jsdom lays nothing out, and a pad of width 0 would count as hidden and hear no digits.
  Object.defineProperty(pad, 'offsetWidth', { value: 300 });
  const field = document.createElement('input');
  document.body.append(pad, field);
  const send = jest.fn();
  field.addEventListener('keydown', send);
  const press = (target: Element, key: string) =>
    target.dispatchEvent(new KeyboardEvent('keydown', { bubbles: true, cancelable: true, key }));

  press(field, 'Enter');
  expect(send).toHaveBeenCalledTimes(1);

  const onDigit = jest.fn();
  const stop = digitKeysListen(pad, { onDigit, onErase: () => {} });
  for (const key of '2580') press(document.body, key);
  expect(onDigit.mock.calls).toEqual([[2], [5], [8], [0]]);
  stop();
  // `dispatchEvent` returns false once a listener has prevented the default, which here would send
  // the form.
  expect(press(field, 'Enter')).toBe(false);
  expect(send).toHaveBeenCalledTimes(1);

  // Whoever goes on by another key means the next one.
  press(document.body, 'Tab');
  press(field, 'Enter');
  expect(send).toHaveBeenCalledTimes(2);
});
