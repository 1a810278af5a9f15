// One level of the owning or the holding ladder, with all that it grants.
import Info from 'lucide-react-native/icons/info';
import { Icon, modalPresent, Styles, Text, VTable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { KxtHoldingLevel, KxtOwningLevel } from '../../core/api/kxtToken';
import { fundingIsVisible } from '../../core/benefitBonuses';
import { kxtFormat, kxtRatioFormat } from '../../utils/kxtFormat';
import { FundingDiscountModal } from './FundingDiscountModal';

/**
 * Both item cards spread a whole level into this head, which picks just the two fields that the
 * ladders have in common.
 */
function LevelHead({ equivalent, level }: { equivalent: string; level: number }) {
  return (
    <>
      <VTable.Row>
        <Text.Heading style={styles.title} variant="h4">
          {t('kxt.boost.levels.level', { level })}
        </Text.Heading>
      </VTable.Row>
      <VTable.TextRow label={t('kxt.boost.amount')} value={kxtFormat(equivalent)} />
    </>
  );
}

/**
 * Returns bare rows without a table or a head, so they can stand in the list item below as well as
 * in a card that draws its own head.
 */
export function OwningRows({ data }: { data: KxtOwningLevel }) {
  return (
    <>
      <VTable.TextRow label={t('kxt.boost.makerFeeDiscount')} value={`${data.makerFeeDiscount}%`} />
      <VTable.TextRow label={t('kxt.boost.takerFeeDiscount')} value={`${data.takerFeeDiscount}%`} />
    </>
  );
}

/**
 * The complete card for one owning level; the level number in the test id tells the cards of a
 * list apart.
 */
export function OwningItem({ data }: { data: KxtOwningLevel }) {
  return (
    <VTable color="bgLayer1" testID={`OwningItem-${data.level}`}>
      <LevelHead {...data} />
      <OwningRows data={data} />
    </VTable>
  );
}

type HoldingInfoRowProps = { title: string; value: string; enable?: boolean; onPress?: () => void };

/**
 * One flag governs both the press handler and the info icon, so a row without the flag neither
 * reacts nor hints that it would. A caller that sets the flag should pass a handler too, or the
 * icon promises nothing. A value too long for its line is cut at the start, which keeps its end,
 * such as a percent sign, in view.
 */
function HoldingInfoRow({ enable, onPress, title, value }: HoldingInfoRowProps) {
  return (
    <VTable.RowButton onPress={enable ? onPress : undefined}>
      <VTable.Label>{title}</VTable.Label>
      <VTable.Content style={styles.value}>
        <Text color="textHead" ellipsizeMode="head" numberOfLines={1} style={styles.shrinking}>
          {value}
        </Text>
        {enable && <Icon color="iconSecondary" Icon={Info} size={16} />}
      </VTable.Content>
    </VTable.RowButton>
  );
}

/** The benefits that come with a figure. Those of hidden products are left out, and what isn't told. */
export function HoldingRows({ data }: { data: KxtHoldingLevel }) {
  // Two kinds of condition decide on the rows below: the feature's status, and whether the level
  // tells the figure at all.
  const features = useAppFeatures();
  const pcs = (amount: string | number | undefined) => t('kxt.boost.pcs', { amount });
  // The checks against null let a zero through, so a level with 0 addresses still shows the row,
  // while a level that doesn't tell the number leaves it out. A funding discount of 0 also keeps
  // its row, but it can't be pressed. Otherwise a press hands the whole level to the modal, which
  // needs its number for the query and its amount for the head line. The outcome of the modal is
  // ignored.
  return (
    <>
      {featureIsVisible(features.referral) && (
        <HoldingInfoRow title={t('kxt.boost.referralRate')} value={`${data.referralRate}%`} />
      )}
      <HoldingInfoRow title={t('kxt.boost.makerFeeDiscount')} value={`${data.makerFeeDiscount}%`} />
      <HoldingInfoRow
        title={t('kxt.boost.dailyFreeWithdrawal')}
        value={pcs(data.freeWithdrawals)}
      />
      {featureIsVisible(features.aml) && (
        <HoldingInfoRow title={t('kxt.boost.freeDailyAmlChecks')} value={pcs(data.freeAmlChecks)} />
      )}
      {data.depositAddresses != null && (
        <HoldingInfoRow
          title={t('kxt.boost.benefit.addressGeneration.title')}
          value={pcs(data.depositAddresses)}
        />
      )}
      {data.cryptoLendingBenefit != null && featureIsVisible(features.earn) && (
        <HoldingInfoRow
          title={t('kxt.boost.benefit.lendingBonus.title')}
          value={kxtRatioFormat(data.cryptoLendingBenefit)}
        />
      )}
      {fundingIsVisible(features) && (
        <HoldingInfoRow
          enable={data.fundingDiscount !== 0}
          onPress={() => void modalPresent(FundingDiscountModal, { level: data })}
          title={t('kxt.boost.benefit.fundingDiscount.title')}
          value={kxtRatioFormat(data.fundingDiscount)}
        />
      )}
    </>
  );
}

/**
 * The counterpart for the holding ladder. Its rows read the features themselves, so nothing about
 * visibility has to be passed in here.
 */
export function HoldingItem({ data }: { data: KxtHoldingLevel }) {
  return (
    <VTable color="bgLayer1" testID={`HoldingItem-${data.level}`}>
      <LevelHead {...data} />
      <HoldingRows data={data} />
    </VTable>
  );
}

/**
 * The value text may shrink, so a long one is shortened within the row and leaves room for the
 * icon beside it.
 */
const styles = Styles.create({
  title: { fontSize: 18, lineHeight: 26 },
  value: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  shrinking: { flexShrink: 1 },
});
