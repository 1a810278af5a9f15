/*
 * Puts together the tab for the whole portfolio: a header with the balance and two buttons, then
 * profit, equity trend and composition. The chosen period lives in the tab and reaches the first
 * two sections as a date range. The composition takes no range, so changing the period leaves it
 * as it is.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { ButtonSecondary, ButtonSimple, SPACE, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import {
  type AnalyticsPeriodChoice,
  AnalyticsTimePeriod,
  analyticsTimePeriodToDateRange,
} from '../../core/analyticsPeriods';
import { useCurrencyPortfolioBalance } from '../../core/useCurrencyPortfolioBalance';
import { useAnalyticsTradeOpen } from '../../utils/useAnalyticsTradeOpen';
import {
  type AnalyticsHeaderProps,
  AnalyticsTabBody,
  AnalyticsTopSection,
} from '../AnalyticsTabBody';
import { AnalyticsTimePeriodFilter } from '../AnalyticsTimePeriodFilter';
import { AnalyticsPnLHeader, analyticsPnLDetailsPresent } from '../performance/AnalyticsPnLHeader';
import {
  AnalyticsEquityTrendSection,
  AnalyticsPnLSection,
} from '../performance/performanceSections';
import { AnalyticsPortfolioSection } from '../portfolio/AnalyticsPortfolioSection';

/**
 * Passed to the header, the details and both sections, which keeps their figures on the same
 * balance.
 */
const TAB = AnalyticsTab.Total;

/**
 * Opening the details is left to the tab, which hands the callback through the header down to the
 * button.
 */
type ActionProps = { onDetailsPress: () => void };

function AnalyticsTotalHeaderActionComponent({ onDetailsPress }: ActionProps) {
  // The hook is called at the top of the component, and the handler it returns is called on press.
  const tradeOpen = useAnalyticsTradeOpen('spot');
  return (
    <View style={styles.actions}>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={onDetailsPress}
        style={styles.action}
        testID="PnL"
        text={t('analytics.total.header.pnl_button')}
      />
      <ButtonSimple
        onPress={tradeOpen}
        style={styles.action}
        testID="Trade"
        text={t('analytics.total.header.trade_button')}
      />
    </View>
  );
}

function AnalyticsTotalHeader({ onDetailsPress, onLayout }: ActionProps & AnalyticsHeaderProps) {
  // The portfolio's worth in the stable coin, independent of the chosen period.
  const balance = useCurrencyPortfolioBalance(CURRENCY_STABLE);
  return (
    <AnalyticsTopSection onLayout={onLayout}>
      <AnalyticsPnLHeader balance={balance} type={TAB} />
      <AnalyticsTotalHeaderActionComponent onDetailsPress={onDetailsPress} />
    </AnalyticsTopSection>
  );
}

/** The whole portfolio: its profit, its worth over time and what it is made of. */
export function AnalyticsTotalTab() {
  // Starts with the month, which means 30 days with today included: on 31 December it begins on 2
  // December.
  const [period, setPeriod] = useState<AnalyticsPeriodChoice>({
    timePeriod: AnalyticsTimePeriod.Month,
  });
  // Not kept in state, since it follows from the period; after midnight UTC the next render moves
  // the start on by a day.
  const range = analyticsTimePeriodToDateRange(period);
  return (
    <AnalyticsTabBody
      header={(props) => (
        <AnalyticsTotalHeader {...props} onDetailsPress={() => analyticsPnLDetailsPresent(TAB)} />
      )}
      shouldHideActions
      testID="AnalyticsTotalTab"
    >
      <AnalyticsTimePeriodFilter onChange={setPeriod} value={period} />
      <AnalyticsPnLSection range={range} tab={TAB} />
      <AnalyticsEquityTrendSection range={range} tab={TAB} />
      <AnalyticsPortfolioSection />
    </AnalyticsTabBody>
  );
}

/**
 * Both buttons have `flex: 1`, so they share the row equally whatever the length of their texts.
 */
const styles = Styles.create({
  actions: { flexDirection: 'row', gap: SPACE.s },
  action: { flex: 1 },
});
