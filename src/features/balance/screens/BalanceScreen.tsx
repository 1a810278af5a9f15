import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { LoadFailed, Row, ScreenStateNotAuthorized, ScreenTab, Text } from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { useTranslation } from '#/shared/localization/useTranslation';
import { BalanceSum } from '../components/BalanceSum';
import { CurrencyRow } from '../components/CurrencyRow';
import { CurrencyRowsSkeleton } from '../components/CurrencyRowsSkeleton';
import type { BalanceWorthEntry } from '../core/balanceWorth';
import { useBalanceWorth } from '../core/useBalanceWorth';

function Currencies({ entries }: { entries?: readonly BalanceWorthEntry[] }) {
  const { t } = useTranslation();
  const money = { currency: CURRENCY_STABLE, currencyIsShown: true, exact: true, prec: 2 };
  if (!entries) return <CurrencyRowsSkeleton />;
  if (entries.length === 0) return <Text>{t('balance.empty')}</Text>;
  return (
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
  );
}

function Balances() {
  const { t } = useTranslation();
  const { entries, isFailed, retry } = useBalanceWorth();
  return (
    <ScreenTab testID="Balance">
      <ScreenTab.Content withRefresh contentContainerStyle={{ gap: 24, paddingBottom: 48 }}>
        {isFailed ? (
          <LoadFailed onRetry={retry} title={t('balance.failed')} />
        ) : (
          <>
            <BalanceSum entries={entries} />
            <Currencies entries={entries} />
          </>
        )}
      </ScreenTab.Content>
    </ScreenTab>
  );
}

/** The user's funds. */
export function BalanceScreen() {
  return useIsLoggedIn() ? <Balances /> : <ScreenStateNotAuthorized Screen={ScreenTab} />;
}
