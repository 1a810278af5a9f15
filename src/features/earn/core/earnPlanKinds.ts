import { envRegionEarn } from '#/shared/env/utils/envRegion';
import { EarnFilterTabs } from './EarnFilterTabs';

export function earnFilterTabIsAvailable(tab: EarnFilterTabs): boolean {
  const { fixed, flex } = envRegionEarn().plans;
  return tab === EarnFilterTabs.Fixed ? fixed : flex;
}

/** The kinds of plans that the region offers, the fixed ones first. */
export function earnFilterTabsAvailable(): EarnFilterTabs[] {
  return Object.values(EarnFilterTabs).filter(earnFilterTabIsAvailable);
}

export function earnFilterTabDefault(): EarnFilterTabs {
  return earnFilterTabsAvailable()[0] ?? EarnFilterTabs.Flex;
}

/** The kind that a route asks for, if the region offers it. A link may ask for anything. */
export function earnFilterTabFromSubType(subType?: string): EarnFilterTabs {
  return earnFilterTabsAvailable().find((tab) => tab === subType) ?? earnFilterTabDefault();
}

export function earnFilterTabsHasMultiple(): boolean {
  return earnFilterTabsAvailable().length > 1;
}
