import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';
import { dateFormat } from '#/shared/time/dateFormat';
import { dateNow } from '#/shared/time/dateNow';
import { TimeUnit } from '#/shared/time/TimeUnit';

/** From this day of visiting on, feedback is asked for so many times. */
const FEEDBACK_VISITS = 3;
const FEEDBACK_TIMES = 3;

/** It belongs to the phone: a sign-out leaves it as it is. */
type MiningPoolState = {
  feedbackPopupHidden: boolean;
  feedbackPopupShownTimes: number;
  lastVisitedDate: string | null;
  totalVisits: number;
  miningFeeBannerDismissed: boolean;
  performanceCombinedAccountsEnabled: boolean;
  rewardsReferralBannerShown: boolean;
  wasMiningPoolTooltipShown: boolean;
};

export const miningPoolStore = storeCreate<MiningPoolState>(
  () => ({
    feedbackPopupHidden: false,
    feedbackPopupShownTimes: 0,
    lastVisitedDate: null,
    totalVisits: 0,
    miningFeeBannerDismissed: false,
    performanceCombinedAccountsEnabled: false,
    rewardsReferralBannerShown: false,
    wasMiningPoolTooltipShown: getOnboardingDefaultValue(),
  }),
  { name: 'miningPoolStore' },
);

/** Counts an opening of the dashboard; visits count by the day. */
export function handleShouldShowFeedbackModal(): boolean {
  const state = miningPoolStore.getState();
  if (state.feedbackPopupHidden) return false;
  const today = dateFormat(dateNow(), { unit: TimeUnit.Day });
  const totalVisits = state.totalVisits + Number(today !== state.lastVisitedDate);
  const isDue = totalVisits >= FEEDBACK_VISITS;
  const feedbackPopupShownTimes = state.feedbackPopupShownTimes + Number(isDue);
  miningPoolStore.setState({
    feedbackPopupHidden: feedbackPopupShownTimes >= FEEDBACK_TIMES,
    feedbackPopupShownTimes,
    lastVisitedDate: today,
    totalVisits,
  });
  return isDue;
}
