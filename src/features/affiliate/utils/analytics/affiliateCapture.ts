/*
 * Sends the analytics events of the affiliate screens. Events without data are made by one factory
 * that adds the shared prefix, while the two functions at the end pass properties along with the
 * event.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';

/**
 * Calling the maker sends nothing; the function it returns does. That function takes no arguments,
 * so used directly as a press handler it keeps the press event out of the capture.
 * `eventMake('overview_profile')` sends `mobile_affiliate_overview_profile`.
 */
const eventMake = (name: string) => () => captureEvent(`mobile_affiliate_${name}`);

export const affiliateCaptureCampaignStatisticsProfit = eventMake('campaign_statistics_profit');
export const affiliateCaptureCampaignStatisticsTraders = eventMake('campaign_statistics_traders');
export const affiliateCaptureCampaignStatisticsVolume = eventMake('campaign_statistics_volume');
export const affiliateCaptureNewCampaignCreate = eventMake('new_campaign_create');
export const affiliateCaptureOverviewProfile = eventMake('overview_profile');
export const affiliateCaptureOverviewStatisticsProfit = eventMake('overview_statistics_profit');
export const affiliateCaptureOverviewStatisticsTraders = eventMake('overview_statistics_traders');
export const affiliateCaptureOverviewStatisticsVolume = eventMake('overview_statistics_volume');
export const affiliateCapturePartnershipToggleShareData = eventMake(
  'partnership_toggle_share_data',
);

export function affiliateCapturePartnershipJoin(hadPartnership: boolean): void {
  captureEvent('mobile_affiliate_partnership_join', { hadPartnership });
}

export function analyticsCaptureRegistrationStepClick(params: { step: string }): void {
  captureEvent('mobile_analytics_registration_step_click', params);
}
