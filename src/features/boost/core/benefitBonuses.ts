// The list of benefits: for each, what the user has or else the most that can be reached.
import { getBonusRate } from '#/features/earn/core/earnBonus';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import type { KxtHoldingLevel, KxtOwningLevel } from './api/kxtToken';
import { BenefitState } from './benefitEnums';
import { BASE_REFERRAL_RATE } from './holdRules';

type UserOwningDto = KxtOwningLevel;
/** The free withdrawals and checks are those that are left today. */
type UserHoldingDto = Required<KxtHoldingLevel>;

/**
 * One benefit before it is turned into a list item, with its texts already translated.
 */
type BenefitBonus = {
  benefitValue: string;
  description: string;
  /**
   * Also true for benefits without a number, even if the user lacks them, because "up to" would
   * make no sense before a title.
   */
  isMaxValue: boolean;
  state: BenefitState;
};

export type BenefitListItem = {
  /** 0 marks owning, 1 holding. */
  badgeDrawableId: 0 | 1;
  benefitDescription: string;
  benefitValue: string;
  isMaxLevel: boolean;
  shouldShowStatus: boolean;
  shouldShowValueIcon: boolean;
  type: BenefitState;
};

/**
 * Null, undefined and a user without `benefits` are treated alike, as someone who has nothing.
 */
type User = Pick<ApiUser, 'benefits'> | null | undefined;
type Owned = UserOwningDto | undefined;
type Held = UserHoldingDto | undefined;

/**
 * Sets the order of the groups in the finished list. It has to name each state, since a bonus
 * whose state isn't here would be dropped.
 */
const STATE_ORDER = [BenefitState.Owning, BenefitState.Holding, BenefitState.Undefined];

/**
 * Missing becomes "0", and `toFixed()` without an argument avoids exponents: 0.0000001 stays
 * written out and doesn't become "1e-7".
 */
const decimalText = (value: number | undefined) => new Decimal(value ?? 0).toFixed();

/**
 * Level 0 counts as no level. `equivalent` is filled in only because the type asks for it; nothing
 * in this file reads it from the result.
 */
function generateUserOwningDto(user: User): Owned {
  const { owning, owningLevel } = user?.benefits ?? {};
  if (!owningLevel || !owning) return undefined;
  return {
    level: owningLevel,
    equivalent: '0',
    makerFeeDiscount: decimalText(owning.makerFeeDiscount),
    takerFeeDiscount: decimalText(owning.takerFeeDiscount),
  };
}

/**
 * Fills each field, with zero for what is missing, so the functions below need no checks of their
 * own once they have a `Held`.
 */
function generateUserHoldingDto(user: User, maxPercent: string): Held {
  const { holding, holdingLevel, owning } = user?.benefits ?? {};
  if (!holdingLevel || !holding) return undefined;
  // The larger discount counts, wherever it comes from: 20 from holding and 30 from owning give
  // 30. A missing one is 0, as `Math.max` with undefined would be NaN.
  const maker = Math.max(holding.makerFeeDiscount ?? 0, owning?.makerFeeDiscount ?? 0);
  return {
    level: holdingLevel,
    equivalent: '0',
    referralRate: decimalText(holding.referralRate),
    makerFeeDiscount: decimalText(maker),
    freeWithdrawals: decimalText(holding.freeWithdrawals),
    freeAmlChecks: decimalText(holding.freeAmlChecks),
    depositAddresses: holding.depositAddresses ?? 0,
    fundingDiscount: holding.fundingDiscount ?? 0,
    cryptoLendingBenefit: getBonusRate(maxPercent, holding.cryptoLendingBenefit ?? '0'),
  };
}

/**
 * With `isMaxValue` false and the state undefined, `mapToFinishList` puts "up to" before the
 * value, so callers pass the highest value that can be reached.
 */
function lacking(description: string, benefitValue: string): BenefitBonus {
  return { benefitValue, description, isMaxValue: false, state: BenefitState.Undefined };
}

/**
 * Takes the last entry as the top level, so the list must rise by level. With levels 1 and 2,
 * level 1 gives false and level 2 gives true. An empty list counts as 0, which makes any level the
 * top.
 */
function having(state: BenefitState, levels: { level: number }[], own: { level: number }) {
  return { isMaxValue: own.level >= (levels.at(-1)?.level ?? 0), state };
}

/**
 * Undefined when nothing is held, and also when the table is empty or lacks the user's level. The
 * callers treat that second case as a benefit the user has.
 */
function rowOf(holding: KxtHoldingLevel[], held: Held) {
  return holding.find(({ level }) => level === held?.level);
}

/**
 * The user's own discount is shown if there is an owning level, otherwise the last level's, or
 * `0%` while the table is empty.
 */
function createFirstBenefitBonus(owning: KxtOwningLevel[], owned: Owned): BenefitBonus {
  const description = t('kxt.boost.takerFeeDiscount');
  if (!owned) return lacking(description, `${owning.at(-1)?.takerFeeDiscount ?? '0'}%`);
  const benefitValue = `${owned.takerFeeDiscount}%`;
  return { benefitValue, description, ...having(BenefitState.Owning, owning, owned) };
}

function createSecondBenefitBonus(holding: KxtHoldingLevel[], held: Held): BenefitBonus {
  const description = t('kxt.boost.referralRate');
  // The table's rate decides, not the user's own: a level that only pays the base rate gives
  // nothing new, so the user sees the last level's rate as a goal. With rates of 40 and 50 and a
  // base of 40, level 1 shows "up to 50%".
  if (!held || rowOf(holding, held)?.referralRate === BASE_REFERRAL_RATE) {
    return lacking(description, `${holding.at(-1)?.referralRate ?? '0'}%`);
  }
  const benefitValue = `${held.referralRate}%`;
  return { benefitValue, description, ...having(BenefitState.Holding, holding, held) };
}

/**
 * Tries holding first, then owning, then the goal. Holding may go first without hiding a better
 * owning discount, because `held.makerFeeDiscount` is already the larger of the two.
 */
function createThirdBenefitBonus(
  owning: KxtOwningLevel[],
  holding: KxtHoldingLevel[],
  owned: Owned,
  held: Held,
): BenefitBonus {
  const description = t('kxt.boost.makerFeeDiscount');
  // Asks whether the holding level itself brings a discount. At a level with "0" in the table, an
  // owner with 30 falls through and gets "Owning 30%"; at a level with "20" the same owner gets
  // "Holding 30%".
  if (held && rowOf(holding, held)?.makerFeeDiscount !== '0') {
    const benefitValue = `${held.makerFeeDiscount}%`;
    return { benefitValue, description, ...having(BenefitState.Holding, holding, held) };
  }
  if (!owned) return lacking(description, `${holding.at(-1)?.makerFeeDiscount ?? '0'}%`);
  const benefitValue = `${owned.makerFeeDiscount}%`;
  return { benefitValue, description, ...having(BenefitState.Owning, owning, owned) };
}

/**
 * Returns the function for one daily allowance. The `t` it takes is the caller's and shadows the
 * imported one, which the first three benefits use for their descriptions.
 */
function dailyBenefit(field: 'freeWithdrawals' | 'freeAmlChecks', descriptionKey: string) {
  return (holding: KxtHoldingLevel[], held: Held, t: Translator): BenefitBonus => {
    const description = t(descriptionKey);
    const row = rowOf(holding, held);
    // Checks the daily allowance in the table and not what is left. Someone who has used up all 3
    // still has the benefit and sees 0 of 3, not "up to".
    if (!held || row?.[field] === '0') {
      return lacking(description, t('kxt.boost.pcs', { amount: holding.at(-1)?.[field] ?? '0' }));
    }
    // Without a matching row the total is unknown, so only the number left is shown.
    const benefitValue = row
      ? t('kxt.boost.ofPcs', { first: held[field], second: row[field] })
      : t('kxt.boost.pcs', { amount: held[field] });
    return { benefitValue, description, ...having(BenefitState.Holding, holding, held) };
  };
}

const createFourthBenefitBonus = dailyBenefit('freeWithdrawals', 'kxt.boost.dailyFreeWithdrawal');
const createFifthBenefitBonus = dailyBenefit('freeAmlChecks', 'kxt.boost.freeDailyAmlChecks');

/**
 * For benefits that are either there or not. The value is the benefit's title, and `amountOf` is
 * used only to test for zero; its size is never shown.
 */
function featureBenefit(name: string, amountOf: (held: UserHoldingDto) => Decimal.Value) {
  return (held: Held, t: Translator): BenefitBonus => ({
    benefitValue: t(`kxt.boost.benefit.${name}.title`),
    description: t(`kxt.boost.benefit.${name}.desc`, { ticker: CURRENCY_STABLE }),
    isMaxValue: true,
    state:
      held && !new Decimal(amountOf(held)).isZero() ? BenefitState.Holding : BenefitState.Undefined,
  });
}

/**
 * `held` exists only with a level other than 0, so any holding level is enough for this one.
 */
const createLaunchpadBenefit = featureBenefit('launchpad', (held) => held.level);
const createLendingBonusBenefit = featureBenefit(
  'lendingBonus',
  (held) => held.cryptoLendingBenefit,
);
const createAddressBenefit = featureBenefit('addressGeneration', (held) => held.depositAddresses);
const createFundingDiscountBenefit = featureBenefit(
  'fundingDiscount',
  (held) => held.fundingDiscount,
);

export function fundingIsVisible({ borrow, margin }: FeatureMap): boolean {
  return featureIsVisible(margin) || featureIsVisible(borrow);
}

/**
 * Both tables must rise by level, as the goals and the top level are read from their last entries.
 * The user's benefits are first brought into the shape of a table row, then each visible benefit
 * is built from that.
 */
export function prepareBenefitBonuses(
  user: User,
  features: FeatureMap,
  owning: KxtOwningLevel[],
  holding: KxtHoldingLevel[],
  t: Translator,
  maxPercent: string,
): BenefitBonus[] {
  const owned = generateUserOwningDto(user);
  const held = generateUserHoldingDto(user, maxPercent);
  // The order here is the order within each group of the result. A hidden feature leaves `false`
  // in its place, which the filter removes.
  const bonuses = [
    createFirstBenefitBonus(owning, owned),
    featureIsVisible(features.referral) && createSecondBenefitBonus(holding, held),
    createThirdBenefitBonus(owning, holding, owned, held),
    createFourthBenefitBonus(holding, held, t),
    featureIsVisible(features.aml) && createFifthBenefitBonus(holding, held, t),
    featureIsVisible(features.launchpad) && createLaunchpadBenefit(held, t),
    featureIsVisible(features.earn) && createLendingBonusBenefit(held, t),
    createAddressBenefit(held, t),
    fundingIsVisible(features) && createFundingDiscountBenefit(held, t),
  ].filter((bonus) => bonus !== false);
  // Collects the bonuses state by state and keeps their order inside each. An owner whose holding
  // level brings only a funding discount sees the taker and maker discounts, then funding, then
  // everything still to be gained.
  return STATE_ORDER.flatMap((state) => bonuses.filter((bonus) => bonus.state === state));
}

/**
 * Keeps the order and number of the bonuses; it only adds what the row needs for display.
 */
export function mapToFinishList(bonuses: BenefitBonus[], t: Translator): BenefitListItem[] {
  return bonuses.map(({ benefitValue, description, isMaxValue, state }) => {
    // Decides the check, the badge and the "up to" wording together. A lacking benefit also gets
    // badge id 0, the one for owning, but its badge isn't shown.
    const isHad = state !== BenefitState.Undefined;
    return {
      badgeDrawableId: state === BenefitState.Holding ? 1 : 0,
      benefitDescription: description,
      benefitValue:
        isHad || isMaxValue ? benefitValue : t('kxt.boost.upTo', { value: benefitValue }),
      isMaxLevel: isMaxValue,
      shouldShowStatus: isHad,
      shouldShowValueIcon: isHad,
      type: state,
    };
  });
}
