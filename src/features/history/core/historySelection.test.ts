/*
 * Checks which sub-tabs are offered for given features and plans, and how the selection follows
 * links. The second test is one chain: each opening starts from the selection before it, so its
 * steps can't be reordered.
 */
import { FeatureStatus } from '#/shared/other/features/featureStatus';
import {
  HISTORY_SELECTION_FIRST,
  historySelectionOpen,
  historySubTabSelected,
} from './historySelection';
import { HistoryTab, historySubTabsOf } from './historyTabs';

const PLANS = { hasBonusCampaign: false, hasEarn: false };

test('lists go with their products, and a tab without lists is empty', () => {
  const { Disabled, Enabled, Hidden } = FeatureStatus;
  const features = { earn: Hidden, futures: Disabled, launchpad: Enabled } as const;
  // Deposits are missing from the map and count as hidden, while futures are only disabled, which
  // still leaves "bonus" in place.
  expect(historySubTabsOf('main', features, PLANS)).toEqual(['transfer', 'launchpad', 'bonus']);
  expect(historySubTabsOf('main', features, { ...PLANS, hasEarn: true })).toEqual([
    'transfer',
    'investment',
    'flexEarn',
    'launchpad',
    'bonus',
  ]);
  expect(historySubTabsOf('collateral', features, PLANS)).toEqual([
    'collateralOrders',
    'collateralPositions',
    'funding',
  ]);
  expect(historySubTabsOf('collateral', {}, PLANS)).toEqual([]);
});

test('a link holds until its list is offered, and a market filters anew with each opening', () => {
  const link = { filterMarket: 'BTC_USDT', subTab: 'bots', tab: 'spot' };
  const opened = historySelectionOpen(HISTORY_SELECTION_FIRST, link);
  expect(opened.tab).toBe(HistoryTab.Spot);
  expect(historySubTabSelected(opened, opened.tab, ['orders', 'deals'])).toBe('orders');
  expect(historySubTabSelected(opened, opened.tab, ['orders', 'bots'])).toBe('bots');

  // The screen follows the same parameters once more when it consumes them.
  expect(historySelectionOpen(opened, link)).toBe(opened);
  // The copy has equal values but is a new object, so it counts as another opening: 1 becomes 2.
  const again = historySelectionOpen(opened, { ...link });
  expect(again.filterMarkets.bots).toEqual({ name: 'BTC_USDT', opening: 2 });

  // "orders" belongs to the spot tab, so the main tab falls back to its first list, and the choice
  // for spot stays.
  const misplaced = historySelectionOpen(again, { subTab: 'orders', tab: 'main' });
  expect(historySubTabSelected(misplaced, misplaced.tab, ['deposit'])).toBe('deposit');
  expect(misplaced.subTabs.spot).toBe('bots');
});
