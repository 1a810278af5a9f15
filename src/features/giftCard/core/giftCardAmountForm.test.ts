/*
 * Runs amounts through the schema together with the limits made from a brand's prices.
 */
import { giftCardAmountLimits, schema } from './giftCardAmountForm';

const free = { amounts: [], low: '5', high: '250' };

test.each([
  ['5', free, true],
  ['250', free, true],
  ['250.01', free, false],
  ['0.00', free, false],
  ['', free, false],
  ['500', { ...free, amounts: ['500'] }, true],
  ['0', { amounts: ['500'] }, false],
])('a face value of "%s" with the prices %j passes: %s', (amount, prices, isGood) => {
  // "500" passes above a `high` of 250, because fixed amounts lift the range.
  expect(
    schema.safeParse({ amount, ...giftCardAmountLimits({ currency: 'EUR', prices }) }).success,
  ).toBe(isGood);
});
