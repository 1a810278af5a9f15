/*
 * Publishes the currencies with their rules, the rates and the list of networks. For each currency
 * the main route gathers its networks, its payment providers and whether it can be converted, and
 * currencyRecord folds them into one entry keyed by ticker. What a currency allows follows mostly
 * from its kind, and for coins also from their networks. Names, images and explorer links depend
 * on the language and the site of the call, so the records are made anew for each request.
 */
import type { CurrencyMeta, CurrencyNetwork } from '#/shared/currency/core/currencyMeta';
import type { Currency } from '../engine/currencies';
import type { Exchange } from '../engine/Exchange';
import type { Language } from '../engine/languages';
import type { Network } from '../engine/money/networks';
import { answerConditional } from '../server/conditional';
import { currencyImage } from '../server/currencyImage';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';
import { convertibles } from './convert/Conversions';
import { type Provider, Providers } from './payments/providers';

/**
 * Picks the fields one by one, so a field added to Network stays private until it is named here.
 */
function networkRecord(network: Network): CurrencyNetwork {
  const { name, memo, isDepositable, isWithdrawal, confirmations, addressPattern } = network;
  return { name, memo, isDepositable, isWithdrawal, confirmations, addressPattern };
}

const EXPLORER: Readonly<Record<Language, (network: string) => string>> = {
  en: (network) => `${network} explorer`,
  uk: (network) => `Оглядач ${network}`,
  zh: (network) => `${network} 区块浏览器`,
};

/** Money of countries is called by the user's words for it, coins by their own names. */
function currencyName({ kind, name, ticker }: Currency, language: Language): string {
  // Intl gives names as they stand inside a sentence, so the first letter is raised: Ukrainian
  // "долар США" becomes "Долар США".
  if (kind !== 'fiat' || language === 'en') return name;
  const own = new Intl.DisplayNames(language, { type: 'currency' }).of(ticker) ?? name;
  return own.charAt(0).toUpperCase() + own.slice(1);
}

function currencyRecord(
  currency: Currency,
  networks: Network[],
  providers: Provider[],
  {
    isConvertible,
    language,
    origin,
  }: { isConvertible: boolean; language: Language; origin: string },
): Omit<CurrencyMeta, 'ticker'> {
  // Each flag narrows the one before. Bonus and launch currencies are neither traded nor money; a
  // demo currency is traded but can’t be transferred; the other kinds are both.
  const isBonus = currency.kind === 'bonus';
  const isTraded = !isBonus && currency.kind !== 'launch';
  const isMoney = isTraded && currency.kind !== 'demo';
  // Fiat money also travels through payment providers, which have rules of their own.
  const isFiat = currency.kind === 'fiat';
  // Fiat counts as depositable and withdrawable even without a network, and its record has no
  // networks key at all. For the rest, one network that allows it is enough, and a currency
  // without networks allows neither.
  return {
    tradeTicker: currency.tradeTicker,
    name: currencyName(currency, language),
    image: currencyImage(currency.ticker, origin),
    decimal: currency.precision,
    isFiat,
    isStable: currency.kind === 'stable',
    tradingEnabled: isTraded,
    enabledForConvert: isConvertible,
    delistedAt: currency.delistedAt,
    isBorrowEnabled: currency.isBorrowEnabled,
    transfers: isMoney ? {} : null,
    isDepositable: isFiat || networks.some(({ isDepositable }) => isDepositable),
    isWithdrawal: isFiat || networks.some(({ isWithdrawal }) => isWithdrawal),
    isWithdrawalCodeEnabled: isMoney,
    isMemo: networks.some(({ memo }) => memo.exists),
    withdrawMemoRequired: networks.some(({ memo }) => memo.required),
    explorers: networks
      .filter(({ isBank }) => !isBank)
      .map(({ code, name }) => ({
        name: EXPLORER[language](name),
        url: `${origin}/dev/explorer/${code}`,
      })),
    providers: Object.fromEntries(providers.map(({ id, name }) => [id, { name }])),
    ...(!isFiat && {
      networks: Object.fromEntries(networks.map((each) => [each.code, networkRecord(each)])),
    }),
  };
}

export function currenciesRoutes({ get }: Routes, exchange: Exchange) {
  const { currencies, markets, networks, product } = exchange;
  get('/v2/currencies/data', (call) => {
    const { origin } = siteOf(call.request);
    // Worked out once per request and not once per currency.
    const convertible = convertibles(exchange);
    const records = currencies.map((each) => {
      const place = {
        isConvertible: convertible.includes(each),
        language: call.language,
        origin,
      };
      const providers = product(Providers).of(each.ticker);
      return [each.ticker, currencyRecord(each, networks.of(each.ticker), providers, place)];
    });
    return answerConditional(call, { data: Object.fromEntries(records) });
  });

  get('/v2/currencies/rates', () => ({ data: markets.rates() }));

  get('/v2/networks', () => {
    // Banks are left out, as they are among the explorers above. A network "Name (ABC)" with the
    // code ABC goes out as "Name".
    const chains = networks.list.filter(({ isBank }) => !isBank);
    // Its readers put the code after the name themselves.
    const names = new Map(chains.map(({ code, name }) => [code, name.replace(` (${code})`, '')]));
    // The map is keyed by code, so networks that share a code give one entry, with the name of the
    // last.
    return { data: [...names].map(([code, name]) => ({ code, name })) };
  });
}
