import type { ThemeColorName } from './designSystemColor';

/** The colour of a signed change: a rise, a fall or neither. */
export function colorFromChange(change: number): ThemeColorName {
  if (change === 0) return 'text';
  return change > 0 ? 'buttonBuy' : 'buttonSell';
}
