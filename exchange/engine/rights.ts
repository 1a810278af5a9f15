import type { Account } from './accounts';
import { fail } from './fail';

const REFUSALS: Record<keyof Account['rights'], string> = {
  spotEnabled: 'Spot trading is switched off for this sub-account',
  collateralEnabled: 'Margin and futures are switched off for this sub-account',
};

/** Refuses what a main account has denied its sub-account. Converting counts as spot, a loan as margin. */
export function rightRequire({ rights }: Account, right: keyof Account['rights']): void {
  if (!rights[right]) fail(403, REFUSALS[right]);
}
