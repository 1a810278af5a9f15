// Exchanges send amounts as numbers or as texts. Here all become texts, by the names of their fields; counts and
// settings stay numbers, and what people wrote stays as it is.
import { Decimal } from '#/shared/other/decimal';
import { idsTake } from './ids';
import { momentsTake } from './momentsTake';

/**
 * An amount that is sent as a number, or as a list or record of nothing but numbers. No count, id or time
 * is called so.
 */
const AMOUNT =
  /((?:(?:amount|price|rate|fee|percent|percentage|perc|pct|pnl|profit|loss|balance|volume|margin|money|stock|total|give|receive|invest(?:ed|ment)|equity|funding|cost|capital|supply|paid|earned|received|apr|ltv|collateral|freeze|locked|multiplier|pricestep|change|proceed|fixed|flex)s?|(?:initial|safety)order|"(?:left|hold|sl|tp|last|asks|bids|memo|tag))"\s*:\s*)(-?\d[\d.e+-]*|\[[\d.e+\-\s,[\]]*\]|\{(?:\s*"\w+"\s*:\s*-?\d[\d.e+-]*\s*,?)+\})/gi;
/** Behind what comes before it: names may have digits, too. */
const FIGURE = /(^|[\s:,[])(-?\d[\d.e+-]*)/gi;

function figureQuote(_found: string, before: string, figure: string): string {
  return `${before}"${/e/i.test(figure) ? new Decimal(figure).toFixed() : figure}"`;
}

/**
 * Reads what the exchange sends. Some send amounts as numbers: here they become the texts that the app
 * works with, in plain notation and with each of their digits, which a number might lose. So do ids; where
 * those from `path` go back to the exchange, they are again what they were. Moments are in its unit.
 */
export function jsonParse(text: string, path?: string): unknown {
  const read = momentsTake(idsTake(text, path), path).replace(
    AMOUNT,
    (_found, name: string, figures: string) => name + figures.replace(FIGURE, figureQuote),
  );
  return JSON.parse(read);
}
