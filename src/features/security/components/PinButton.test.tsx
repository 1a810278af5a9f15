/*
 * Plays two overlapping touches on real buttons and checks that a digit is typed when its finger
 * comes down, and not a second time when it is lifted.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { PinButton } from './PinButton';

test('two thumbs that overlap type both digits, and each counts once', () => {
  const typed = jest.fn();
  render([2, 5].map((digit) => <PinButton key={digit} onPress={typed} value={digit} />));
  const keys = ['2', '5'].map((digit) => screen.getByText(digit));
  const touches = keys.map((target, identifier) => ({ identifier, target }));
  for (const [index, touch] of touches.entries()) {
    fireEvent.touchStart(touch.target, {
      changedTouches: [touch],
      touches: touches.slice(0, index + 1),
    });
  }
  // `fireEvent` returns false when the default was prevented, which is what keeps a browser from
  // adding a click.
  const makesClick = touches.map((touch, index) =>
    fireEvent.touchEnd(touch.target, {
      changedTouches: [touch],
      touches: touches.slice(index + 1),
    }),
  );
  expect(makesClick).toEqual([false, false]);
  expect(typed.mock.calls).toEqual([[2], [5]]);

  // A click without a touch, as from a mouse, still types.
  fireEvent.click(keys[1]!);
  expect(typed).toHaveBeenCalledTimes(3);
});
