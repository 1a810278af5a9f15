/*
 * Shows the profit and the equity trend of the collateral balance, with a period and a market to
 * choose. The tab owns both choices: the filters report changes upwards, the period is turned into
 * a date range, and the sections below get the results as props. The header stands apart from
 * these choices and shows the current margin balance with buttons for the profit details and for
 * trading.
 */
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import { useState } from 'react';
import { View } from 'react-native';
import { BalanceViewType } from '#/features/balance/core/balanceView';
import { useCurrencyBalance } from '#/features/balance/core/useCurrencyBalance';
import { MarketIcon } from '#/features/markets/components/market/MarketIcon';
import { MarketPairName } from '#/features/markets/components/market/MarketPairName';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSecondary,
  ButtonSimple,
  Icon,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import {
  type AnalyticsPeriodChoice,
  AnalyticsTimePeriod,
  analyticsTimePeriodToDateRange,
} from '../../core/analyticsPeriods';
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

/**
 * The dynamic import loads the modal's module on demand rather than together with this tab. `then`
 * picks the named export, so the loader resolves to the component and not to the module object.
 */
const HistoryFilterMarketModal = modalLazy(() =>
  import('#/features/history/components/HistoryFilterMarketModal').then(
    (m) => m.HistoryFilterMarketModal,
  ),
);

/**
 * Shared by the header, the details and both sections, so that they all speak of the same balance.
 */
const TAB = AnalyticsTab.Collateral;

/**
 * Rendered in the header and also handed to the tab body as its main action. It takes no props and
 * gets its handler itself, so it works in either place.
 */
function CollateralHeaderActionComponent() {
  // `useAnalyticsTradeOpen` is a hook: it runs during render, and what it returns is the press
  // handler. Don't move the call into an arrow function, as hooks can't run in an event.
  return (
    <ButtonSimple
      onPress={useAnalyticsTradeOpen('collateral')}
      testID="TradeFutures"
      text={t('analytics.collateral.header.futures_button')}
    />
  );
}

/**
 * Adds the details callback to the props that the tab body supplies. Its `onLayout` has to be
 * passed on to the top section, or the body won't hear of the header's layout.
 */
type CollateralHeaderProps = AnalyticsHeaderProps & { onDetailsPress: () => void };

function CollateralHeader({ onDetailsPress, onLayout }: CollateralHeaderProps) {
  const styles = useStyles(sheet);
  // The balance as it is now; neither the chosen period nor the market changes it.
  const { balance } = useCurrencyBalance(BalanceViewType.Margin, CURRENCY_STABLE);
  return (
    <AnalyticsTopSection onLayout={onLayout}>
      <AnalyticsPnLHeader balance={balance} type={TAB} />
      <View style={styles.actions}>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={onDetailsPress}
          testID="PnlDetails"
          text={t('analytics.total.header.pnl_button')}
        />
        <CollateralHeaderActionComponent />
      </View>
    </AnalyticsTopSection>
  );
}

function marketAsk(selectedItem: MarketMeta | undefined) {
  // The current choice goes in as `selectedItem`; the promise brings back the new one.
  return modalPresent(HistoryFilterMarketModal, { filter: 'collateral', selectedItem });
}

/**
 * No market stands for all markets, in both directions.
 */
type MarketSelectProps = { market?: MarketMeta; onChange: (market?: MarketMeta) => void };

function MarketSelect({ market, onChange }: MarketSelectProps) {
  const styles = useStyles(sheet);
  // Whatever the modal resolves with becomes the new choice, undefined included, which brings back
  // the label for all markets.
  const choose = () => marketAsk(market).then(onChange);
  return (
    <Pressable onPress={choose} style={styles.market} testID="AnalyticsMarket">
      <Text style={styles.marketLabel}>{t('analytics.collateral.market')}</Text>
      {market && <MarketIcon market={market} size={20} />}
      {market ? (
        <MarketPairName color="textHead" market={market} />
      ) : (
        <Text color="textHead">{t('historyFilterMarket.all')}</Text>
      )}
      <Icon Icon={ChevronDown} size={16} />
    </Pressable>
  );
}

/** The balance behind margin and futures trading, and what its positions have paid. */
export function AnalyticsCollateralTab() {
  // The whole record is kept because the selector needs it for the icon and the name; the profit
  // section gets just its `market` field.
  const [market, setMarket] = useState<MarketMeta>();
  const [period, setPeriod] = useState<AnalyticsPeriodChoice>({
    timePeriod: AnalyticsTimePeriod.Month,
  });
  // Worked out anew on each render. For the standard periods the start is aligned to midnight UTC,
  // so it keeps its value through the day although the Date object is new.
  const range = analyticsTimePeriodToDateRange(period);
  // The period applies to both sections, but the market narrows the profit alone: the equity trend
  // is that of the whole balance.
  return (
    <AnalyticsTabBody
      header={(props) => (
        <CollateralHeader {...props} onDetailsPress={() => analyticsPnLDetailsPresent(TAB)} />
      )}
      mainActionComponent={CollateralHeaderActionComponent}
      testID="AnalyticsCollateralTab"
    >
      <AnalyticsTimePeriodFilter onChange={setPeriod} value={period} />
      <MarketSelect market={market} onChange={setMarket} />
      <AnalyticsPnLSection market={market?.market} range={range} tab={TAB} />
      <AnalyticsEquityTrendSection range={range} tab={TAB} />
    </AnalyticsTabBody>
  );
}

const sheet = Styles.create(({ theme }) => ({
  actions: { gap: SPACE.s },
  market: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderColor: theme.color.border,
    borderWidth: 1,
    borderRadius: RADIUS.m,
    flexDirection: 'row',
    gap: SPACE.s,
    minHeight: TOUCH_AREA_MIN,
    paddingHorizontal: SPACE.l,
  },
  marketLabel: { flex: 1 },
}));
