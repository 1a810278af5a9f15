/*
 * Decides what a visitor to the affiliate programme sees and runs the tabs for those who take
 * part. Users who are logged out or have no affiliate profile get the landing screen; the others
 * get the tabs once the profile request has finished. The selected tab is kept in the route's
 * params and nowhere else: the tab bar and the pager both write it there, and it comes back to
 * them as a prop. The tours share the scroll refs and the tooltip with the pages.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { type ScrollView, View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseTab,
  ScreenStateLoading,
  SPACE,
  StyleScopeProvider,
  TabNavigation,
  TabPager,
  TooltipProvider,
  useInsets,
  useStore,
  useTheme,
  useTooltip,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { objectValues } from '#/shared/other/core/objectValues';
import { AttentionDot } from '../components/AttentionDot';
import { AffiliateGate, AffiliateScreenAbsent } from '../components/affiliateStates';
import { useAffiliateTabsCopilotInit } from '../components/affiliateTours';
import { AffiliateCampaignsTab } from '../components/campaigns/AffiliateCampaignsTab';
import { AffiliateOverviewTab } from '../components/program/AffiliateOverviewTab';
import { AffiliatePaymentsTab } from '../components/program/AffiliatePaymentsTab';
import { ProgramHeaderRight } from '../components/program/ProgramHeaderRight';
import { useRaisedHeader } from '../components/useRaisedHeader';
import { AffiliateTab } from '../core/affiliateEnums';
import {
  affiliateOnboardingStore,
  affiliateOnboardingStoreActions,
} from '../core/affiliateOnboarding';
import type { AffiliateCampaign } from '../core/api/affiliateCampaigns';
import { affiliateProfileQuery } from '../core/api/affiliateProfile';
import { affiliateSettingsQuery } from '../core/api/affiliateSettings';
import { AffiliateLandingScreen } from './AffiliateLandingScreen';

/**
 * Gives the tab bar its order and is the list that a tab named by the route is checked against.
 * The pages are written out by hand in the pager, so a new enum value needs a page there as well.
 */
const TABS = objectValues(AffiliateTab);

/**
 * The tab bar and the pager are given the same object of this type, which keeps a press and a
 * swipe in step.
 */
type Selection = { onValueChange: (tab: AffiliateTab) => void; selectedValue: AffiliateTab };

function AffiliateTabs(selection: Selection) {
  const { color } = useTheme();
  const { left, right } = useInsets();
  // Selects the single flag, so other changes in the onboarding store need not render the tabs
  // again.
  const hasDot = useStore(affiliateOnboardingStore, (state) => state.isCampaignTabDotIndicator);
  return (
    <View style={{ backgroundColor: color.bgLayer1, paddingLeft: left, paddingRight: right }}>
      <TabNavigation.Container {...selection}>
        {TABS.map((tab) => (
          <TabNavigation key={tab} testID={`AffiliateTab/${tab}`} value={tab}>
            <TabNavigation.Title>{t(`affiliate.program.tab.${tab}`)}</TabNavigation.Title>
            {hasDot && tab === AffiliateTab.Campaigns && <AttentionDot right={-8} top={10} />}
          </TabNavigation>
        ))}
      </TabNavigation.Container>
    </View>
  );
}

function AffiliateTabsPager() {
  const navigation = useNavigation();
  const insets = useInsets();
  const named = useRoute<'AffiliateProgram'>().params?.tab;
  // The param may be absent or name no known tab. In both cases the search finds nothing and the
  // overview is taken.
  const tab = TABS.find((each) => each === named) ?? AffiliateTab.Overview;
  const tooltip = useTooltip();
  // Created here rather than in the pages, because the tour hook needs to scroll lists that belong
  // to two different tabs.
  const overviewScrollViewRef = useRef<ScrollView>(null);
  const campaignScrollRef = useRef<FlashListRef<AffiliateCampaign>>(null);

  useRaisedHeader(<ProgramHeaderRight />);
  useAffiliateTabsCopilotInit({ campaignScrollRef, overviewScrollViewRef, tooltip });
  // Opened without a param, named is undefined and tab is the overview, so the param is written.
  // On the next run the two are equal and nothing more is set, which is what ends the cycle.
  useEffect(() => {
    // The tours go by the tab that the route names.
    if (named !== tab) navigation.setParams({ tab });
    // Tied to the selected tab and not to a press, so the dot also goes when the tab is reached by
    // a swipe or named by the route.
    if (tab === AffiliateTab.Campaigns) {
      affiliateOnboardingStoreActions().setCampaignTabDotIndicator(false);
    }
  }, [named, navigation, tab]);

  // Choosing a tab only changes the route's param. The new selection arrives with the render that
  // follows, so no local state can drift away from the route.
  const selection: Selection = {
    onValueChange: (next) => navigation.setParams({ tab: next }),
    selectedValue: tab,
  };
  return (
    <TooltipProvider ref={tooltip}>
      <View style={{ flex: 1 }} testID="AffiliateProgram">
        <AffiliateTabs {...selection} />
        {/* Each page is a screen of its own, which begins under the tabs. */}
        <StyleScopeProvider insets={{ ...insets, top: SPACE.l }}>
          <TabPager {...selection}>
            <BaseTab tab={AffiliateTab.Overview}>
              <AffiliateOverviewTab scrollViewRef={overviewScrollViewRef} />
            </BaseTab>
            <BaseTab tab={AffiliateTab.Campaigns}>
              <AffiliateCampaignsTab listRef={campaignScrollRef} />
            </BaseTab>
            <BaseTab tab={AffiliateTab.Payments}>
              <AffiliatePaymentsTab />
            </BaseTab>
          </TabPager>
        </StyleScopeProvider>
      </View>
    </TooltipProvider>
  );
}

/**
 * Asks in two steps: the settings tell whether there is a profile, and only then is it requested.
 * A profile request that failed counts as fetched too, so an error opens the tabs instead of
 * leaving the loading state up for good.
 */
function Program() {
  const settings = useQuery(affiliateSettingsQuery());
  const hasProfile = settings.data?.hasProfile;
  // Compared with true because hasProfile is undefined until the settings arrive, and the request
  // must not start on a guess.
  const profile = useQuery(affiliateProfileQuery(), { enabled: hasProfile === true });
  // Catches null and undefined but not false. Not knowing yet is thereby kept apart from having no
  // profile, and an affiliate is not shown the landing screen while the settings load.
  if (hasProfile == null) return <AffiliateScreenAbsent query={settings} />;
  if (!hasProfile) return <AffiliateLandingScreen />;
  // The first tour explains the profile: it must not begin without it.
  return profile.data || profile.isFetched ? <AffiliateTabsPager /> : <ScreenStateLoading />;
}

/** An affiliate's working screen. Everybody else is shown what the programme is. */
export function AffiliateProgramScreen() {
  // Settled before the gate and the settings query are mounted, so a visitor who is logged out
  // sets off neither.
  if (!useIsLoggedIn()) return <AffiliateLandingScreen />;
  return (
    <AffiliateGate>
      <Program />
    </AffiliateGate>
  );
}
