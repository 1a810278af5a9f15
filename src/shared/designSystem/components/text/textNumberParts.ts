/** One character of a number; a digit that changed also knows where it rolls from. */
export type TextNumberPart = {
  key: number;
  character: string;
  rollsFrom?: number;
  /** The number had no digit in this place. */
  isNew?: true;
};

function isDigit(character: string | undefined): boolean {
  return character !== undefined && character >= '0' && character <= '9';
}

/**
 * The characters of a number after a change. Places are counted from the decimal point (or
 * the end), so that a digit keeps its place when the number gets longer.
 */
export function textNumberParts(previous: string, text: string): TextNumberPart[] {
  const anchor = (value: string) => {
    const separator = value.lastIndexOf('.');
    return separator < 0 ? value.search(/\D*$/) : separator;
  };
  /** A placeholder gives way at once: digits that roll from 0 would show a wrong number. */
  const isNumber = Array.from(previous).some(isDigit);
  const start = anchor(text);
  const previousStart = anchor(previous);
  return Array.from(text, (character, index) => {
    const key = index - start;
    const before = previous[previousStart + key];
    const rolls = isDigit(character) && character !== before && isNumber;
    if (!rolls) return { key, character };
    return isDigit(before)
      ? { key, character, rollsFrom: Number(before) }
      : { key, character, rollsFrom: 0, isNew: true };
  });
}
