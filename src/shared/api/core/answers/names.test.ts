/*
 * Checks that names are matched whatever their case, separators or word order, while a part of one
 * finds nothing.
 */
import { nameFind } from './names';

const NAMES = { FormA: 'form_a', LimitAdvanced: 'limit_advanced', Sumsub: 'sumsub' } as const;

test.each([
  ['SumSub', 'sumsub'],
  ['FORMA', 'form_a'],
  ['Form-A', 'form_a'],
  ['ADVANCED_LIMIT', 'limit_advanced'],
  ['limit', undefined],
  [null, undefined],
])('the name "%s" is %s', (told, name) => {
  expect(nameFind(NAMES, told)).toBe(name);
});
