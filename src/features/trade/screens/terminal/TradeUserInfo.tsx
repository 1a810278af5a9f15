import type { StyleProp, ViewStyle } from 'react-native';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { TabNavigation } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeOnboardingView } from '../../components/onboarding/TradeOnboardingView';
import { TradeOpenOrders } from '../../components/openOrder/TradeOpenOrders';
import { TradePositions } from '../../components/position/TradePositions';
import { TradeOnboardingStep } from '../../core/onboarding/TradeOnboardingStep';
import { tradeOrderCacheCount } from '../../core/openOrder/TradeOrderCache';
import { tradeOrderListQuery } from '../../core/openOrder/tradeOrderListQuery';
import { useTradePositionsCount } from '../../core/position/useTradePositionsCount';
import type { TradeMode } from '../../core/TradeMode';
import { TradeUserInfoTab } from '../../core/TradeUserInfoTab';

type TradeUserInfoTabsProps = {
  mode: TradeMode;
  onTabChange: (tab: TradeUserInfoTab) => void;
  style?: StyleProp<ViewStyle>;
  tab: TradeUserInfoTab | undefined;
};

const { OpenOrders, Positions } = TradeUserInfoTab;

/** Chooses between the user's open orders and positions, and counts them. */
export function TradeUserInfoTabs({ mode, onTabChange, style, tab }: TradeUserInfoTabsProps) {
  const { t } = useTranslation();
  const { futures, margin } = useAppFeatures();
  const { data: orders = 0 } = useQueryRealtime(tradeOrderListQuery(), {
    select: tradeOrderCacheCount,
  });
  const { data: positions = 0 } = useTradePositionsCount();
  const hasPositions = !featureIsHidden(futures) || !featureIsHidden(margin);
  const title = (name: TradeUserInfoTab, count: number) =>
    `${t(`trade.userInfo.${name}`)}${count > 0 ? ` (${count})` : ''}`;
  return (
    <TabNavigation.Container
      onValueChange={onTabChange}
      selectedValue={tab === Positions ? Positions : OpenOrders}
      size="l"
      style={style}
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
    </TabNavigation.Container>
  );
}

export function TradeUserInfoList({ style, tab }: Pick<TradeUserInfoTabsProps, 'style' | 'tab'>) {
  return tab === Positions ? <TradePositions style={style} /> : <TradeOpenOrders style={style} />;
}
