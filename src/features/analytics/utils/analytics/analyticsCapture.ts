/*
 * Sends the usage events of the analytics, each under a fixed event name. The params object goes
 * to `captureEvent` as it is, so the parameter types here define the properties of each event, and
 * renaming a key changes what is recorded.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';

export function analyticsCaptureTopUpBalance(params: { hasBalance: boolean; tab: string }): void {
  captureEvent('mobile_analytics_top_up_balance', params);
}

export function analyticsCaptureReferralInvite(params: { hasRefs: boolean }): void {
  captureEvent('mobile_analytics_referral_invite', params);
}

export function analyticsCaptureGoToTrade(params: {
  hasTrade: boolean;
  mode: 'spot' | 'collateral';
}): void {
  captureEvent('mobile_analytics_go_to_trade', params);
}

export function analyticsCaptureShareButton(params: {
  tab: AnalyticsTab;
  type: 'pnl' | 'equity';
}): void {
  captureEvent('mobile_analytics_share_button', params);
}

export function analyticsCaptureShowPnlDetails(params: { tab: AnalyticsTab }): void {
  captureEvent('mobile_analytics_show_pnl_details', params);
}
