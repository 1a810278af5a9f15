/*
 * Pins down how big numbers are shortened, counted up and sized, mostly at the edges where
 * rounding changes the result.
 */
import { HighlightsLayout } from '../components/player/highlightsFrame';
import {
  highlightsCountMake,
  highlightsCountText,
  highlightsFormatNumber,
  highlightsNumberSize,
  highlightsValueIsShown,
} from './highlightsNumbers';

// 999950 is 999.95K, which rounds to 1000K and so is divided once more. 5e15 runs out of suffixes
// and stays at 5000T.
test.each([
  ['999.5', '999.5'],
  ['999.999', '999.99'],
  [1000, '1K'],
  ['1250', '1.3K'],
  ['999950', '1M'],
  ['5e15', '5000T'],
])('%s is short as %s', (value, text) => {
  expect(highlightsFormatNumber(value)).toBe(text);
});

// Each step keeps the decimals of the final text: half of 1,234.5 is 617.25, shown as 617.3. A
// negative share counts as zero.
test.each([
  ['1,234.5 USDT', 0.5, '617.3 USDT'],
  ['+12%', 0.1, '+1%'],
  ['1.3K', -1, '0.0K'],
  ['1.3K', 1, '1.3K'],
  ['a year', 0.2, 'a year'],
])('%s at %s of its way is %s', (text, share, shown) => {
  expect(highlightsCountText(text, share)).toBe(shown);
});

test('a count lands on its number and stays there', () => {
  // There are 120 steps and the zero before them. At step 119 the count is still 37.8K.
  const { landStep, texts } = highlightsCountMake('38.1K');
  expect(texts).toHaveLength(121);
  expect(new Set(texts.slice(landStep))).toEqual(new Set(['38.1K']));
  expect(texts[landStep - 1]).not.toBe('38.1K');
});

test('what two decimals can’t show isn’t worth a word', () => {
  expect([null, 0, '0.0099', '-5', '0.01'].map(highlightsValueIsShown)).toEqual([
    false,
    false,
    false,
    false,
    true,
  ]);
});

test('a number gets smaller until it fits, counted with its plus', () => {
  const fonts = { insetOf: () => 0, widthOf: (text: string) => text.length * 0.6 };
  // At 0.6 em a letter "38.1K" is 3 em wide, which is 540 at its base size of 180, so it shrinks
  // to 114.
  const sizeOf = (text: string, hasPlus = false) =>
    highlightsNumberSize(text, hasPlus, fonts, HighlightsLayout.Phone);
  expect(sizeOf('7')).toBe(240);
  expect(sizeOf('38.1K')).toBe(114);
  expect(sizeOf('38.1K', true)).toBeLessThan(114);
});
