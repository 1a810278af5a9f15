import { editStart, type FieldInputEdit } from './fieldInputEdit';
import {
  digitsOf,
  expiryMonthFill,
  type FieldInputFilter,
  inputFilterValue,
} from './inputFilterValue';
import { textVisible } from './textVisible';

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

/** How the text of an input is read. */
export type FieldInputRule = {
  filter?: FieldInputFilter;
  maxLength?: number;
  precision?: number;
  /** What a text without a filter means; null for one that counts as it was written. */
  textRead: ((text: string) => string) | null;
};

export function fieldInputCorrect(
  text: string,
  { filter, precision, textRead }: FieldInputRule,
): FieldInputCorrection {
  if (!filter) {
    const shown = textRead ? textVisible(text) : text;
    return { shown, reported: textRead ? textRead(shown) : text };
  }
  const reported = inputFilterValue(text, { filter, precision }) ?? '';
  if (filter === 'decimal') return { shown: decimalShown(text, reported, precision), reported };
  return { shown: filter === 'level' ? text : reported || text, reported };
}

/** What is or may become a number. */
const NUMBER = { decimal: /^\d*\.?\d*$/, level: /^-?\d*\.?\d*$/ };

/** Why an input shows no number, such as a pasted "65,000" or a count of "5.5". */
export function fieldInputFault(shown: string, filter?: FieldInputFilter): string | undefined {
  if (filter === 'count') return /\D/.test(shown) ? 'validation.wholeNumber' : undefined;
  const isNumber = filter === 'decimal' || filter === 'level';
  return isNumber && !NUMBER[filter].test(shown) ? 'validation.unreadable' : undefined;
}

/**
 * A key that doesn't belong into a number does nothing: a letter would empty the amount, or make
 * 100000 of "1e5". Keypads of many languages have only a comma.
 */
function decimalTyped(typed: string, shown: string, number: RegExp): string {
  // A paste that was refused is there to be corrected. A comma that ends it groups nothing any more.
  if (!number.test(shown)) return typed.replace(/^(-?\d+),$/, '$1.');
  const text = typed.replace(',', '.');
  return number.test(text) ? text : shown;
}

/** The point stays for the eye, or "5.5" would become 55. */
function countTyped(typed: string, shown: string): string {
  return /[^\d.,]/.test(typed) && !/[^\d.,]/.test(shown) ? shown : typed;
}

const GROUPED =
  /^-?[1-9]\d{0,2}(?<group>[\s'’.,])\d{3}(?:\k<group>\d{3})*(?:(?!\k<group>)(?<point>[.,])\d+)?$/;

/**
 * A copied amount in plain notation if it can mean only one: "1,234.5", "1.234,5", "1 234" or "0,05".
 * "1,234" stays as it is, since a wrong guess would cost a factor of 1000.
 */
function numberPasted(pasted: string): string {
  const text = pasted.trim();
  const { group, point } = GROUPED.exec(text)?.groups ?? {};
  if (!group) return text.replace(/^(-?\d*),(\d*)$/, '$1.$2');
  const isClear = point || !/[.,]/.test(group) || text.split(group).length > 2;
  return isClear ? text.replaceAll(group, '').replace(',', '.') : text;
}

/** "１２．５" and "١٢٫٥" are 12.5, while "5²" isn't 52. */
function digitsPlain(text: string): string {
  return textVisible(text)
    .replace(/[\uff0c-\uff19]/g, (wide) => wide.normalize('NFKC'))
    .replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 0xf))
    .replace(/[\u066b\u3002]/g, '.')
    .replace('\u2212', '-');
}

/**
 * A full field takes no key, and of a paste only what fits. Its length counts once the text was read:
 * the browser would cut the last digit off a pasted "319 602".
 */
function textFit(
  edit: FieldInputEdit,
  shown: string,
  maxLength: number,
  read: (text: string) => string,
): string {
  const start = editStart(edit);
  const behind = edit.text.slice(edit.caret);
  let head = edit.text.slice(0, edit.caret);
  let length = read(head + behind).length;
  while (length > maxLength && head.length > start) {
    const end = Math.max(head.length - (length - maxLength), start);
    // Half of an emoji is none.
    head = head.slice(0, end).replace(/[\ud800-\udbff]$/, '');
    length = read(head + behind).length;
  }
  return length > maxLength && length >= shown.length ? shown : head + behind;
}

/** What a change leaves in an input that stands for the shown text. */
export function fieldInputTake(
  edit: FieldInputEdit,
  shown: string,
  { filter, maxLength = Number.POSITIVE_INFINITY, textRead }: FieldInputRule,
): string {
  if (edit.text === edit.before) return shown;
  const inserted = edit.caret - editStart(edit);
  if (filter === 'count' || filter === 'decimal' || filter === 'level') {
    const typed = digitsPlain(edit.text);
    // A pasted number is never cut: it would become another one.
    if (inserted > 1) return numberPasted(typed);
    const text =
      filter === 'count' ? countTyped(typed, shown) : decimalTyped(typed, shown, NUMBER[filter]);
    return inserted && digitsOf(text).length > maxLength ? shown : text;
  }
  const read = (text: string) => {
    if (!filter) return textRead ? textRead(textVisible(text)) : text;
    const plain = digitsPlain(text);
    if (filter === 'digits') return digitsOf(plain);
    // What is left of a date after a deletion isn't a month of one digit.
    const whole = filter === 'expiryDate' && inserted ? expiryMonthFill(plain) : plain;
    return inputFilterValue(whole, { filter })!;
  };
  const text = textFit(edit, shown, maxLength, read);
  return filter ? read(text) : text;
}
