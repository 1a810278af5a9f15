/*
 * Lists the user's active earn plans under a row of tabs. The selected tab comes from
 * useEarnActivePlansTab and goes to both the tabs and the list, which keeps the two in step. A
 * guest sees the screen for users who are not logged in.
 */
import { EarnActivePlansList } from '#/features/earn/components/active/EarnActivePlansList';
import { EarnActivePlansTabs } from '#/features/earn/components/active/EarnActivePlansTabs';
import { useEarnActivePlansTab } from '#/features/earn/utils/earnKindSelection';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Screen, ScreenStateNotAuthorized, SPACE, useInsets } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';

/** The user's running plans. */
export function LiteEarnPlansScreen() {
  const navigation = useNavigation();
  const { left, right } = useInsets();
  const { onValueChange, selectedTab } = useEarnActivePlansTab();
  useNavigationOptions(navigation, { headerTitle: t('liteEarn.overview.activePlans') });
  // This return has to stay below the other hooks: they then run in the same order for guests, and
  // the header title is set for them too.
  if (!useIsLoggedIn()) return <ScreenStateNotAuthorized />;
  return (
    <Screen testID="LiteEarnPlans">
      <Screen.ContentView replaceWithPadding={false}>
        <EarnActivePlansTabs
          onValueChange={onValueChange}
          selectedValue={selectedTab}
          style={{ marginLeft: left, marginRight: right, marginTop: SPACE.l }}
        />
        <EarnActivePlansList selectedTab={selectedTab} />
      </Screen.ContentView>
    </Screen>
  );
}
