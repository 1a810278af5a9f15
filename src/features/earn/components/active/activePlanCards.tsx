// One running plan in a list. A card keeps clear of the screen's sides itself.

import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  BadgeSimple,
  BadgeSuccess,
  type Color,
  Pressable,
  RADIUS,
  Row,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { EarnFixedInvestment } from '../../core/api/earnFixedInvestments';
import type { EarnFlexInvestment } from '../../core/api/earnFlexInvestments';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import { useEarnFlexRate } from '../../core/useEarnFlexRate';
import { earnGainFormat, earnPeriodFormat } from '../../utils/earnFormat';
import { EarnFixedProgress } from '../fixed/EarnFixedProgress';

type FigureProps = { color: Color; isAtEnd?: boolean; text: string; title: string };

/**
 * Masks the text when balances are hidden, but not the title, so the user still sees what the
 * figure is about.
 */
function Figure({ color, isAtEnd, text, title }: FigureProps) {
  const styles = useStyles(sheet);
  const { maybeHide } = useBalanceHidden();
  return (
    <View style={[styles.figure, isAtEnd && styles.atEnd]}>
      <Text color="textHint" variant="body-s">
        {title}
      </Text>
      <Text color={color} font="InterMedium">
        {maybeHide(text)}
      </Text>
    </View>
  );
}

type PlanCardProps = {
  amount: string;
  children?: ReactNode;
  /** What sets the plan apart, told under its currency. */
  facts: (string | false | undefined)[];
  /**
   * A fixed plan gives its `id`, a flexible one its `plan`. The details screen gets the type along
   * with it, since the id alone doesn't tell the kind.
   */
  id: string;
  interest: string;
  interestTitle: string;
  rate: string | undefined;
  ticker: string;
  type: EarnFilterTabs;
};

/**
 * `earning` gathers what isn't named before it: the interest and its title.
 */
function PlanCard({ amount, children, facts, id, rate, ticker, type, ...earning }: PlanCardProps) {
  const styles = useStyles(sheet);
  const navigation = useNavigation();
  // The number goes without its symbol into the translated badge text, so a percent sign has to
  // come from the translation.
  const value = formatRatioAsPercent(rate, { symbolIsShown: false });
  // Facts that are false, undefined or empty drop out before the join. A fixed plan with neither
  // periodic payouts nor a reward ticker shows just its period, with no stray ' · '.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigation.navigate('EarnPlanDetails', { id, ticker, type })}
      style={styles.card}
      testID={`Lending/active/${type}/${ticker}`}
    >
      <View style={styles.line}>
        <TickerIcon size={36} ticker={ticker} />
        <Row.TextBlock subTitle={facts.filter(Boolean).join(' · ')} title={ticker} />
        <BadgeSimple Badge={BadgeSuccess} text={t('earn.v2.activePlan.aprWithValue', { value })} />
      </View>
      <View style={styles.line}>
        <Figure
          color="textHead"
          text={formatMoney(amount, ticker)}
          title={t('earn.v2.activePlan.depositAmount')}
        />
        <Figure
          color="accentGreen"
          isAtEnd
          text={earnGainFormat(earning.interest, ticker)}
          title={earning.interestTitle}
        />
      </View>
      {children}
    </Pressable>
  );
}

/**
 * Without a reward ticker the card leaves out the fact about the currency that the plan pays in.
 */
type FixedProps = { plan: EarnFixedInvestment; rewardTicker?: string };

/**
 * The interest here is what the plan will earn, and the title says so, whereas a flexible plan
 * shows what it has earned so far. The progress goes in as the card's child and stands below the
 * figures.
 */
export function EarnActiveFixedPlan({ plan, rewardTicker }: FixedProps) {
  return (
    <PlanCard
      amount={plan.amount}
      facts={[
        earnPeriodFormat(plan.period),
        plan.periodicPayouts && t('earn.v2.activePlan.periodic'),
        rewardTicker && t('earn.v2.activePlan.paidIn', { ticker: rewardTicker }),
      ]}
      id={plan.id}
      interest={plan.interestAmount}
      interestTitle={t('earn.v2.activePlan.willEarn')}
      rate={plan.rate}
      ticker={plan.ticker}
      type={EarnFilterTabs.Fixed}
    >
      <EarnFixedProgress investment={plan} />
    </PlanCard>
  );
}

export function EarnActiveFlexPlan({ plan }: { plan: EarnFlexInvestment }) {
  // The rate comes from a hook rather than from the plan, as it does for a fixed one. So this has
  // to stay a component of its own for each item: called as a plain function inside a list's
  // render callback, it would break the rules of hooks.
  const rate = useEarnFlexRate(plan);
  return (
    <PlanCard
      amount={plan.investedAmount}
      facts={[t('earn.v2.plans.flex'), plan.isAutoReinvest && t('earn.v2.autoSavings')]}
      id={plan.plan}
      interest={plan.earned}
      interestTitle={t('earn.v2.activePlan.earned')}
      rate={rate}
      ticker={plan.ticker}
      type={EarnFilterTabs.Flex}
    />
  );
}

/**
 * The side insets are margins of the card, so a list that adds its own horizontal padding would
 * push the cards in twice. The two figures grow and shrink alike; `atEnd` aligns the second one's
 * text with the card's far edge.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.l,
    marginBottom: SPACE.s,
    marginLeft: insets.left,
    marginRight: insets.right,
    padding: SPACE.l,
  },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  figure: { flexGrow: 1, flexShrink: 1, gap: SPACE.xxs },
  atEnd: { alignItems: 'flex-end' },
}));
