/*
 * Shows one analytics tab at a time, with the row of tabs in the header. The chosen tab lives in
 * the route's params and not in local state: a press writes it with `setParams`, and the next
 * render derives the selected tab and its body from there. A link that carries a tab therefore
 * takes the same path as a press.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Screen, ScreenStateNotAuthorized, TabNavigation, TabsSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AnalyticsTab } from '#/shared/navigation/routeValues/AnalyticsTab';
import { objectKeys } from '#/shared/other/core/objectKeys';
import { featureIsCollateralHidden } from '#/shared/other/features/featureCombined';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AnalyticsAccountTab } from '../components/tabs/AnalyticsAccountTab';
import { AnalyticsCollateralTab } from '../components/tabs/AnalyticsCollateralTab';
import { AnalyticsTotalTab } from '../components/tabs/AnalyticsTotalTab';
import { AnalyticsVolumeTab } from '../components/tabs/AnalyticsVolumeTab';

/** In the order of the row. */
const BODIES = {
  [AnalyticsTab.Account]: AnalyticsAccountTab,
  [AnalyticsTab.Total]: AnalyticsTotalTab,
  [AnalyticsTab.Collateral]: AnalyticsCollateralTab,
  [AnalyticsTab.Volume]: AnalyticsVolumeTab,
};

type AnalyticsTabsProps = {
  tabs: AnalyticsTab[];
  selectedValue: AnalyticsTab;
  onValueChange: (tab: AnalyticsTab) => void;
};

/**
 * Each tab's value becomes part of its translation key, so a new tab needs a text under
 * `analytics.tabs`.
 */
function AnalyticsTabs({ tabs, ...props }: AnalyticsTabsProps) {
  return (
    <TabsSimple
      {...props}
      size="l"
      testID="Analytics/Tabs"
      Tab={TabNavigation}
      titleOf={(tab) => t(`analytics.tabs.${tab}`)}
      values={tabs}
    />
  );
}

/** How the user's portfolio has done. A tab that isn't there gives way to the first. */
export function AnalyticsScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'Analytics'>();
  const isCollateralHidden = featureIsCollateralHidden(useAppFeatures());
  const tabs = objectKeys(BODIES).filter(
    (tab) => tab !== AnalyticsTab.Collateral || !isCollateralHidden,
  );
  // The search runs over the visible tabs and not over BODIES, so a param that asks for the hidden
  // collateral tab is treated like an unknown one.
  const selected = tabs.find((tab) => tab === params?.tab) ?? AnalyticsTab.Account;
  const Body = BODIES[selected];

  // Comes after the other hooks, and no return precedes it, so the same hooks run whether or not
  // the user is logged in.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID={name}>
      <Screen.Header>
        <AnalyticsTabs
          onValueChange={(tab) => navigation.setParams({ tab })}
          selectedValue={selected}
          tabs={tabs}
        />
      </Screen.Header>
      <Body />
    </Screen>
  );
}
