import { Decimal } from '#/shared/other/decimal';

/** An exponent of more digits, as a pasted text may have, would fill the memory with zeros. */
const DECIMAL_TEXT = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d{1,3})?$/i;

/** The decimal that a text or number spells, or nothing when it spells none. Never throws. */
export function convertDecimal(value: Decimal.Value | null | undefined): Decimal | undefined {
  if (value instanceof Decimal) return value.isFinite() ? value : undefined;
  const text = String(value ?? '').trim();
  return DECIMAL_TEXT.test(text) ? new Decimal(text) : undefined;
}
