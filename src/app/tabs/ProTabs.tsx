/*
 * Builds the pro app's tab navigator from three parts per tab: a screen behind a dynamic import, a
 * button for the bar, and a listener that reports presses. TabBar reads each tab's title and
 * button from its options, and the tabPress event it emits is what calls the listener. The loaders
 * other than home's also go to useTabsPreload.
 */
import type { ComponentType } from 'react';
import {
  tabsBuyClick,
  tabsMainClick,
  tabsMarketsClick,
  tabsTradeClick,
  tabsWalletClick,
} from '#/shared/capture/core/tabsCapture';
import { Pressable } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { screenLoaderMake } from '#/shared/navigation/core/screenLoaderMake';
import { Tab } from '#/shared/navigation/tab/Tab';
import type { TabBarButtonProps } from '#/shared/navigation/tab/TabScreenOptions';
import { TAB_BAR_ICON_SIZE } from '#/shared/navigation/tab/tabBarConstants';
import { tabContextRender } from '#/shared/navigation/tab/tabContextRender';
import { tabScreenHoc } from '#/shared/navigation/tab/tabScreenHoc';
import {
  TabBarIconBalance,
  TabBarIconMarkets,
  type TabBarIconProps,
  TabBarIconTrade,
} from './icons/tabBarIcons';
import { TabBar } from './TabBar';
import { TabBarButtonConvert } from './TabBarButtonConvert';
import { TabBarButtonMain } from './TabBarButtonMain';
import { useTabsPreload } from './useTabsPreload';

type TabBarButtonIconProps = TabBarButtonProps & { Icon: ComponentType<TabBarIconProps> };

/**
 * The props come from TabBar's cell and carry the press handlers, style and accessibility values,
 * so they must all reach Pressable. The children are the label, drawn under the icon; in the
 * column layout they are false, and the icon stands alone.
 */
function TabBarButtonIcon({ Icon, children, ...props }: TabBarButtonIconProps) {
  return (
    <Pressable {...props}>
      <Icon size={TAB_BAR_ICON_SIZE} />
      {children}
    </Pressable>
  );
}

/**
 * Exported, so that other code can share this very loader, and kept out of otherLoaders, so that
 * useTabsPreload isn't handed it.
 */
export const homeLoader = screenLoaderMake(() =>
  import('#/features/home/screens/HomeScreen').then((module) => module.HomeScreen),
);

const otherLoaders = {
  Markets: screenLoaderMake(() =>
    import('#/features/markets/screens/MarketsScreen').then((module) => module.MarketsScreen),
  ),
  Convert: screenLoaderMake(() =>
    import('#/features/convert/screens/ConvertScreen').then((module) => module.ConvertScreenTab),
  ),
  Trade: screenLoaderMake(() =>
    import('#/features/trade/screens/TradeScreen').then((module) => module.TradeScreen),
  ),
  Balance: screenLoaderMake(() =>
    import('#/features/balance/screens/BalanceScreen').then((module) => module.BalanceScreen),
  ),
};

/**
 * Wrapped once at module level to keep each component's identity stable; a new one per render
 * would remount its screen.
 */
const HomeTab = tabScreenHoc(homeLoader);
const MarketsTab = tabScreenHoc(otherLoaders.Markets);
const ConvertTab = tabScreenHoc(otherLoaders.Convert);
const TradeTab = tabScreenHoc(otherLoaders.Trade);
const BalanceTab = tabScreenHoc(otherLoaders.Balance);

/**
 * These wrappers fix the icon, since tabBarButton takes a component that gets only the cell's
 * props. Like the screens, they must stay outside ProTabs, or the buttons would remount with every
 * render.
 */
const MarketsButton = (props: TabBarButtonProps) => (
  <TabBarButtonIcon {...props} Icon={TabBarIconMarkets} />
);
const TradeButton = (props: TabBarButtonProps) => (
  <TabBarButtonIcon {...props} Icon={TabBarIconTrade} />
);
const BalanceButton = (props: TabBarButtonProps) => (
  <TabBarButtonIcon {...props} Icon={TabBarIconBalance} />
);

/** The pro app: five tabs and the bar that leads to them. */
export function ProTabs() {
  useTabsPreload(otherLoaders);

  // The listeners run on each press, even of the tab that is already open, because TabBar emits
  // the event before it looks at focus. Convert reports through tabsBuyClick and Balance through
  // tabsWalletClick, so the capture names don't match the route names.
  return (
    <Tab.Navigator TabBar={TabBar} screenLayout={tabContextRender}>
      <Tab.Screen
        component={HomeTab}
        listeners={{ tabPress: tabsMainClick }}
        name="Home"
        options={{ tabBarButton: TabBarButtonMain, title: t('tabs.home') }}
      />
      <Tab.Screen
        component={MarketsTab}
        listeners={{ tabPress: tabsMarketsClick }}
        name="Markets"
        options={{ tabBarButton: MarketsButton, title: t('tabs.markets') }}
      />
      <Tab.Screen
        component={ConvertTab}
        listeners={{ tabPress: tabsBuyClick }}
        name="Convert"
        options={{ tabBarButton: TabBarButtonConvert, title: t('tabs.convert') }}
      />
      <Tab.Screen
        component={TradeTab}
        listeners={{ tabPress: tabsTradeClick }}
        name="Trade"
        options={{ tabBarButton: TradeButton, title: t('tabs.trade') }}
      />
      <Tab.Screen
        component={BalanceTab}
        listeners={{ tabPress: tabsWalletClick }}
        name="Balance"
        options={{ tabBarButton: BalanceButton, title: t('tabs.balance') }}
      />
    </Tab.Navigator>
  );
}
