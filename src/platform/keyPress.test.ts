/*
 * Fires key presses at small pieces of markup and checks three things: which element got a click,
 * where the focus went, and whether the browser's own action was prevented. Importing the module
 * is enough, since it starts listening on the window as it loads.
 */
import { fireEvent } from '@testing-library/react';
import './keyPress';

const onClick = jest.fn(({ target }: Event) => (target as Element).id);
const pressed = () => onClick.mock.results.map(({ value }) => value);

/**
 * The click is heard on the outer element, so it must bubble there from the control. Returns false
 * when the key's default was prevented.
 */
function press(html: string, key: string, options?: KeyboardEventInit) {
  onClick.mockClear();
  document.body.innerHTML = html;
  document.body.firstElementChild!.addEventListener('click', onClick);
  const control = document.getElementById('a')!;
  control.focus();
  return fireEvent.keyDown(control, { key, ...options });
}

test.each([
  ['tab', 'Enter', ['a']],
  ['radio', ' ', ['a']],
  ['link', 'Enter', ['a']],
  ['link', ' ', []],
  ['switch', 'a', []],
])('a %s that gets "%s"', (role, key, presses) => {
  const isLeft = press(`<p><span id="a" role="${role}" tabindex="0">A</span></p>`, key);
  expect(pressed()).toEqual(presses);
  expect(isLeft).toBe(presses.length === 0);
});

/**
 * With b disabled, the arrows see only a and c: ArrowRight from a gives 1 % 2, and ArrowUp gives
 * -1, which at() counts from the end. Both reach c.
 */
const group = (attributes: string) =>
  `<div ${attributes}><div role="radiogroup"><i id="a" role="radio" tabindex="0"></i>` +
  '<i id="b" role="radio" aria-disabled="true"></i><i id="c" role="radio" tabindex="0"></i></div></div>';

test.each([
  ['chooses the next that can be chosen', '', 'ArrowRight', ['c']],
  ['goes round', '', 'ArrowUp', ['c']],
  ['only leads to a choice that may close its sheet', 'role="dialog"', 'ArrowRight', []],
])('an arrow %s', (_, attributes, key, presses) => {
  press(group(attributes), key);
  expect(document.activeElement?.id).toBe('c');
  expect(pressed()).toEqual(presses);
});

test('a key that is held down presses nothing again', () => {
  press(group(''), 'Enter', { repeat: true });
  expect(pressed()).toEqual([]);
  // A browser clicks the button unless it is told not to.
  expect(press('<p><button id="a"></button></p>', 'Enter', { repeat: true })).toBe(false);
  expect(press('<p><button id="a"></button></p>', 'Enter')).toBe(true);
});
