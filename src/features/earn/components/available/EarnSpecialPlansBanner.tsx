/*
 * Draws a card for one fixed plan on special offer and opens that plan when pressed. The plan's
 * data becomes a rate text and, where the offer tells both its capacity and what is invested, a
 * filled share; these feed the top line and the progress bar at the bottom. The height is a module
 * constant, so the carousel and the section around it can reserve the same room without measuring
 * the card.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { textScale } from '#/platform/textScale';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  Pressable,
  ProgressBar,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { Decimal } from '#/shared/other/decimal';
import { dayFormat } from '#/shared/time/dateFormat';
import type { EarnFixedPlan } from '../../core/api/earnFixedPlans';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { earnCapturePlanSelect } from '../../utils/earnCapture';
import { earnPeriodFormat } from '../../utils/earnFormat';

/** A carousel has to know it beforehand. */
export const EARN_SPECIAL_BANNER_HEIGHT = 172 * textScale();

/** A fixed plan that is on offer for a while. It keeps clear of the screen's sides itself. */
export function EarnSpecialPlansBanner({
  data,
  style,
}: {
  data: EarnFixedPlan;
  /**
   * Comes after the card's own style, so a caller can override its margins or height.
   */
  style?: StyleProp<ViewStyle>;
}) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  const { id, maxInvestment, minInvestment, period, special, ticker } = data;
  // A bonus rate takes the place of the normal one; `??` keeps a bonus of zero and falls back just
  // on null or undefined. The symbol is left off, so a percent sign has to come from the
  // translated phrase.
  const value = formatRatioAsPercent(data.bonusRate ?? data.rate, { symbolIsShown: false });
  // Without both figures the share stays undefined and no bar is drawn. Otherwise 750 of 1000
  // gives 0.75, while 1200 of 1000 gives 1.2 and is capped at 1. A share of zero is still a
  // Decimal object, hence truthy, and draws an empty bar.
  const filled =
    special?.invested && special.capacity
      ? Decimal.min(Decimal.div(special.invested, special.capacity), 1)
      : undefined;
  const filledText =
    filled && t('earn.special.filled', { percent: formatRatioAsPercent(filled, { prec: 0 }) });

  // The plan's id goes along so that the next screen can tell this offer from other plans in the
  // same currency.
  const open = () => {
    earnCapturePlanSelect({ specialOffer: true, ticker, type: EarnFilterTabs.Fixed });
    navigation.navigate('EarnOpen', { planId: id, ticker, type: EarnFilterTabs.Fixed });
  };
  return (
    <Pressable
      accessibilityRole="button"
      onPress={open}
      style={[styles.card, style]}
      testID={`Lending/special/${ticker}`}
    >
      <View style={styles.line}>
        <TickerIcon size={28} ticker={ticker} />
        <Text numberOfLines={1} style={styles.name} variant="h4">
          {ticker}
        </Text>
        <Text color="accentGreen" style={styles.term} variant="h4">
          {t('earn.v2.activePlan.aprWithValue', { value })}
        </Text>
        <View style={styles.divider} />
        <Text color="textHead" style={styles.term}>
          {earnPeriodFormat(period)}
        </Text>
      </View>
      <View style={[styles.line, styles.info]}>
        <Text variant="body-s">{t('earn.special.title')}</Text>
        <Text color="textHead" font="InterMedium" variant="body-s">
          {t('earn.open.range', {
            max: formatMoney(maxInvestment, ticker),
            min: formatNumber(minInvestment),
          })}
        </Text>
      </View>
      {filled && (
        <ProgressBar.Container>
          <View style={styles.line}>
            <ProgressBar.Text variant="body-s">{filledText}</ProgressBar.Text>
            {special?.endsAt && (
              <ProgressBar.Text variant="body-s">
                {t('earn.special.until', { date: dayFormat(special.endsAt) })}
              </ProgressBar.Text>
            )}
          </View>
          <ProgressBar accessibilityLabel={filledText} progress={filled.toNumber()} />
        </ProgressBar.Container>
      )}
    </Pressable>
  );
}

/**
 * The side insets are margins of the card itself, so its parent has to span the full width; a
 * parent that adds them too would indent the card twice.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.border,
    borderRadius: RADIUS.l,
    borderWidth: 1,
    height: EARN_SPECIAL_BANNER_HEIGHT,
    justifyContent: 'space-between',
    marginLeft: insets.left,
    marginRight: insets.right,
    padding: SPACE.l,
  },
  line: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    justifyContent: 'space-between',
  },
  // In large print the terms give way: an offer without its currency says nothing.
  name: { flexGrow: 1, flexShrink: 0 },
  term: { flexShrink: 1 },
  divider: { backgroundColor: theme.color.border, height: 18, width: 1 },
  info: { backgroundColor: theme.color.bgLayer3, borderRadius: RADIUS.m, padding: SPACE.m },
}));
