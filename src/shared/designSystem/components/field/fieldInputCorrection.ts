import { type FieldInputFilter, inputFilterValue } from './inputFilterValue';

/** What an input shows while its owner holds the reported value. */
export type FieldInputCorrection = { shown: string; reported: string };

/**
 * As typed, but never more decimals than count: the eye must not see an amount that isn't sent. The
 * point stays even when nothing may follow it, or the next digit would make 125 of 12.5.
 */
function decimalShown(typed: string, reported: string, precision: number | undefined): string {
  const [plain, integer, decimals] = /^(\d*)(?:\.(\d*))?$/.exec(typed) ?? [];
  if (plain === undefined) return reported || typed;
  if (decimals === undefined) return integer!;
  return `${integer}.${decimals.slice(0, precision)}`;
}

export function fieldInputCorrect(
  typed: string,
  filter: FieldInputFilter,
  precision?: number,
): FieldInputCorrection {
  const reported = inputFilterValue(typed, { filter, precision }) ?? '';
  if (filter === 'digits') return { shown: typed, reported };
  return filter === 'decimal'
    ? { shown: decimalShown(typed, reported, precision), reported }
    : { shown: reported, reported };
}

const DECIMAL = /^\d*\.?\d*$/;

/** Whether an input shows a paste that was refused, such as "65,000". */
export function decimalIsUnreadable(shown: string): boolean {
  return !DECIMAL.test(shown);
}

/** What a change put in: nothing for a deletion, one character for a key, more for a paste. */
function textInserted(typed: string, shown: string): string {
  const shorter = Math.min(typed.length, shown.length);
  let start = 0;
  while (start < shorter && typed[start] === shown[start]) start += 1;
  let end = 0;
  while (end < shorter - start && typed.at(-1 - end) === shown.at(-1 - end)) end += 1;
  return typed.slice(start, typed.length - end);
}

/**
 * A key that doesn't belong into a number does nothing: a letter would empty the amount, or make
 * 100000 of "1e5". Keypads of many languages have only a comma.
 */
export function decimalTyped(typed: string, shown: string): string {
  if (textInserted(typed, shown).length > 1) return decimalPasted(typed);
  // A paste that was refused is there to be corrected.
  if (decimalIsUnreadable(shown)) return typed;
  const text = typed.replace(',', '.');
  return DECIMAL.test(text) ? text : shown;
}

const GROUPED =
  /^[1-9]\d{0,2}(?<group>[\s'’.,])\d{3}(?:\k<group>\d{3})*(?:(?!\k<group>)(?<point>[.,])\d+)?$/;

/**
 * A copied amount in plain notation if it can mean only one: "1,234.5", "1.234,5", "1 234" or "0,05".
 * "1,234" stays as it is, since a wrong guess would cost a factor of 1000.
 */
export function decimalPasted(pasted: string): string {
  const text = pasted.trim();
  const { group, point } = GROUPED.exec(text)?.groups ?? {};
  if (!group) return text.replace(/^(\d+),(\d+)$/, '$1.$2');
  const isClear = point || !/[.,]/.test(group) || text.split(group).length > 2;
  return isClear ? text.replaceAll(group, '').replace(',', '.') : text;
}

const SIGNIFICANT = /[^\s/]/g;

/** How many characters that count stand before the caret; a filter moves the others about. */
export function caretCount(text: string, caret = text.length): number {
  return text.slice(0, caret).match(SIGNIFICANT)?.length ?? 0;
}

/** Where that many of them end. */
export function caretIndex(text: string, count: number): number {
  const ends = Array.from(text.matchAll(SIGNIFICANT), ({ index }) => index + 1);
  return ends[Math.min(count, ends.length) - 1] ?? 0;
}
