/*
 * Runs `prepareBenefitBonuses` and `mapToFinishList` one after the other, as a single pipeline,
 * for three kinds of user. Each result row is reduced to its state and value text, so a case
 * checks grouping, order and wording at once. Descriptions aren't compared. The level tables are
 * shared by the cases, and only the user's benefits differ.
 */
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import type { Translator } from '#/shared/localization/t';
import { mapToFinishList, prepareBenefitBonuses } from './benefitBonuses';
import { BenefitState } from './benefitEnums';

/**
 * Makes texts predictable: it cuts the key's prefix, drops `ticker` and appends the other values.
 * `kxt.boost.ofPcs` with 0 and 3 becomes `ofPcs 0 3`, and a nested call gives `upTo pcs 3`.
 */
const t = ((key: string, { ticker: _, ...values } = {} as Record<string, unknown>) =>
  [key.replace(/kxt\.boost\.(benefit\.)?/, ''), ...Object.values(values)].join(' ')) as Translator;

const owning = [{ level: 1, equivalent: '9', makerFeeDiscount: '30', takerFeeDiscount: '5' }];
/**
 * Each inner array is referral rate, maker discount and daily count. Level 1 carries the base rate
 * and zeros, so reaching it must not show these as gained.
 */
const holding = [
  ['40', '0', '0'],
  ['50', '20', '3'],
].map(([referralRate = '', makerFeeDiscount = '', count = ''], index) => ({
  level: index + 1,
  equivalent: '1',
  referralRate,
  makerFeeDiscount,
  freeWithdrawals: count,
  freeAmlChecks: count,
}));
/**
 * The maker discount of 30 is above the 20 of holding level 2, which is why the last case expects
 * `Holding 30%`.
 */
const owner = { owningLevel: 1, owning: { makerFeeDiscount: 30, takerFeeDiscount: 5 } };

test.each<[string, ApiUser['benefits'] | undefined, string[]]>([
  [
    'a guest',
    undefined,
    [
      'Undefined upTo 5%',
      'Undefined upTo 50%',
      'Undefined upTo 20%',
      'Undefined upTo pcs 3',
      'Undefined addressGeneration.title',
      'Undefined fundingDiscount.title',
    ],
  ],
  [
    'a level that adds nothing to the base',
    { ...owner, holdingLevel: 1, holding: { referralRate: 40, fundingDiscount: 0.05 } },
    [
      'Owning 5%',
      'Owning 30%',
      'Holding fundingDiscount.title',
      'Undefined upTo 50%',
      'Undefined upTo pcs 3',
      'Undefined addressGeneration.title',
    ],
  ],
  [
    'the top level, with a larger maker discount from owning',
    {
      ...owner,
      holdingLevel: 2,
      holding: { referralRate: 50, makerFeeDiscount: 20, freeWithdrawals: 0, depositAddresses: 1 },
    },
    [
      'Owning 5%',
      'Holding 50%',
      'Holding 30%',
      'Holding ofPcs 0 3',
      'Holding addressGeneration.title',
      'Undefined fundingDiscount.title',
    ],
  ],
])('the benefits of %s', (_, benefits, expected) => {
  // A `disabled` feature still counts as visible, hence the funding row. Features left out, such
  // as `aml` and `launchpad`, give no row.
  const features = { borrow: 'disabled', referral: 'enabled' } as const;
  const bonuses = prepareBenefitBonuses(
    benefits && { benefits },
    features,
    owning,
    holding,
    t,
    '8',
  );
  const list = mapToFinishList(bonuses, t);
  expect(list.map(({ benefitValue, type }) => `${BenefitState[type]} ${benefitValue}`)).toEqual(
    expected,
  );
});
