/*
 * Draws the row of tabs beneath the order form, with a history button at its end, and separately
 * the list that belongs to the chosen tab. The two components share no state: the parent holds
 * `tab`, gets a new one through `onTabChange` and has to give the same value to both, or the
 * highlighted title and the list drift apart. Both fall back to open orders when `tab` is
 * undefined. The market may still be loading, so each use of it here copes with its absence.
 */
import History from 'lucide-react-native/icons/history';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradeMode } from '#/features/markets/core/market/TradeMode';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import { ButtonIcon, ButtonPlainPrimary, Styles, TabNavigation } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { useTradeOrdersCount } from '../../core/conditionalOrder/useTradeOrdersCount';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import { useTradePositionsCount } from '../../core/position/useTradePositionsCount';
import { TradeUserInfoTab } from '../../core/TradeUserInfoTab';
import { tradeHistoryParams } from '../../utils/tradeHistoryParams';

type TradeUserInfoTabsProps = {
  /** Nothing while it loads. */
  market: MarketMeta | undefined;
  mode: TradeMode;
  onTabChange: (tab: TradeUserInfoTab) => void;
  style?: StyleProp<ViewStyle>;
  /**
   * Undefined means that nothing is chosen yet, which the row and the list both take for open
   * orders.
   */
  tab: TradeUserInfoTab | undefined;
};

const { Balances, Information, OpenOrders, Positions } = TradeUserInfoTab;

/** Chooses what is listed below the order form, and counts orders and positions. */
export function TradeUserInfoTabs({
  market,
  mode,
  onTabChange,
  style,
  tab,
}: TradeUserInfoTabsProps) {
  const { futures, margin } = useAppFeatures();
  const orders = useTradeOrdersCount();
  // Until the count has come it is taken as 0, so the title shows no number rather than a wrong
  // one.
  const { data: positions = 0 } = useTradePositionsCount();
  // The positions tab goes away only when futures and margin are both hidden; either one alone is
  // enough to keep it.
  const hasPositions = !featureIsHidden(futures) || !featureIsHidden(margin);
  // Three open orders give the translated name followed by " (3)"; a count of 0 gives the bare
  // name. Balances and information pass 0 for that reason, as they have nothing to count.
  const title = (name: TradeUserInfoTab, count: number) =>
    `${t(`trade.userInfo.${name}`)}${count > 0 ? ` (${count})` : ''}`;
  // Looks the tab up among the known values instead of trusting its type, so undefined or an
  // unknown text selects open orders and the row is never left without a selected value.
  const selected = Object.values(TradeUserInfoTab).find((each) => each === tab) ?? OpenOrders;
  const navigation = useNavigation();
  // The history opens for the selected tab, the mode and the market. A market that is still
  // loading is passed as undefined, so the button works before it has come.
  const historyOpen = useLoggedInCallback(() =>
    historyNavigate(navigation, tradeHistoryParams(selected, mode, market?.market)),
  );
  return (
    <View style={[styles.row, style]}>
      <View style={styles.tabs}>
        <TabNavigation.Container
          onValueChange={onTabChange}
          selectedValue={selected}
          size="m"
          testID="Trade/userInfo"
        >
          <TradeOnboardingView mode={mode} step={TradeOnboardingStep.OpenOrders}>
            <TabNavigation testID="Trade/userInfo/openOrders" value={OpenOrders}>
              <TabNavigation.Title>{title(OpenOrders, orders)}</TabNavigation.Title>
            </TabNavigation>
          </TradeOnboardingView>
          {hasPositions && (
            <TradeOnboardingView mode={mode} step={TradeOnboardingStep.Positions}>
              <TabNavigation testID="Trade/userInfo/openPositions" value={Positions}>
                <TabNavigation.Title>{title(Positions, positions)}</TabNavigation.Title>
              </TabNavigation>
            </TradeOnboardingView>
          )}
          {[Balances, Information].map((name) => (
            <TabNavigation key={name} testID={`Trade/userInfo/${name}`} value={name}>
              <TabNavigation.Title>{title(name, 0)}</TabNavigation.Title>
            </TabNavigation>
          ))}
        </TabNavigation.Container>
      </View>
      <ButtonIcon
        accessibilityLabel={t('trade.userInfo.history')}
        Button={ButtonPlainPrimary}
        Icon={History}
        onPress={() => historyOpen()}
        size="s"
        testID="Trade/userInfo/history"
      />
    </View>
  );
}

// The order form above needs none of these.
const TradeOpenOrders = lazyPart(() =>
  import('../../components/openOrder/TradeOpenOrders').then((module) => module.TradeOpenOrders),
);
/**
 * Each part is a named export, so the import is followed by a step that picks it out of the
 * module.
 */
const TradePositions = lazyPart(() =>
  import('../../components/position/TradePositions').then((module) => module.TradePositions),
);
const TradeInformation = lazyPart(() =>
  import('../../components/userInfo/TradeInformation').then((module) => module.TradeInformation),
);
const TradeBalances = lazyPart(() =>
  import('../../components/userInfo/TradeBalances').then((module) => module.TradeBalances),
);

/**
 * Balances and information are about one market, so they render nothing until it has loaded.
 * Positions take no market and show at once. Open orders stand last without a test, which makes
 * them the answer for an undefined tab too; they get the history parameters of their own tab, with
 * or without a market.
 */
export function TradeUserInfoList({
  market,
  mode,
  tab,
}: Pick<TradeUserInfoTabsProps, 'market' | 'mode' | 'tab'>) {
  if (tab === Balances) return market && <TradeBalances market={market} mode={mode} />;
  if (tab === Information) return market && <TradeInformation market={market} />;
  if (tab === Positions) return <TradePositions />;
  return <TradeOpenOrders history={tradeHistoryParams(OpenOrders, mode, market?.market)} />;
}

/**
 * The tabs take the width that the history button leaves, and `minWidth: 0` lets them become
 * narrower than their titles instead of pushing the button out of the row.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  tabs: { flex: 1, minWidth: 0 },
});
