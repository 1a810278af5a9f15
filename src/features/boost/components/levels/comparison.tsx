// How the benefits change when more or less is held.
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import Equal from 'lucide-react-native/icons/equal';
import type { ViewProps } from 'react-native';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  type Color,
  Icon,
  type IconDrawing,
  SPACE,
  Styles,
  Text,
  VTable,
} from '#/shared/designSystem';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { KxtHoldingLevel } from '../../core/api/kxtToken';
import { fundingIsVisible } from '../../core/benefitBonuses';
import { BenefitStatus } from '../../core/benefitEnums';
import { benefitComparisonMake, type HoldChange, levelReached } from '../../core/holdRules';
import { useKxtFullInfo } from '../../core/useKxtFullInfo';
import { kxtRatioFormat } from '../../utils/kxtFormat';

/**
 * Keyed by plain number, so a status outside the three, such as NaN, can be looked up and simply
 * finds nothing.
 */
const MARKS: Record<number, { Icon: IconDrawing; color: Color }> = {
  [BenefitStatus.EQUAL]: { Icon: Equal, color: 'bgLayer3' },
  [BenefitStatus.NEGATIVE]: { Icon: ArrowDown, color: 'buttonSell' },
  [BenefitStatus.POSITIVE]: { Icon: ArrowUp, color: 'buttonBuy' },
};

/**
 * The check is against null and not for falsiness, because a status of 0 is a real value that
 * needs its mark. The second check catches NaN. Indexing the enum by its value gives the member's
 * name, so the test id reads, for example, BenefitStatus-EQUAL.
 */
function RaiseIconByStatus({ status }: { status?: BenefitStatus }) {
  if (status == null || !MARKS[status]) return null;
  return <Icon {...MARKS[status]} size={16} testID={`BenefitStatus-${BenefitStatus[status]}`} />;
}

type KxtComparisonRowProps = Pick<ViewProps, 'style' | 'testID'> & {
  desc: string;
  status?: BenefitStatus;
  value: string;
};

/**
 * The test id goes on the label, and the figure gets the same id with Value added. Without one,
 * neither is marked.
 */
function KxtComparisonRow({ desc, status, style, testID, value }: KxtComparisonRowProps) {
  return (
    <VTable.Row style={style}>
      <VTable.Label testID={testID}>{desc}</VTable.Label>
      <VTable.Content style={styles.value}>
        <Text color="textHead" testID={testID && `${testID}Value`}>
          {value}
        </Text>
        <RaiseIconByStatus status={status} />
      </VTable.Content>
    </VTable.Row>
  );
}

/**
 * All that the calculation needs apart from the change, so one holder can be compared against many
 * amounts.
 */
type Holder = Omit<HoldChange, 'change'>;

/**
 * Turns the raw comparison into display texts. The comparison is spread first and the texts after
 * it, so they replace the figures of the same name, while the statuses pass through untouched.
 */
function benefitChangeMake(holder: Holder, change: Decimal, t: Translator) {
  const { levels, realHold } = holder;
  // These two are taken out to be given back under another name. The pair has to be renamed
  // together, because the table finds a status by adding Status to the benefit's name.
  const { depositAddresses, depositAddressesStatus, ...comparison } = benefitComparisonMake({
    ...holder,
    change,
  });
  // A hold that reaches no level counts as level 0, which lets the two levels be subtracted.
  const levelAt = (amount: Decimal) => levelReached(levels, amount)?.level ?? 0;
  // The change is signed, so a negative one lowers the hold. If level 1 starts at 100, a hold of
  // 120 with a change of -50 comes to 70: the level falls from 1 to 0 and the sign of the
  // difference is -1, a negative status.
  const level = levelAt(realHold.plus(change));
  return {
    ...comparison,
    level,
    levelStatus: Math.sign(level - levelAt(realHold)) as BenefitStatus,
    referralRate: `${comparison.referralRate}%`,
    makerFeeDiscount: `${comparison.makerFeeDiscount}%`,
    freeWithdrawals: t('kxt.boost.pcs', { amount: comparison.freeWithdrawals }),
    freeAmlChecks: t('kxt.boost.pcs', { amount: comparison.freeAmlChecks }),
    freeAddressGeneration: t('kxt.boost.pcs', { amount: depositAddresses }),
    freeAddressGenerationStatus: depositAddressesStatus,
    cryptoLendingBenefit: new Decimal(comparison.cryptoLendingBenefit).toFixed(),
    fundingDiscount: new Decimal(comparison.fundingDiscount).toFixed(),
  };
}

/**
 * Derived from the function, so a benefit added there becomes a valid row name in the table,
 * provided its status is added too.
 */
export type BenefitChange = ReturnType<typeof benefitChangeMake>;

/** Gives the display texts of the benefits after the user's hold has changed by so much. */
export function useBenefitChangeGet(levels: KxtHoldingLevel[]) {
  // The returned function is no hook and can be called any number of times, also in a handler. It
  // is made anew on each render and keeps the hold and the owning discount of that render. The
  // discount is undefined while the user or the benefits are absent.
  const { realHold } = useKxtFullInfo();
  const owningMakerDiscount = useUser().data?.benefits?.owning?.makerFeeDiscount;
  return (change: Decimal) =>
    benefitChangeMake({ levels, owningMakerDiscount, realHold }, change, t);
}

/**
 * Level 0 means that no level is reached and is shown as a text of its own, not as a number.
 */
export function KxtLevelChangeRow({ change }: { change: BenefitChange }) {
  return (
    <KxtComparisonRow
      desc={t('kxt.boost.holdingLevel')}
      status={change.levelStatus}
      testID="KxtComparison/level"
      value={t(change.level ? 'kxt.boost.levels.level' : 'kxt.boost.levels.none', {
        level: change.level,
      })}
    />
  );
}

/**
 * The level row comes first and has no condition. Which benefits are visible is decided here
 * alone; the change passed in is worked out without regard to features.
 */
export function KxtComparisonTable({ change, color }: { change: BenefitChange; color: Color }) {
  const features = useAppFeatures();
  // The type leaves out the level, which has its own row, and the statuses, which are no benefits.
  // Each remaining name has a matching status field, and the lookup below depends on that.
  const row = (
    name: Exclude<keyof BenefitChange, 'level' | `${string}Status`>,
    desc: string,
    value?: string,
  ) => {
    const status = change[`${name}Status`];
    // The levels don't tell this benefit.
    if (Number.isNaN(status)) return null;
    // A value passed in wins over the stored text. The lending and funding rows need this, because
    // the change holds their bare ratio and it is formatted only for display.
    return (
      <KxtComparisonRow
        desc={desc}
        status={status}
        style={styles.dense}
        testID={`KxtComparison/${name}`}
        value={value ?? change[name]}
      />
    );
  };
  return (
    <VTable color={color}>
      <KxtLevelChangeRow change={change} />
      {featureIsVisible(features.referral) && row('referralRate', t('kxt.boost.referralRate'))}
      {row('makerFeeDiscount', t('kxt.boost.makerFeeDiscount'))}
      {row('freeWithdrawals', t('kxt.boost.dailyFreeWithdrawal'))}
      {featureIsVisible(features.aml) && row('freeAmlChecks', t('kxt.boost.freeDailyAmlChecks'))}
      {row('freeAddressGeneration', t('kxt.boost.benefit.addressGeneration.title'))}
      {featureIsVisible(features.earn) &&
        row(
          'cryptoLendingBenefit',
          t('kxt.boost.benefit.lendingBonus.title'),
          kxtRatioFormat(change.cryptoLendingBenefit),
        )}
      {fundingIsVisible(features) &&
        row(
          'fundingDiscount',
          t('kxt.boost.benefit.fundingDiscount.title'),
          kxtRatioFormat(change.fundingDiscount),
        )}
    </VTable>
  );
}

const styles = Styles.create({
  dense: { minHeight: 34, paddingVertical: SPACE.xs },
  value: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
});
