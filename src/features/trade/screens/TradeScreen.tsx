import { View } from 'react-native';
import { CurrencyRow } from '#/features/balance/components/CurrencyRow';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { CURRENCY_BTC, CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import { useCurrencyRatesLive } from '#/shared/currency/core/useCurrencyRatesLive';
import { CurrencyIcon, Row, ScreenTab, Text, TextNumber } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';

/** What the user can trade with. */
function SpotBalances() {
  const { t } = useTranslation();
  const { data: balances } = useQueryRealtime(balanceTotalQuery());
  return balances ? (
    <View style={{ gap: 12 }}>
      <Text variant="h4">{t('trade.balance')}</Text>
      <Row.Container>
        {[CURRENCY_BTC, CURRENCY_STABLE].map((ticker) => (
          <CurrencyRow
            key={ticker}
            ticker={ticker}
            value={formatAmount(balances[ticker]?.spot ?? 0, { currency: ticker })}
          />
        ))}
      </Row.Container>
    </View>
  ) : null;
}

/** The trade terminal. */
export function TradeScreen() {
  const { data: currency } = useCurrencyMeta(CURRENCY_BTC);
  const { data: rates } = useCurrencyRatesLive();
  return (
    <ScreenTab testID="Trade">
      <ScreenTab.Content contentContainerStyle={{ gap: 32 }}>
        <View style={{ gap: 8 }}>
          <View style={{ alignItems: 'center', flexDirection: 'row', gap: 8 }}>
            <CurrencyIcon size={28} url={currency?.image} />
            <Text variant="h4">{`${CURRENCY_BTC}/${CURRENCY_STABLE}`}</Text>
          </View>
          <TextNumber color="textHead" variant="h1">
            {formatAmount(rates?.[CURRENCY_BTC], {
              currency: CURRENCY_STABLE,
              exact: true,
              prec: 2,
            })}
          </TextNumber>
        </View>
        <SpotBalances />
      </ScreenTab.Content>
    </ScreenTab>
  );
}
