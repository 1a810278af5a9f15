/*
 * Keeps track of which onboarding tours and hint dots a user has met, and knows where each step
 * stands in the tour of its tab. A screen finds a step's place through the table of places, while
 * the store holds one flag for each tour and dot. The flags change only through the store's
 * actions, which can also be reached outside a component.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';
import { AffiliateTab } from './affiliateEnums';

export const AffiliateTabsOnboardingStep = {
  Campaigns: 'campaigns',
  FirstProgram: 'firstProgram',
  InviteNewUsers: 'inviteNewUsers',
  MaxAffiliateBonus: 'maxAffiliateBonus',
  PersonalData: 'personalData',
} as const;
export type AffiliateTabsOnboardingStep = EnumValue<typeof AffiliateTabsOnboardingStep>;

/**
 * Tours of a single step, numbered from 0, while the places in the tab tours start at 1.
 */
export const AffiliateSingleCampaignOnboardingStep = { Edit: 0 } as const;
export const AffiliatePersonalDetailsOnboardingStep = { CustomizeProfile: 0 } as const;

/**
 * The order counts from 1 within each tab. The Record type demands a place for every step, so a
 * new step doesn't compile without one.
 */
const PLACES: Record<AffiliateTabsOnboardingStep, [tab: AffiliateTab, order: number]> = {
  maxAffiliateBonus: [AffiliateTab.Overview, 1],
  inviteNewUsers: [AffiliateTab.Overview, 2],
  campaigns: [AffiliateTab.Overview, 3],
  personalData: [AffiliateTab.Overview, 4],
  firstProgram: [AffiliateTab.Campaigns, 1],
};

/** A step's place in the tour of a tab; −1 when it takes no part in it. */
export function affiliateTabsOnboardingIndex(step: AffiliateTabsOnboardingStep, tab: string) {
  // The step `campaigns` belongs to the overview tab: it gives 3 there and −1 on the campaigns
  // tab.
  const [own, order] = PLACES[step];
  return tab === own ? order : -1;
}

/**
 * Sets the four tour flags to one value; both the starting state and clearInformers use it, so a
 * tour added here is covered by both.
 */
const toursShown = (isShown: boolean) => ({
  isAffiliateCampaignsOnboardingShown: isShown,
  isAffiliateOverviewOnboardingShown: isShown,
  isAffiliatePersonalDetailsOnboardingShown: isShown,
  isAffiliateSingleCampaignOnboardingShown: isShown,
});

/** A tour counts as shown once it has been asked for. The flags outlive a sign-out. */
type Flags = ReturnType<typeof toursShown> & {
  isCampaignTabDotIndicator: boolean;
  isEditCampaignDotIndicator: boolean;
};

type Actions = {
  /**
   * Derives the setter's name from the flag's: `isCampaignTabDotIndicator` becomes
   * `setCampaignTabDotIndicator`. A new flag therefore calls for a setter in the store below.
   */
  [Flag in keyof Flags as Flag extends `is${infer Name}` ? `set${Name}` : never]: (
    flag: boolean,
  ) => void;
} & { clearInformers: () => void };

export const affiliateOnboardingStore = storeCreate<Flags & { actions: Actions }>(
  (set) => {
    const setter = (name: keyof Flags) => (flag: boolean) => set({ [name]: flag });
    return {
      ...toursShown(getOnboardingDefaultValue()),
      isCampaignTabDotIndicator: true,
      isEditCampaignDotIndicator: true,
      actions: {
        // Covers the tours only: the two dots keep their state, and `set` merges, so the actions
        // survive.
        clearInformers: () => set(toursShown(false)),
        setAffiliateCampaignsOnboardingShown: setter('isAffiliateCampaignsOnboardingShown'),
        setAffiliateOverviewOnboardingShown: setter('isAffiliateOverviewOnboardingShown'),
        setAffiliatePersonalDetailsOnboardingShown: setter(
          'isAffiliatePersonalDetailsOnboardingShown',
        ),
        setAffiliateSingleCampaignOnboardingShown: setter(
          'isAffiliateSingleCampaignOnboardingShown',
        ),
        setCampaignTabDotIndicator: setter('isCampaignTabDotIndicator'),
        setEditCampaignDotIndicator: setter('isEditCampaignDotIndicator'),
      },
    };
  },
  { name: 'affiliateOnboardingStore' },
);

export function affiliateOnboardingStoreActions(): Actions {
  return affiliateOnboardingStore.getState().actions;
}
