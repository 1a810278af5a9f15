/*
 * Draws the optional settings of a fixed plan and reports each choice to the caller. The switch
 * and the picked ticker arrive as props and go back through callbacks, so the form above owns both
 * and no part here holds a copy. A feature flag decides whether the given options stand in place
 * or give way to a single row that leads elsewhere. Under the switch, the periodic card picks
 * between loader, notice and terms from what the caller tells it about the quote. The reward card
 * opens a modal and passes the answer on once that has resolved.
 */
import { dayFormat } from '#/shared/time/dateFormat';
// The choices beside plan and amount: periodic payouts and the reward currency.

import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Info from 'lucide-react-native/icons/info';
import Settings2 from 'lucide-react-native/icons/settings-2';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useAction } from '#/shared/action/useAction';
import { CaptureFeatureFlag } from '#/shared/capture/core/captureFeatureFlag';
import { useCaptureFeatureFlag } from '#/shared/capture/core/useCaptureFeatureFlag';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  BadgeNeon,
  BadgeSimple,
  Icon,
  Loader,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  Row,
  RowSimple,
  SPACE,
  Styles,
  Text,
  TextVirtual,
  Toggle,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import type { EarnPeriodicQuote } from '../../core/api/earnFixedPlans';
import type { EarnRewardCurrency } from '../../core/earnRewardCurrency';
import { EarnFixedPeriodicFeeRow, EarnPeriodicRowMultiline } from '../fixed/periodicTerms';
import { EarnRewardCurrencySelectModal } from '../rewardCurrency/EarnRewardCurrencySelectModal';

type Placed = { style?: StyleProp<ViewStyle> };
/**
 * The pair that a controlled toggle needs. The cards pass it through whole by spreading it.
 */
type Switch = { onValueChange: (value: boolean) => void; value: boolean };

export function EarnPeriodicNewBadge() {
  return (
    <View>
      <BadgeSimple Badge={BadgeNeon} text={t('earn.periodic.badge.new')} />
    </View>
  );
}

/**
 * A component of its own because BaseTrans takes one as its parent and puts the translated text
 * inside it. The other rows use it as well, so all titles share a colour.
 */
function RowTitle({ children }: { children?: ReactNode }) {
  return <Row.Title color="textHead">{children}</Row.Title>;
}

/**
 * The translation marks a part of the title with Optional. That part gets the plain text colour,
 * while the rest keeps the heading colour of RowTitle.
 */
function EarnAdvancedSettingsRow({ onPress, style }: Placed & { onPress: () => void }) {
  return (
    <Row.Container style={style}>
      <Row onPress={onPress} testID="EarnAdvancedSettings">
        <Row.Item position="start">
          <Icon Icon={Settings2} size={20} />
          <BaseTrans
            components={{ Optional: <TextVirtual color="text" /> }}
            i18nKey="earn.advancedSettings.row.title"
            parent={RowTitle}
          />
          <EarnPeriodicNewBadge />
        </Row.Item>
        <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
      </Row>
    </Row.Container>
  );
}

type ExperimentProps = Placed & { children?: ReactNode; onAdvancedSettingsPress: () => void };

/** The options themselves, or for some users the way to a screen that has them. */
export function EarnFixedOptionsExperiment({
  children,
  onAdvancedSettingsPress,
  style,
}: ExperimentProps) {
  // With the flag on, the children are not mounted at all, so nothing inside them runs. Any falsy
  // answer from the flag shows the options in place.
  return useCaptureFeatureFlag(CaptureFeatureFlag.EarnFixedAdvancedSettings) ? (
    <EarnAdvancedSettingsRow onPress={onAdvancedSettingsPress} style={style} />
  ) : (
    <View style={style}>{children}</View>
  );
}

/**
 * There is nothing to decide here, so closing resolves the modal. The opener discards the promise
 * with void.
 */
function EarnPeriodicInfoModal({ onResolve }: ModalProps) {
  return (
    <ModalInfo
      closeText={t('earn.periodic.info.close')}
      onClose={onResolve}
      testID="EarnPeriodicInfoModal"
      text={t('earn.periodic.info.text')}
      title={t('earn.periodic.info.title')}
    />
  );
}

function EarnPeriodicToggleRow(toggle: Switch) {
  // Used twice: as the visible title and as the toggle's accessibility label. The info button
  // wraps only title and icon, so a press there opens the explanation and does not flip the
  // switch.
  const title = t('earn.periodic.row.title');
  return (
    <Row>
      <Row.Item position="start">
        <Pressable
          accessibilityRole="button"
          hitSlop={SPACE.s}
          onPress={() => void modalPresent(EarnPeriodicInfoModal)}
          style={styles.title}
          testID="EarnPeriodicInfo"
        >
          <RowTitle>{title}</RowTitle>
          <Icon color="iconSecondary" Icon={Info} size={16} />
        </Pressable>
        <EarnPeriodicNewBadge />
      </Row.Item>
      <Toggle {...toggle} accessibilityLabel={title} size="l" testID="EarnPeriodicToggle" />
    </Row>
  );
}

function EarnPeriodicTerms({
  quote,
  style,
  ticker,
}: Placed & { quote: EarnPeriodicQuote; ticker: string }) {
  // The list may be empty, and then the row for the first payout is left out. With a payout whose
  // amount is null or undefined, the row shows the date alone. With an amount, the money is the
  // main text and the date stands below it; an amount of zero counts as known. The number of
  // payouts comes from payoutsCount, not from the length of this list.
  const first = quote.payouts[0];
  return (
    <View style={style} testID="EarnPeriodicTerms">
      <RowSimple
        text={formatNumber(quote.payoutsCount)}
        title={t('earn.periodic.terms.payoutsCount')}
      />
      {first && first.amount == null && (
        <RowSimple text={dayFormat(first.scheduledAt)} title={t('earn.periodic.firstPayout')} />
      )}
      {first?.amount != null && (
        <EarnPeriodicRowMultiline
          subText={dayFormat(first.scheduledAt)}
          text={formatMoney(first.amount, ticker)}
          title={t('earn.periodic.firstPayout')}
        />
      )}
      <EarnFixedPeriodicFeeRow periodic={quote} ticker={ticker} />
    </View>
  );
}

type PeriodicCardProps = Placed &
  Switch & { isAbsent: boolean; isLoading: boolean; quote?: EarnPeriodicQuote; ticker: string };

/**
 * Everything below the switch needs it to be on. A quote is held back during loading, so terms
 * from an earlier amount or plan are not shown next to the loader. The notice is not tied to
 * isLoading, so the caller must keep isAbsent false while an answer is still under way.
 */
export function EarnPeriodicCard({
  isAbsent,
  isLoading,
  quote,
  style,
  ticker,
  ...toggle
}: PeriodicCardProps) {
  return (
    <Row.Container style={style}>
      <EarnPeriodicToggleRow {...toggle} />
      {toggle.value && isLoading && <Loader size={24} style={styles.loader} />}
      {toggle.value && isAbsent && (
        <Text color="textHint" style={styles.absent}>
          {t('earn.advancedSettings.periodic.absent')}
        </Text>
      )}
      {toggle.value && !isLoading && quote && <EarnPeriodicTerms quote={quote} ticker={ticker} />}
    </Row.Container>
  );
}

type RewardCardProps = Placed & {
  onPick: (ticker: string) => void;
  reward: EarnRewardCurrency;
  /**
   * The ticker picked so far in the form, which may differ from reward.defaultTicker.
   */
  value: string;
};

/** The pick is stored only when the plan is opened. */
export function EarnRewardPickCard({ onPick, reward, style, value }: RewardCardProps) {
  // The modal starts from the form's current pick, so opening it a second time shows the last
  // choice and not the default.
  const selection = { defaultTicker: reward.defaultTicker, selectedTicker: value };
  // What the modal resolves with goes straight to onPick. If reward.isEditable is false, the row
  // gets neither a press handler nor a chevron.
  const pick = useAction(() => modalPresent(EarnRewardCurrencySelectModal, selection), {
    onDone: onPick,
  });
  return (
    <Row.Container style={style}>
      <Row onPress={reward.isEditable ? () => pick.run() : undefined} testID="Lending/open/reward">
        <Row.Item position="start">
          <RowTitle>{t('earn.rewardCurrency.title')}</RowTitle>
        </Row.Item>
        <Row.Item position="end">
          <TickerIcon size={20} ticker={value} />
          <Row.Text>{value}</Row.Text>
          {reward.isEditable && <Icon color="iconSecondary" Icon={ChevronRight} size={16} />}
        </Row.Item>
      </Row>
    </Row.Container>
  );
}

/**
 * The title may shrink, so a long translation gives way and leaves room for the badge and the
 * switch.
 */
const styles = Styles.create({
  title: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: SPACE.xs },
  absent: { marginBottom: SPACE.l, marginHorizontal: SPACE.l },
  loader: { alignSelf: 'center', marginVertical: SPACE.l },
});
