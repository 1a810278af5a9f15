/*
 * Runs the formatter over consecutive days and keeps the indexes that get a text, so each test
 * sees which days are labelled and how.
 */
import { xAxisFormatterFn } from './xAxisFormatterFn';

const DAY = 86_400_000;
/**
 * Noon in local time: when the clocks change, days of a fixed length shift by an hour but stay on
 * their date.
 */
const START = new Date(2026, 0, 1, 12).getTime();

function labels(count: number, hideLastDate: boolean, width = 345) {
  const dateArray = Array.from({ length: count }, (_, day) => START + day * DAY);
  const format = xAxisFormatterFn({ dateArray, dims: { width, height: 100 }, hideLastDate });
  return dateArray
    .map((date, index) => [index, format(date, index)] as const)
    .filter(([, text]) => text !== undefined);
}

test('a week has a label for every day, but for a hidden last one', () => {
  expect(labels(7, false)).toHaveLength(7);
  expect(labels(7, true).at(-1)).toEqual([5, '06.01']);
});

// The default width fits (345 - 25) / 40 = 8 labels. Twenty days give a step of 2.5, which only
// every fifth index hits exactly.
test('more days are labelled in steps that end at the last day, or begin at the first', () => {
  expect(labels(20, false).map(([index]) => index)).toEqual([4, 9, 14, 19]);
  expect(labels(20, true).map(([index]) => index)).toEqual([0, 5, 10, 15]);
});

test('a long time has its ends labelled only', () => {
  expect(labels(100, false)).toEqual([
    [10, '1\u00a0Jan\u00a02026'],
    [99, '10\u00a0Apr\u00a02026'],
  ]);
  // Index 89 carries the date of index 98, the last one that isn't hidden.
  expect(labels(100, true)).toEqual([
    [0, '1\u00a0Jan\u00a02026'],
    [89, '9\u00a0Apr\u00a02026'],
  ]);
});
