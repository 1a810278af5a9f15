/*
 * Checks which amounts the withdrawal form accepts against a balance, and that a refusal lands on
 * the amount.
 */
import { botWithdrawProfitsSchema } from './botWithdrawProfitsSchema';

test.each([
  ['10', '10', true],
  ['10.000000000000000001', '10', false],
  ['1', undefined, true],
  ['0', '10', false],
  ['.', '10', false],
  ['', '10', false],
])('%p of %p may be withdrawn: %p', (amount, balance, isValid) => {
  const { error } = botWithdrawProfitsSchema.safeParse({ amount, balance });
  // Expecting one path also proves that an empty amount isn't reported twice.
  expect(error?.issues.map(({ path }) => path) ?? []).toEqual(isValid ? [] : [['amount']]);
});
