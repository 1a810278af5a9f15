import { digitsOf, type FieldInputFilter, inputFilterValue } from './inputFilterValue';

/** What an input shows while its owner holds the reported value. */
export type FieldInputCorrection = {
  shown: string;
  reported: string;
  /** Shown instead while a keyboard composes it: a text that is rewritten then comes in twice. */
  composed?: string;
};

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
  text: string,
  filter: FieldInputFilter,
  precision?: number,
): FieldInputCorrection {
  const reported = inputFilterValue(text, { filter, precision }) ?? '';
  const shown = filter === 'decimal' ? decimalShown(text, reported, precision) : reported || text;
  return { shown, reported };
}

const DECIMAL = /^\d*\.?\d*$/;

/** Why an input shows no number, such as a pasted "65,000" or a count of "5.5". */
export function fieldInputFault(shown: string, filter?: FieldInputFilter): string | undefined {
  if (filter === 'decimal' && !DECIMAL.test(shown)) return 'validation.unreadable';
  return filter === 'count' && /\D/.test(shown) ? 'validation.wholeNumber' : undefined;
}

/** How much a change put in: nothing for a deletion, one character for a key, more for a paste. */
function insertedLength(typed: string, shown: string): number {
  const shorter = Math.min(typed.length, shown.length);
  let start = 0;
  while (start < shorter && typed[start] === shown[start]) start += 1;
  let end = 0;
  while (end < shorter - start && typed.at(-1 - end) === shown.at(-1 - end)) end += 1;
  return typed.length - end - start;
}

/**
 * A key that doesn't belong into a number does nothing: a letter would empty the amount, or make
 * 100000 of "1e5". Keypads of many languages have only a comma.
 */
function decimalTyped(typed: string, shown: string): string {
  // A paste that was refused is there to be corrected.
  if (!DECIMAL.test(shown)) return typed;
  const text = typed.replace(',', '.');
  return DECIMAL.test(text) ? text : shown;
}

/** The point stays for the eye, or "5.5" would become 55. */
function countTyped(typed: string, shown: string): string {
  return /[^\d.,]/.test(typed) && !/[^\d.,]/.test(shown) ? shown : typed;
}

const GROUPED =
  /^[1-9]\d{0,2}(?<group>[\s'’.,])\d{3}(?:\k<group>\d{3})*(?:(?!\k<group>)(?<point>[.,])\d+)?$/;

/**
 * A copied amount in plain notation if it can mean only one: "1,234.5", "1.234,5", "1 234" or "0,05".
 * "1,234" stays as it is, since a wrong guess would cost a factor of 1000.
 */
function numberPasted(pasted: string): string {
  const text = pasted.trim();
  const { group, point } = GROUPED.exec(text)?.groups ?? {};
  if (!group) return text.replace(/^(\d+),(\d+)$/, '$1.$2');
  const isClear = point || !/[.,]/.test(group) || text.split(group).length > 2;
  return isClear ? text.replaceAll(group, '').replace(',', '.') : text;
}

/** "１２．５" and "١٢٫٥" are 12.5, while "5²" isn't 52. */
function digitsPlain(text: string): string {
  return text
    .replace(/[\uff0c-\uff19]/g, (wide) => wide.normalize('NFKC'))
    .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 0xf))
    .replace(/[\u066b\u3002]/g, '.');
}

type TakeOptions = {
  /** Typed, however much of it came at once. */
  isComposed?: boolean;
  maxLength?: number;
};

/**
 * What a change leaves in a filtered input. Its length counts only now: the browser would cut the
 * last digit off a pasted "319 602".
 */
export function fieldInputTake(
  changed: string,
  shown: string,
  filter: FieldInputFilter,
  { isComposed, maxLength = Number.POSITIVE_INFINITY }: TakeOptions = {},
): string {
  const typed = digitsPlain(changed);
  const inserted = insertedLength(typed, shown);
  if (filter === 'decimal' || filter === 'count') {
    // A pasted number is never cut: it would become another one.
    if (inserted > 1 && !isComposed) return numberPasted(typed);
    const text = filter === 'count' ? countTyped(typed, shown) : decimalTyped(typed, shown);
    return inserted && digitsOf(text).length > maxLength ? shown : text;
  }
  const text = filter === 'digits' ? digitsOf(typed) : inputFilterValue(typed, { filter })!;
  // A full field takes no key, also in its middle.
  return inserted === 1 && text.length > maxLength ? shown : text.slice(0, maxLength);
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
