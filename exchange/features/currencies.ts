import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import type { Currency } from '../engine/currencies';
import type { Exchange } from '../engine/Exchange';
import { answerConditional } from '../server/conditional';
import { currencyImage } from '../server/currencyImage';
import type { Routes } from '../server/routes';
import { siteOf } from '../server/visitor';

function currencyRecord(currency: Currency, origin: string): Omit<CurrencyMeta, 'ticker'> {
  const isBonus = currency.kind === 'bonus';
  return {
    tradeTicker: currency.tradeTicker,
    name: currency.name,
    image: currencyImage(currency.ticker, origin),
    isFiat: currency.kind === 'fiat',
    isStable: currency.kind === 'stable',
    tradingEnabled: !isBonus,
    enabledForConvert: !isBonus,
    delistedAt: currency.delistedAt,
    isBorrowEnabled: currency.isBorrowEnabled,
    transfers: isBonus ? null : {},
    isDepositable: !isBonus,
    isWithdrawalCodeEnabled: !isBonus,
  };
}

export function currenciesRoutes({ get }: Routes, { currencies, markets }: Exchange) {
  get('/v2/currencies/data', (call) => {
    const { origin } = siteOf(call.request);
    const records = currencies.map((each) => [each.ticker, currencyRecord(each, origin)]);
    return answerConditional(call, { data: Object.fromEntries(records) });
  });

  get('/v2/currencies/rates', () => ({ data: markets.rates() }));
}
