// Not used yet: for places too narrow for the full names of contracts.
const FUTURE_CONTRACT = /\s+(?:(?:\(derivatives?\)|stock\s+price)\s+)?future\s+contract\s*$/i;

/** Drops what the names of contracts end in: "Gold (Derivatives) Future Contract" is "Gold". */
export function currencyNameFormat(name: string): string {
  return name.replace(FUTURE_CONTRACT, '').trim();
}
