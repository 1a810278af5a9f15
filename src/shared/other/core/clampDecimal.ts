import { Decimal } from '#/shared/other/decimal';

/** Keeps a value within its optional bounds; when they contradict each other, `max` wins. */
export function clampDecimal(
  value: Decimal.Value,
  min?: Decimal.Value | null,
  max?: Decimal.Value | null,
): Decimal {
  const decimal = new Decimal(value);
  if (max != null && decimal.gt(max)) return new Decimal(max);
  if (min != null && decimal.lt(min)) return new Decimal(min);
  return decimal;
}
