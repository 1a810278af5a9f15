/*
 * Tells the two pictures apart by the `img` element: its address is the logo, its absence the
 * coin.
 */
import { fireEvent, render } from '@testing-library/react';
import { CurrencyIcon } from './CurrencyIcon';

test('a logo that fails gives way to the coin, and a new address is tried again', () => {
  const { container, rerender } = render(<CurrencyIcon url="/btc.png" />);
  const logo = () => container.querySelector('img')?.getAttribute('src') ?? 'coin';
  expect(logo()).toBe('/btc.png');
  fireEvent.error(container.querySelector('img')!);
  expect(logo()).toBe('coin');
  // A failure counts for its own address only, so this one isn't held back.
  rerender(<CurrencyIcon url="/eth.png" />);
  expect(logo()).toBe('/eth.png');
  rerender(<CurrencyIcon url="" />);
  expect(logo()).toBe('coin');
});
