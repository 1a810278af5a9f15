/*
 * Pins how a saved choice becomes the shown list, with one fixed feature map and the initial list
 * of a main account.
 */
import { homeProductListInitial, homeProductListWithFallback } from './homeProducts';

const features = {
  cryptoBuy: 'enabled',
  earn: 'disabled',
  futures: 'enabled',
  margin: 'hidden',
} as const;

// Five visible products stay five, two are enough, and a single survivor is filled up to four.
test.each([
  ['spot futures convert grid markets', 'spot futures convert grid markets'],
  ['futures margin spot futures', 'futures spot'],
  ['margin convert', 'convert buyCrypto lending spot'],
  ['cognara gone', 'buyCrypto convert lending spot'],
])('the choice "%s" shows "%s"', (saved, shown) => {
  const list = homeProductListWithFallback(
    saved.split(' '),
    features,
    homeProductListInitial(false),
  );
  expect(list.join(' ')).toBe(shown);
});
