/*
 * Shows one of two tabs, chosen by the route param and not by local state. A press on a tab writes
 * `initialTab` into the params, the route changes, and the next render picks the matching content.
 * The list of baskets is open to guests, while the user's plans need a login and otherwise give
 * way to the not-authorized state.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  RemoveInsets,
  Screen,
  ScreenStateNotAuthorized,
  TabNavigation,
  TabsSimple,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BundlesMyPlansSection } from '../components/plans/BundlesMyPlansSection';
import { BundlesPresetList } from '../components/presets/BundlesPresetList';

/**
 * The first entry is also the fallback, so a new order here changes which tab opens when the route
 * names none, or one that isn't listed. The same words end the `bundles.tab.` translation keys.
 */
const HALVES = ['availablePlans', 'myPlans'] as const;

/** The catalogue of baskets, and the user's own plans. */
export function BundlesHomeScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { name, params } = useRoute<'BundlesHome'>();
  // The route holds the choice, so that a link can change it while the screen is open.
  const half = HALVES.find((each) => each === params?.initialTab) ?? HALVES[0];

  useNavigationOptions(navigation, { headerTitle: t('bundles.title') });

  return (
    <Screen testID={name}>
      <Screen.ContentView>
        <TabsSimple
          onValueChange={(initialTab) => navigation.setParams({ initialTab })}
          selectedValue={half}
          style={{ flexShrink: 0 }}
          Tab={TabNavigation}
          tabTestID="BundlesTab"
          titleOf={(value) => t(`bundles.tab.${value}`)}
          values={HALVES}
        />
        {half === 'availablePlans' && <BundlesPresetList />}
        {half === 'myPlans' && isLoggedIn && <BundlesMyPlansSection />}
        {half === 'myPlans' && !isLoggedIn && (
          <RemoveInsets noBottom noHorizontal style={{ flex: 1 }}>
            <ScreenStateNotAuthorized />
          </RemoveInsets>
        )}
      </Screen.ContentView>
    </Screen>
  );
}
