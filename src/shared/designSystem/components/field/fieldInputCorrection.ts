import { type FieldInputFilter, inputFilterValue } from './inputFilterValue';

/** What an input shows while its owner holds the reported value. */
export type FieldInputCorrection = { shown: string; reported: string };

/** As typed, but never more decimals than count: the eye must not see an amount that isn't sent. */
function decimalShown(typed: string, reported: string, precision: number | undefined): string {
  const [plain, integer, decimals] = /^(\d*)(?:\.(\d*))?$/.exec(typed) ?? [];
  if (plain === undefined) {
    return reported || typed;
  }
  if (decimals === undefined || precision === 0) {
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
