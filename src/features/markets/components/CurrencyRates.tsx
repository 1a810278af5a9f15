import { CurrencyRow } from '#/features/balance/components/CurrencyRow';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetValues } from '#/shared/currency/core/currencyCache';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { useCurrencyRatesLive } from '#/shared/currency/core/useCurrencyRatesLive';
import { Row } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Small prices need more decimals to say anything. */
function priceDecimals(price: number): number {
  return price >= 1 ? 2 : 8;
}

/** Live prices of the coins that can be traded, at most so many; each leads to its chart. */
export function CurrencyRates({ limit }: { limit?: number }) {
  const navigation = useNavigation();
  const { data: currencies } = useQuery(currencyListQuery());
  const { data: rates } = useCurrencyRatesLive();
  if (!currencies || !rates) return null;

  const coins = currencyCacheGetValues(currencies).filter(
    ({ isFiat, isStable, tradingEnabled, ticker }) =>
      !isFiat && !isStable && tradingEnabled && rates[ticker],
  );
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
