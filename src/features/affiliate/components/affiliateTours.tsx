/*
 * Connects the affiliate screens to their guided tours. The view components wrap an element and
 * register it as a step, with an order, a title and a text, while the hooks start a tour through
 * the tooltip's ref. Whether a tour has been shown is kept in the onboarding store, one flag for
 * each tour, and the flag is set as the tour starts, so it isn't offered again while the flag
 * stands.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useEffect } from 'react';
import type { ScrollView, ViewProps } from 'react-native';
import { type TooltipHandle, TooltipView, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AffiliateTab } from '../core/affiliateEnums';
import {
  AffiliatePersonalDetailsOnboardingStep,
  AffiliateSingleCampaignOnboardingStep,
  type AffiliateTabsOnboardingStep,
  affiliateOnboardingStore,
  affiliateOnboardingStoreActions,
  affiliateTabsOnboardingIndex,
} from '../core/affiliateOnboarding';
import type { AffiliateCampaign } from '../core/api/affiliateCampaigns';

type Tour = RefObject<TooltipHandle | null>;

/**
 * A title or text given here replaces the translation that is otherwise looked up by the step's
 * name.
 */
type TabsStepProps = ViewProps & {
  step: AffiliateTabsOnboardingStep;
  title?: string;
  text?: string;
};

export function AffiliateTabsOnboardingView({ step, text, title, ...props }: TabsStepProps) {
  // Without a tab in the route the step is ordered as on the overview tab, since its place in the
  // tour depends on the tab.
  const tab = useRoute<'AffiliateProgram'>().params?.tab ?? AffiliateTab.Overview;
  return (
    <TooltipView
      {...props}
      name={title ?? t(`affiliate.onboarding.overview.${step}.title`)}
      order={affiliateTabsOnboardingIndex(step, tab)}
      text={text ?? t(`affiliate.onboarding.overview.${step}.description`)}
    />
  );
}

export function AffiliateSingleCampaignOnboardingView(props: ViewProps) {
  return (
    <TooltipView
      {...props}
      name={t('affiliate.onboarding.singleCampaign.edit.title')}
      order={AffiliateSingleCampaignOnboardingStep.Edit}
      text={t('affiliate.onboarding.singleCampaign.edit.description')}
    />
  );
}

export function AffiliatePersonalDetailsOnboardingView(props: ViewProps) {
  return (
    <TooltipView
      {...props}
      name={t('affiliate.onboarding.personalDetails.customizeProfile.title')}
      order={AffiliatePersonalDetailsOnboardingStep.CustomizeProfile}
      text={t('affiliate.onboarding.personalDetails.customizeProfile.description')}
    />
  );
}

type TabsTourOptions = {
  campaignScrollRef: RefObject<FlashListRef<AffiliateCampaign> | null>;
  overviewScrollViewRef: RefObject<ScrollView | null>;
  tooltip: Tour;
};

/** Asks for the tour of the tab that the route names, the first time that it does. */
export function useAffiliateTabsCopilotInit({
  campaignScrollRef,
  overviewScrollViewRef,
  tooltip,
}: TabsTourOptions): void {
  // Unlike the step view, this has no fallback: while the route names no tab, neither tour starts.
  const tab = useRoute<'AffiliateProgram'>().params?.tab;
  const isOverviewShown = useStore(
    affiliateOnboardingStore,
    (it) => it.isAffiliateOverviewOnboardingShown,
  );
  const isCampaignsShown = useStore(
    affiliateOnboardingStore,
    (it) => it.isAffiliateCampaignsOnboardingShown,
  );

  // The list is scrolled to its top first, as the tour begins there, and the flag is set before
  // the start. Setting it changes a dependency and runs the effect again, but that run finds the
  // flag true and does nothing. On the first visit to Campaigns, for example, the list scrolls,
  // the flag turns true and the tour starts; on a later visit neither branch applies. Each tab has
  // its own flag, so seeing one tour doesn't use up the other.
  useEffect(() => {
    if (tab === AffiliateTab.Overview && !isOverviewShown) {
      overviewScrollViewRef.current?.scrollTo({ y: 0 });
      affiliateOnboardingStoreActions().setAffiliateOverviewOnboardingShown(true);
      tooltip.current?.start();
    } else if (tab === AffiliateTab.Campaigns && !isCampaignsShown) {
      campaignScrollRef.current?.scrollToOffset({ animated: true, offset: 0 });
      affiliateOnboardingStoreActions().setAffiliateCampaignsOnboardingShown(true);
      tooltip.current?.start();
    }
  }, [campaignScrollRef, isCampaignsShown, isOverviewShown, overviewScrollViewRef, tab, tooltip]);
}

/**
 * The same pattern for a screen with a single tour. The tooltip must be mounted by the time the
 * effect runs: with an empty ref the start is skipped, though the flag has already been set.
 */
function useTourOnce(tooltip: Tour, isShown: boolean, setShown: (flag: boolean) => void): void {
  useEffect(() => {
    // Also ends the second run, which setting the flag brings about.
    if (isShown) return;
    setShown(true);
    tooltip.current?.start();
  }, [isShown, setShown, tooltip]);
}

/**
 * Binds the one-time tour to the campaign screen's own flag, so it runs independently of the tours
 * of the tabs.
 */
export function useAffiliateSingleCampaignCopilotInit(tooltip: Tour): void {
  useTourOnce(
    tooltip,
    useStore(affiliateOnboardingStore, (it) => it.isAffiliateSingleCampaignOnboardingShown),
    affiliateOnboardingStoreActions().setAffiliateSingleCampaignOnboardingShown,
  );
}

export function useAffiliatePersonalDetailsCopilotInit(tooltip: Tour): void {
  useTourOnce(
    tooltip,
    useStore(affiliateOnboardingStore, (it) => it.isAffiliatePersonalDetailsOnboardingShown),
    affiliateOnboardingStoreActions().setAffiliatePersonalDetailsOnboardingShown,
  );
}
