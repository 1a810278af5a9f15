import { envRegion } from '#/shared/env/utils/envRegion';
import { EarnFilterTabs } from './EarnFilterTabs';

export function earnFilterTabIsAvailable(tab: EarnFilterTabs): boolean {
  return envRegion().earn.plans[tab];
}

/** The kinds of plans that the region offers, the fixed ones first. */
export function earnFilterTabsAvailable(): EarnFilterTabs[] {
  return Object.values(EarnFilterTabs).filter(earnFilterTabIsAvailable);
}
