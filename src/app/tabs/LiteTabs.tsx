/*
 * Builds the lite app's tab navigator so that only the main screen's code comes with it. The other
 * three screens sit behind dynamic imports, and their loaders serve twice: tabScreenHoc turns each
 * into a tab's component, and useTabsPreload receives the same objects when the tabs are drawn.
 */
import { LiteTabBar } from '#/features/lite/components/tabBar/LiteTabBar';
import { LiteMainScreen } from '#/features/lite/screens/LiteMainScreen';
import { t } from '#/shared/localization/t';
import { screenLoaderMake } from '#/shared/navigation/core/screenLoaderMake';
import { Tab } from '#/shared/navigation/tab/Tab';
import { tabContextRender } from '#/shared/navigation/tab/tabContextRender';
import { tabScreenHoc } from '#/shared/navigation/tab/tabScreenHoc';
import { useTabsPreload } from './useTabsPreload';

const laterLoaders = {
  LiteBalance: screenLoaderMake(() =>
    import('#/features/lite/balance/LiteBalanceScreen').then((module) => module.LiteBalanceScreen),
  ),
  LiteEarn: screenLoaderMake(() =>
    import('#/features/lite/earn/LiteEarnScreen').then((module) => module.LiteEarnScreen),
  ),
  LiteExplore: screenLoaderMake(() =>
    import('#/features/lite/explore/LiteExploreScreen').then((module) => module.LiteExploreScreen),
  ),
};

/**
 * Its loader hands over a component that is imported statically above, so this tab has no separate
 * code to wait for.
 */
const MainTab = tabScreenHoc(screenLoaderMake(() => LiteMainScreen));
/**
 * The wrapped components are made once, outside LiteTabs: made during a render, they would be new
 * component types each time, and React would remount the screens and lose their state.
 */
const BalanceTab = tabScreenHoc(laterLoaders.LiteBalance);
const EarnTab = tabScreenHoc(laterLoaders.LiteEarn);
const ExploreTab = tabScreenHoc(laterLoaders.LiteExplore);

/** The lite app: four tabs under a bar that floats over them. */
export function LiteTabs() {
  useTabsPreload(laterLoaders);

  return (
    <Tab.Navigator TabBar={LiteTabBar} screenLayout={tabContextRender}>
      <Tab.Screen component={MainTab} name="LiteMain" options={{ title: t('lite.tab.main') }} />
      <Tab.Screen
        component={BalanceTab}
        name="LiteBalance"
        options={{ title: t('lite.tab.balance') }}
      />
      <Tab.Screen component={EarnTab} name="LiteEarn" options={{ title: t('lite.tab.earn') }} />
      <Tab.Screen
        component={ExploreTab}
        name="LiteExplore"
        options={{ title: t('lite.tab.explore') }}
      />
    </Tab.Navigator>
  );
}
