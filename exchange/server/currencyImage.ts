/** Where the app gets a currency's logo. `origin` is the exchange's own. */
export function currencyImage(ticker: string, origin: string): string {
  return `${origin}/cdn/static/img/currencies/${ticker.toLowerCase()}.svg`;
}
