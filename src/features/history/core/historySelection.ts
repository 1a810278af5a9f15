import type { HistoryRouteParams } from '#/shared/appMode/historyNavigate';
import { type HistorySubTab, HistoryTab } from './historyTabs';

type FilterMarket = {
  name: string;
  /** Counts how often the list was opened for a market: each time it starts anew. */
  opening: number;
};

/** What the history shows. Sub-tabs that aren't offered give way to the first of their tab. */
export type HistorySelection = {
  /** The parameters that were last followed. */
  opened?: HistoryRouteParams;
  tab: HistoryTab;
  /** The chosen sub-tab of each tab. */
  subTabs: Partial<Record<HistoryTab, string>>;
  filterMarkets: Partial<Record<string, FilterMarket>>;
};

export const HISTORY_SELECTION_FIRST: HistorySelection = {
  tab: HistoryTab.Main,
  subTabs: {},
  filterMarkets: {},
};

/** Follows the parameters that the screen was opened with, the first time or again. */
export function historySelectionOpen(
  selection: HistorySelection,
  opened: HistoryRouteParams | undefined,
): HistorySelection {
  if (!opened || opened === selection.opened) return selection;
  const tab = Object.values(HistoryTab).find((known) => known === opened.tab);
  if (!tab) return { ...selection, opened };
  const { filterMarket: name, subTab } = opened;
  const { filterMarkets, subTabs } = selection;
  return {
    opened,
    tab,
    subTabs: subTab ? { ...subTabs, [tab]: subTab } : subTabs,
    filterMarkets:
      subTab && name
        ? {
            ...filterMarkets,
            [subTab]: { name, opening: (filterMarkets[subTab]?.opening ?? 0) + 1 },
          }
        : filterMarkets,
  };
}

export function historySubTabSelected<SubTab extends HistorySubTab>(
  { subTabs }: HistorySelection,
  tab: HistoryTab,
  offered: readonly SubTab[],
): SubTab | undefined {
  return offered.find((subTab) => subTab === subTabs[tab]) ?? offered[0];
}
