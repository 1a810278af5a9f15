import { convertDecimal } from '#/shared/other/core/convertDecimal';

/** "digits" is for codes, "count" for whole numbers, and "level" for any number, also below zero. */
export type FieldInputFilter =
  'cardNumber' | 'count' | 'decimal' | 'digits' | 'expiryDate' | 'level';

type Options = {
  filter: FieldInputFilter;
  /** Decimal places that "decimal" keeps; all of them when absent. */
  precision?: number;
};

export function digitsOf(text: string): string {
  return text.replace(/[^0-9]/g, '');
}

/** The month of "1/30": the slash says that it has no other digit. */
export function expiryMonthFill(text: string): string {
  return text.replace(/^\D*([1-9])\D+/, '0$1');
}

/** No card that is still good ends in 2020: in "12/2030" that begins the year. */
function expiryDate(text: string): string {
  const digits = digitsOf(text).replace(/^(\d\d)20(?=\d)/, '$1');
  const isMonthOnly = text.length < 3 || digits.length < 3;
  return isMonthOnly ? digits : `${digits.slice(0, 2)}/${digits.slice(2)}`;
}

function positiveDecimal(text: string, precision: number | undefined): string | undefined {
  const number = convertDecimal(text);
  const cut = precision === undefined ? number : number?.toDecimalPlaces(precision);
  return cut?.greaterThan(0) ? cut.toFixed() : undefined;
}

/** The text as a filtered input reports it; nothing when the filter rejects it. */
export function inputFilterValue(text: string, { filter, precision }: Options): string | undefined {
  switch (filter) {
    case 'cardNumber':
      return digitsOf(text).replace(/\d{4}(?=\d)/g, '$& ');
    case 'count':
      return /^\d+$|^[1-9]\d{0,2}(,\d{3})+$/.test(text) ? text.replaceAll(',', '') : undefined;
    case 'digits':
      return /^[0-9]+$/.test(text) ? text : undefined;
    case 'expiryDate':
      return expiryDate(text);
    case 'level':
      return convertDecimal(text)?.toFixed();
    default:
      return positiveDecimal(text, precision);
  }
}
