import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { Row, ScreenStateNotAuthorized, ScreenTab, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import { BalanceSum } from '../components/BalanceSum';
import { CurrencyRow } from '../components/CurrencyRow';
import { useBalanceWorth } from '../core/useBalanceWorth';

function Balances() {
  const { t } = useTranslation();
  const entries = useBalanceWorth();
  const money = { currency: CURRENCY_STABLE, currencyIsShown: true, exact: true, prec: 2 };
  return (
    <ScreenTab testID="Balance">
      <ScreenTab.Content contentContainerStyle={{ gap: 24, paddingBottom: 48 }}>
        <BalanceSum entries={entries} />
        {entries?.length === 0 && <Text>{t('balance.empty')}</Text>}
        {entries && entries.length > 0 && (
          <Row.Container>
            {entries.map(({ ticker, total, worth }) => (
              <CurrencyRow
                key={ticker}
                subValue={formatAmount(worth, money)}
                ticker={ticker}
                value={formatAmount(total, { currency: ticker })}
              />
            ))}
          </Row.Container>
        )}
      </ScreenTab.Content>
    </ScreenTab>
  );
}

/** The user's funds. */
export function BalanceScreen() {
  return useIsLoggedIn() ? <Balances /> : <ScreenStateNotAuthorized Screen={ScreenTab} />;
}
