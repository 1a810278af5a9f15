import { type FieldInputFilter, inputFilterValue } from './inputFilterValue';

/** What an input shows while its owner holds the reported value. */
export type FieldInputCorrection = { shown: string; reported: string };

/**
 * As typed, but never more decimals than count: the eye must not see an amount that isn't sent. The
 * point stays even when nothing may follow it, or the next digit would make 125 of 12.5.
 */
function decimalShown(typed: string, reported: string, precision: number | undefined): string {
  const [plain, integer, decimals] = /^(\d*)(?:\.(\d*))?$/.exec(typed) ?? [];
  if (plain === undefined) {
    return reported || typed;
  }
  if (decimals === undefined) {
    return integer!;
  }
  return `${integer}.${decimals.slice(0, precision)}`;
}

export function fieldInputCorrect(
  typed: string,
  filter: FieldInputFilter,
  precision?: number,
): FieldInputCorrection {
  const reported = inputFilterValue(typed, { filter, precision }) ?? '';
  if (filter === 'digits') {
    return { shown: typed, reported };
  }
  return filter === 'decimal'
    ? { shown: decimalShown(typed, reported, precision), reported }
    : { shown: reported, reported };
}

/** Keypads of many languages have only a comma. Pasted texts keep theirs: it may group thousands. */
export function decimalCommaTyped(typed: string, shown: string): string {
  const isTyped = typed.length === shown.length + 1 && !shown.includes(',');
  return isTyped ? typed.replace(',', '.') : typed;
}

const SIGNIFICANT = /[^\s/]/g;

/** How many characters that count stand before the caret; a filter moves the others about. */
export function caretCount(text: string, caret: number): number {
  return text.slice(0, caret).match(SIGNIFICANT)?.length ?? 0;
}

/** Where that many of them end. */
export function caretIndex(text: string, count: number): number {
  const ends = Array.from(text.matchAll(SIGNIFICANT), ({ index }) => index + 1);
  return ends[Math.min(count, ends.length) - 1] ?? 0;
}
