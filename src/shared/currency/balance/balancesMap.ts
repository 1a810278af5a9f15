/** The same tickers with other records. */
export function balancesMap<From, To>(
  balances: Record<string, From>,
  map: (entry: From) => To,
): Record<string, To> {
  return Object.fromEntries(
    Object.entries(balances).map(([ticker, entry]) => [ticker, map(entry)]),
  );
}
