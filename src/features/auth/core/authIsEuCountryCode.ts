const CODES = new Set(
  'AT BE BG CY CZ DE DK EE ES FI FR GR HR HU IE IS IT LI LT LU LV MT NL NO PL PT RO SE SI SK'.split(
    ' ',
  ),
);

/** Whether a country (two capital letters) belongs to the European Economic Area. */
export function authIsEuCountryCode(code: string): boolean {
  return CODES.has(code);
}
