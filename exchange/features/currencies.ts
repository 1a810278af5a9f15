import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import type { Currency } from '../engine/currencies';
import type { Exchange } from '../engine/Exchange';
import { answerConditional } from '../server/conditional';
import type { Routes } from '../server/routes';

function currencyRecord(currency: Currency, origin: string): Omit<CurrencyMeta, 'ticker'> {
  const isBonus = currency.kind === 'bonus';
  return {
    tradeTicker: currency.tradeTicker,
    name: currency.name,
    image: `${origin}/cdn/static/img/currencies/${currency.ticker.toLowerCase()}.svg`,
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
    const origin = `${call.request.protocol}://${call.request.host}`;
    const records = currencies.map((each) => [each.ticker, currencyRecord(each, origin)]);
    return answerConditional(call, { data: Object.fromEntries(records) });
  });

  get('/v2/currencies/rates', () => ({ data: markets.rates() }));
}
