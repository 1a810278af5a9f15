/*
 * Decides which lists each tab of the history offers and which of them can be searched.
 * `historySubTabsOf` picks the rules of a tab, and `shown` keeps those whose condition holds,
 * given the app's features and, for the main tab, what the user has. The order of the rules is the
 * order of the result, and its first entry is what `historySubTabSelected` falls back to.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHidden } from '#/shared/other/features/featureStatus';

export const HistoryTab = {
  Main: 'main',
  Spot: 'spot',
  Collateral: 'collateral',
  Reports: 'reports',
} as const;
export type HistoryTab = EnumValue<typeof HistoryTab>;

type HistoryMainSubTab =
  | 'deposit'
  | 'withdraw'
  | 'transfer'
  | 'code'
  | 'investment'
  | 'flexEarn'
  | 'launchpad'
  | 'miningPool'
  | 'bonus';
type HistorySpotSubTab =
  'orders' | 'deals' | 'convert' | 'autoInvest' | 'bundles' | 'bots' | 'cognara';
type HistoryCollateralSubTab =
  'collateralOrders' | 'collateralPositions' | 'funding' | 'borrow' | 'institutionalLoan';
export type HistorySubTab = HistoryMainSubTab | HistorySpotSubTab | HistoryCollateralSubTab;

/** What the user has, whatever the features say: a list with something in it stays. */
export type HistoryPlans = {
  /** Earn plans, running or finished. */
  hasEarn: boolean;
  /**
   * Keeps "bonus" in place while futures are hidden.
   */
  hasBonusCampaign: boolean;
};

type Rule = readonly [subTab: HistorySubTab, isShown: boolean];

/**
 * An empty array drops a rule from the result. The cast narrows the type without a check, so each
 * caller has to list only sub-tabs of its own tab.
 */
const shown = <SubTab extends HistorySubTab>(rules: readonly Rule[]): SubTab[] =>
  rules.flatMap(([subTab, isShown]) => (isShown ? (subTab as SubTab) : []));

function historyTabsMain(features: FeatureMap, plans: HistoryPlans): HistoryMainSubTab[] {
  // A user with plans keeps both earn lists after the product is hidden; otherwise past records
  // would be out of reach.
  const hasEarn = !featureIsHidden(features.earn) || plans.hasEarn;
  return shown([
    ['deposit', !featureIsHidden(features.deposit)],
    ['withdraw', !featureIsHidden(features.withdraw)],
    ['transfer', true],
    ['code', !featureIsHidden(features.kxCode)],
    ['investment', hasEarn],
    ['flexEarn', hasEarn],
    ['launchpad', !featureIsHidden(features.launchpad)],
    ['miningPool', !featureIsHidden(features.miningPool)],
    ['bonus', !featureIsHidden(features.futures) || plans.hasBonusCampaign],
  ]);
}

/**
 * The first three don't depend on features, so this tab is never empty and starts with the orders.
 */
function historyTabsSpot(features: FeatureMap): HistorySpotSubTab[] {
  const hasAutoInvest = !featureIsHidden(features.autoInvest);
  return shown([
    ['orders', true],
    ['deals', true],
    ['convert', true],
    ['autoInvest', hasAutoInvest],
    ['bundles', hasAutoInvest],
    ['bots', !featureIsHidden(features.tradingBot)],
    ['cognara', !featureIsHidden(features.aiTradingBot)],
  ]);
}

function historyTabsCollateral(features: FeatureMap): HistoryCollateralSubTab[] {
  const hasFutures = !featureIsHidden(features.futures);
  // Margin alone is enough for orders and positions, but funding needs futures. With all four
  // features hidden the tab is empty.
  const hasPositions = hasFutures || !featureIsHidden(features.margin);
  return shown([
    ['collateralOrders', hasPositions],
    ['collateralPositions', hasPositions],
    ['funding', hasFutures],
    ['borrow', !featureIsHidden(features.borrow)],
    ['institutionalLoan', !featureIsHidden(features.institutionalLoan)],
  ]);
}

/**
 * Takes any string: the reports tab and unknown names have no sub-tabs and give an empty list.
 */
export function historySubTabsOf(
  tab: string,
  features: FeatureMap,
  plans: HistoryPlans,
): HistorySubTab[] {
  if (tab === HistoryTab.Main) return historyTabsMain(features, plans);
  if (tab === HistoryTab.Spot) return historyTabsSpot(features);
  return tab === HistoryTab.Collateral ? historyTabsCollateral(features) : [];
}

/**
 * The elements are checked against the known sub-tabs, while the wider type of the set lets `has`
 * take undefined.
 */
const SEARCHED: ReadonlySet<string | undefined> = new Set<HistorySubTab>([
  'deposit',
  'withdraw',
  'transfer',
  'code',
  'investment',
  'flexEarn',
  'orders',
  'deals',
  'bots',
  'cognara',
  'collateralOrders',
  'collateralPositions',
]);

/**
 * Without a sub-tab the answer is false, since undefined isn't in the set.
 */
export function historySubTabHasSearch(subTab: HistorySubTab | undefined): boolean {
  return SEARCHED.has(subTab);
}
