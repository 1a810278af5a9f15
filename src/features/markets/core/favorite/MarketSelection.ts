import type { EnumValue } from '#/shared/other/core/EnumValue';

export const CheckboxState = {
  Checked: 'checked',
  Error: 'error',
  Partial: 'partial',
  Unchecked: 'unchecked',
} as const;
export type CheckboxState = EnumValue<typeof CheckboxState>;

/** A market in a list where several can be chosen. */
export type MarketSelection = { market: string; state: CheckboxState };

export function marketSelectionMake(markets: string[]): MarketSelection[] {
  return markets.map((market) => ({ market, state: CheckboxState.Unchecked }));
}

export function marketSelectionSetAll(
  rows: MarketSelection[],
  state: CheckboxState,
): MarketSelection[] {
  return rows.map((row) => ({ ...row, state }));
}

/** Marks one row; marks of a refused confirmation end with it. */
export function marketSelectionSet(
  rows: MarketSelection[],
  market: string,
  state: CheckboxState,
): MarketSelection[] {
  const isRefused = rows.some((row) => row.state === CheckboxState.Error);
  const others = isRefused ? marketSelectionSetAll(rows, CheckboxState.Unchecked) : rows;
  return others.map((row) => (row.market === market ? { ...row, state } : row));
}

export function marketSelectionChecked(rows: MarketSelection[]): string[] {
  return rows.filter(({ state }) => state === CheckboxState.Checked).map(({ market }) => market);
}

/** The state of the checkbox that stands for all rows. */
export function marketSelectionMainState(rows: MarketSelection[]): CheckboxState {
  const { length } = marketSelectionChecked(rows);
  if (length === 0) return CheckboxState.Unchecked;
  return length === rows.length ? CheckboxState.Checked : CheckboxState.Partial;
}
