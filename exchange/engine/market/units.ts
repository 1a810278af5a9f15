import { Decimal } from '../decimal';

/** A whole number of the last of so many decimals, as text: 1205 with 2 decimals is "12.05". */
export function unitsText(units: number, decimals: number): string {
  if (decimals === 0) return String(units);
  const digits = String(Math.abs(units)).padStart(decimals + 1, '0');
  const split = digits.length - decimals;
  return `${units < 0 ? '-' : ''}${digits.slice(0, split)}.${digits.slice(split)}`;
}

export function unitsDecimal(units: number, decimals: number): Decimal {
  return new Decimal(`${units}e-${decimals}`);
}

/** How many whole units of the last decimal fit into a value. */
export function unitsFloor(value: string | number | Decimal, decimals: number): number {
  return new Decimal(value).times(new Decimal(10).pow(decimals)).floor().toNumber();
}
