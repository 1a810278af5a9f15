/*
 * Draws a row of market tabs in whichever tab style the caller passes, so the same code serves the
 * main navigation and the smaller filter among favourites. The Favorite tab is special: it shows a
 * star, or content given by the caller.
 */
import Star from 'lucide-react-native/icons/star';
import type { ReactNode } from 'react';
import { Icon, type TabContainerProps, type TabMember, TabSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { MarketListTab } from '../../core/list/MarketListTab';

type MarketListTabsProps = Omit<TabContainerProps<MarketListTab>, 'children'> & {
  /** The kind of tab to draw. */
  Tab: TabMember;
  tabs: MarketListTab[];
  /** In place of the star. */
  favoriteTabContent?: ReactNode;
};

/**
 * Favorite has no title here; the check in the render narrows it away before the lookup. Any other
 * new tab needs an entry.
 */
const TITLES = {
  [MarketListTab.Spot]: 'markets.type.spot',
  [MarketListTab.Margin]: 'markets.type.margin',
  [MarketListTab.Futures]: 'markets.type.futures',
  [MarketListTab.TradFi]: 'markets.type.tradFiFutures',
} as const;

export function MarketListTabs({ Tab, tabs, favoriteTabContent, ...props }: MarketListTabsProps) {
  // The default testID comes before the spread props, so a caller's own wins. Only the star gets
  // an accessibility label, since replacement content brings its own text.
  return (
    <Tab.Container testID="Markets/Tabs" {...props}>
      {tabs.map((tab) =>
        tab === MarketListTab.Favorite ? (
          <Tab
            accessibilityLabel={favoriteTabContent ? undefined : t('markets.type.favorite')}
            key={tab}
            value={tab}
          >
            {favoriteTabContent ?? (
              <Icon Icon={Star} color="accentOrange" colorFill="accentOrange" size={16} />
            )}
          </Tab>
        ) : (
          <TabSimple Tab={Tab} key={tab} title={t(TITLES[tab])} value={tab} />
        ),
      )}
    </Tab.Container>
  );
}
