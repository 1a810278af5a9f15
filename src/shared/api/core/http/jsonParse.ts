import { Decimal } from '#/shared/other/decimal';

/** What is called so is never a count, an id or a time. */
const AMOUNT =
  /(amount|price|rate|fee|pnl|pct|perc|(^|fee|profit|loss)percent|profit|loss|balance|volume|margin|money|stock|total|invested|investment|equity|funding|cost|capital|supply|paid|earned|received|apr|ltv|collateral|freeze|locked|^(left|hold|sl|tp|last|asks|bids|memo|tag))$/i;

/** A field with a number, or a list of nothing but numbers. */
const FIGURES = /"(\w+)"\s*:\s*(-?\d[\d.e+-]*|\[[\d.e+\-\s,[\]]*\])/gi;
const FIGURE = /-?\d[\d.e+-]*/gi;

const figureQuote = (figure: string) =>
  `"${/e/i.test(figure) ? new Decimal(figure).toFixed() : figure}"`;

/**
 * Reads what the exchange sends. Some send amounts as numbers: here they become the texts that the app
 * works with, in plain notation and with each of their digits, which a number might lose.
 */
export function jsonParse(text: string): unknown {
  const read = text.replace(FIGURES, (field, name: string, figures: string) =>
    AMOUNT.test(name) ? `"${name}":${figures.replace(FIGURE, figureQuote)}` : field,
  );
  return JSON.parse(read);
}
