/*
 * Creates the gift card store from the onboarding defaults and hands out its actions without a
 * hook.
 */
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { landingStoreMake } from '#/shared/other/core/store/landingStoreMake';

export const giftCardStore = landingStoreMake('giftCardStore', getOnboardingDefaultValue());

export function giftCardStoreActions() {
  return giftCardStore.getState().actions;
}
