/*
 * Checks which digits roll, and from where, by writing the parts as one short string per change.
 */
import { textNumberParts } from './textNumberParts';

/** Digits that roll, as "old>new". */
function rolls(previous: string, text: string): string {
  return textNumberParts(previous, text)
    .map(({ character, rollsFrom }) =>
      rollsFrom === undefined ? character : `${rollsFrom}>${character} `,
    )
    .join('');
}

// From 9.99 to 10.00 places count from the point, so the 1 has no predecessor and rolls from 0.
test.each([
  ['12.50', '12.75', '12.5>7 0>5 '],
  ['9.99', '10.00', '0>1 9>0 .9>0 9>0 '],
  ['999', '1,000', '0>1 ,9>0 9>0 9>0 '],
  ['+2.40%', '−2.40%', '−2.40%'],
  ['--', '204.53', '204.53'],
  ['$1,204.10', '$1,204.11', '$1,204.10>1 '],
])('%s to %s', (previous, text, expected) => {
  expect(rolls(previous, text)).toBe(expected);
});
