import { balanceEquivalent } from '#/features/balance/core/balanceEquivalentTotal';
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { MarketDynamicMap } from '#/features/markets/core/market/marketDynamic';
import { competitionMarkets } from '#/features/tradingCompetition/core/competitionRules';
import type { TradingCompetitionRecord } from '#/features/tradingCompetition/core/tradingCompetition';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { globalSearchNormalizeString } from './globalSearchNormalizeString';

const PAGES_MAX = 8;

/** Capitals without accents, parted at whatever is neither letter nor digit. */
function globalSearchPageWords(text: string): string[] {
  return text
    .normalize('NFD')
    .replace(/\p{M}/gu, '')
    .toUpperCase()
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);
}

/** A query matches from the start of a word, and may run on across the following ones. */
function globalSearchMatchesWordStart(text: string, query: string): boolean {
  const words = globalSearchPageWords(text);
  return words.some((_, index) => words.slice(index).join('').startsWith(query));
}

type Findable = { keywords: string[]; label: string };

/** The pages whose name matches, then those that only a keyword finds: it says why they are there. */
export function globalSearchFilterPages<Page extends Findable>(
  pages: Page[],
  text: string,
): (Page & { foundBy?: string })[] {
  const query = globalSearchPageWords(text).join('');
  if (!query) return [];
  const matches = (each: string) => globalSearchMatchesWordStart(each, query);
  const byLabel = pages.filter(({ label }) => matches(label));
  const byKeyword = pages.flatMap((page) => {
    const foundBy = matches(page.label) ? undefined : page.keywords.find(matches);
    return foundBy === undefined ? [] : [{ ...page, foundBy }];
  });
  return [...byLabel, ...byKeyword].slice(0, PAGES_MAX);
}

/** The exact ticker or name first, then tickers that begin so, then names. `search` is normalised. */
export function globalSearchTickers<Currency extends Pick<CurrencyMeta, 'name' | 'ticker'>>(
  currencies: Currency[],
  search: string,
): Currency[] {
  if (!search) return [];
  const rankOf = ({ name, ticker }: Currency) => {
    const own = globalSearchNormalizeString(ticker);
    return [
      own === search || globalSearchNormalizeString(name) === search,
      own.startsWith(search),
      globalSearchMatchesWordStart(name, search),
    ].indexOf(true);
  };
  return currencies.filter((each) => rankOf(each) >= 0).sort((a, b) => rankOf(a) - rankOf(b));
}

export function marketExactMatchesSearch(search: string, market: string): boolean {
  return market.split('_').slice(0, 2).includes(search);
}

/** Whether a market's name, or the currency that it is priced in, begins so. */
export function globalSearchMatchesMarket(search: string, market: string): boolean {
  return search !== '' && globalSearchMatchesWordStart(market, search);
}

/** The largest volume first, by its worth: each market counts its own in its quote currency. */
export function globalSearchMarketVolumeComparator(
  figures: MarketDynamicMap | undefined,
  rates: CurrencyRates | undefined,
) {
  const volumeOf = ({ market, moneyTicker }: MarketMeta) =>
    balanceEquivalent(figures?.[market]?.volume ?? 0, moneyTicker, rates);
  return (a: MarketMeta, b: MarketMeta) => volumeOf(b).cmp(volumeOf(a));
}

/** The competitions on a market of the searched currency or pair, or with prizes in it. */
export function filterTournaments<
  Competition extends Pick<TradingCompetitionRecord, 'market' | 'markets' | 'prizeCurrency'>,
>(competitions: Competition[], search: string): Competition[] {
  return competitions.filter((competition) => {
    const words = competitionMarkets(competition).flatMap((market) => {
      const parts = market.split('_').map(globalSearchNormalizeString);
      return [...parts, parts.join('')];
    });
    return [...words, globalSearchNormalizeString(competition.prizeCurrency ?? '')].includes(
      search,
    );
  });
}
