// The keys of the texts that filters and searches show, by the history's sub-tab.

const PLACEHOLDERS = new Map([
  ['bots', 'bots'],
  ['code', 'codes'],
  ['cognara', 'cognara'],
  ['collateralOrders', 'orders'],
  ['collateralPositions', 'marginPositions'],
  ['deals', 'orders'],
  ['deposit', 'all'],
  ['flexEarn', 'lending'],
  ['investment', 'lending'],
  ['orders', 'orders'],
  ['transfer', 'all'],
  ['withdraw', 'all'],
]);

export function getSearchPlaceholderBySubTab(subTab: string): string {
  return `history.placeholder.${PLACEHOLDERS.get(subTab) ?? 'default'}`;
}

export function getFilterTitleBySubTab(subTab: string): string {
  return `filter.title.${subTab}`;
}
