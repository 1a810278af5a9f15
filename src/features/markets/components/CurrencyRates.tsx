/*
 * Lists coins with their live prices by joining two sources, the currency list and the rates.
 * Nothing is shown until both have arrived, and a failure message appears only if one of them is
 * missing after an error. Each row shows the price in the stable currency and opens the chart of
 * the coin's market against it.
 */
import { CurrencyRow } from '#/features/balance/components/CurrencyRow';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { useCurrencyRatesLive } from '#/shared/currency/core/useCurrencyRatesLive';
import { Row, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Small prices need more decimals to say anything. */
function priceDecimals(price: number): number {
  // A price of 1 or 64000 gets 2 decimals, while 0.00001234 gets 8, as 2 would leave only 0.00 of
  // it.
  return price >= 1 ? 2 : 8;
}

/** Live prices of the coins that can be traded, at most so many; each leads to its chart. */
export function CurrencyRates({ limit }: { limit?: number }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { data: currencies, isError } = useQuery(currencyListQuery());
  // Each new try forgets the last error; the count doesn't.
  const { data: rates, errorUpdateCount } = useCurrencyRatesLive();
  if (!currencies || !rates) {
    // Errors matter only while data is missing: once both sources are there, a failed update
    // leaves the list on screen. Before any failure the component renders nothing.
    const isFailed = isError || (!rates && errorUpdateCount > 0);
    return isFailed ? <Text>{t('markets.failed.title')}</Text> : null;
  }

  // A coin without a rate is left out, so the rows below can format the rate without a check of
  // their own.
  const coins = currencyCacheGetValues(currencies).filter(
    ({ isFiat, isStable, tradingEnabled, ticker }) =>
      !isFiat && !isStable && tradingEnabled && rates[ticker],
  );
  // The limit is applied after the filter, so coins left out don't use it up: with a limit of 5
  // there are five rows if five coins qualify. Without a limit, slice keeps them all.
  return (
    <Row.Container>
      {coins.slice(0, limit).map(({ ticker }) => (
        <CurrencyRow
          key={ticker}
          onPress={() => navigation.navigate('Chart', { market: `${ticker}_${CURRENCY_STABLE}` })}
          ticker={ticker}
          value={formatAmount(rates[ticker], {
            currency: CURRENCY_STABLE,
            currencyIsShown: true,
            exact: Number(rates[ticker]) >= 1,
            prec: priceDecimals(Number(rates[ticker])),
          })}
        />
      ))}
    </Row.Container>
  );
}
