import { Decimal } from '#/shared/other/decimal';

const DECIMAL_TEXT = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i;

/** The decimal that a text or number spells, or nothing when it spells none. Never throws. */
export function convertDecimal(
  value: string | number | Decimal | null | undefined,
): Decimal | undefined {
  if (value instanceof Decimal) return value.isFinite() ? value : undefined;
  const text = String(value ?? '').trim();
  return DECIMAL_TEXT.test(text) ? new Decimal(text) : undefined;
}
