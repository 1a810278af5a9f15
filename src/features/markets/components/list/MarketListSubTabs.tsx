/*
 * Draws the filter tabs for the kind of currency, in the order of a fixed table. The selected
 * value and its change handler come from the parent through the props.
 */
import { type TabContainerProps, TabFilter, TabSimple } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { MarketListSubTab } from '../../core/list/MarketListSubTab';

/**
 * The const assertion keeps each title a literal type instead of a plain string.
 */
const TABS = [
  { value: MarketListSubTab.All, title: 'markets.asset.all' },
  { value: MarketListSubTab.Crypto, title: 'markets.asset.crypto' },
  { value: MarketListSubTab.Stable, title: 'markets.asset.stable' },
  { value: MarketListSubTab.Fiat, title: 'markets.asset.fiat' },
] as const;

/** Narrows a list to pairs of one kind of currency. */
export function MarketListSubTabs(props: Omit<TabContainerProps<MarketListSubTab>, 'children'>) {
  const { isFiatMarketTabVisible } = envRegion();
  // Only the Fiat tab depends on the region. The size comes before the spread props, so a caller
  // can override it.
  return (
    <TabFilter.Container size="s" {...props}>
      {TABS.map(
        ({ title, value }) =>
          (value !== MarketListSubTab.Fiat || isFiatMarketTabVisible) && (
            <TabSimple
              Tab={TabFilter}
              key={value}
              testID={`Markets/subTabs/${value}`}
              title={t(title)}
              value={value}
            />
          ),
      )}
    </TabFilter.Container>
  );
}
