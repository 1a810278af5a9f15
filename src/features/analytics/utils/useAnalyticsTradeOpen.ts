/*
 * Builds the handler that records the event and then opens the trade tab on a market that suits
 * the mode.
 */
import { MARKET_BTC_PERP, MARKET_KXT_STABLE } from '#/features/markets/core/market/marketConstants';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useAnalyticsGetMemberships } from '../core/useAnalyticsGetMemberships';
import { analyticsCaptureGoToTrade } from './analytics/analyticsCapture';

/** Leaves the analytics for the trade tab. */
export function useAnalyticsTradeOpen(mode: 'spot' | 'collateral'): () => void {
  const navigation = useNavigation();
  const { membershipInfo } = useAnalyticsGetMemberships();
  return () => {
    // Until the membership info has loaded, `Number(undefined)` is NaN, which isn't above 0, so
    // `hasTrade` is sent as false.
    analyticsCaptureGoToTrade({ hasTrade: Number(membershipInfo?.volume) > 0, mode });
    const market = mode === 'spot' ? MARKET_KXT_STABLE : MARKET_BTC_PERP;
    navigation.popTo('Tabs', { screen: 'Trade', params: { market } });
  };
}
