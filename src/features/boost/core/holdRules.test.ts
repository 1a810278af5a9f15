/*
 * Checks the holding arithmetic with plain thresholds and one sample level, without rendering a
 * screen. The first table drives both step functions from the same held and typed amounts, the
 * second pairs each fee with what is left after it, and the last test compares benefits on both
 * sides of a threshold.
 */
import { Decimal } from '#/shared/other/decimal';
import { BenefitStatus } from './benefitEnums';
import {
  benefitComparisonMake,
  holdAmountStepDown,
  holdAmountStepUp,
  unholdAmount,
  unholdFee,
} from './holdRules';

const thresholds = ['0', '1000', '5000', '10000'].map((equivalent) => ({ equivalent }));

test.each([
  // Held, typed, after minus, after plus.
  ['0', '', '0', '1000'],
  ['0', '1000', '1000', '5000'],
  ['0', '0100', '100', '1000'],
  ['1200', '0', '0', '3800'],
  ['500', '5000', '4500', '9500'],
  ['8000', '500', '0', '2000'],
  ['0', '12000', '10000', '12000'],
  ['999.9', '.', '0', '0.1'],
])('with %s held, "%s" steps down to %s and up to %s', (held, typed, down, up) => {
  const realHold = new Decimal(held);
  expect(holdAmountStepDown(typed, realHold, thresholds)).toBe(down);
  expect(holdAmountStepUp(typed, realHold, thresholds)).toBe(up);
});

// The last row needs the rounding: a tenth of 0.12345671 is 0.012345671, which goes up to
// 0.01234568 at eight decimals, so 0.11111103 comes back.
test.each([
  [false, '100', '0', '100'],
  [true, '0.3', '0.03', '0.27'],
  [true, '0.12345671', '0.01234568', '0.11111103'],
])('at once: %s, %s KXT cost %s and bring back %s', (instantly, amount, fee, back) => {
  expect(unholdFee(instantly, amount).toFixed()).toBe(fee);
  expect(unholdAmount(instantly, amount).toFixed()).toBe(back);
});

test('the comparison shows the level that remains, and a discount that owning keeps up', () => {
  const free = { freeAmlChecks: '2', freeWithdrawals: '1' };
  const levels = [
    { level: 1, equivalent: '200', makerFeeDiscount: '20', referralRate: '42', ...free },
  ];
  const after = (change: string, owningMakerDiscount?: number) =>
    benefitComparisonMake({
      change: new Decimal(change),
      levels,
      owningMakerDiscount,
      realHold: new Decimal('200.3'),
    });
  // 200.3 less 0.3 is exactly 200, and a threshold counts as reached when the amount equals it.
  expect(after('-0.3')).toMatchObject({
    freeAmlChecks: '2',
    freeAmlChecksStatus: BenefitStatus.EQUAL,
  });
  // 199.99999999 falls short of 200, so the referral rate drops from 42 to 40, while the maker
  // discount is 30 on both sides because owning outweighs the level's 20.
  expect(after('-0.30000001', 30)).toMatchObject({
    referralRate: '40',
    referralRateStatus: BenefitStatus.NEGATIVE,
    makerFeeDiscount: '30',
    makerFeeDiscountStatus: BenefitStatus.EQUAL,
  });
});
