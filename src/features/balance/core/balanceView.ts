import type { BalanceTotal } from '#/shared/currency/balance/balanceTotal';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The ways to look at the user's funds; each names a field of a `BalanceTotal` entry. */
export const BalanceViewType = {
  Total: 'total',
  Main: 'main',
  Spot: 'spot',
  Margin: 'margin',
  /** Only the exchange's own token can be held. */
  Hold: 'hold',
  Earn: 'earn',
  Bots: 'bots',
} as const satisfies Record<string, keyof BalanceTotal[string]>;
export type BalanceViewType = EnumValue<typeof BalanceViewType>;

/** Links may name no view, or one that doesn't exist. */
export function balanceViewFromParam(type: unknown): BalanceViewType {
  return Object.values(BalanceViewType).find((view) => view === type) ?? BalanceViewType.Total;
}

/** The transfer that somebody who looks at this view most likely wants. */
export function balanceViewTransfer(view: BalanceViewType): { from: BalanceType; to: BalanceType } {
  if (view === BalanceViewType.Spot) return { from: BalanceType.Spot, to: BalanceType.Main };
  const from = view === BalanceViewType.Margin ? BalanceType.Collateral : BalanceType.Main;
  return { from, to: BalanceType.Spot };
}
