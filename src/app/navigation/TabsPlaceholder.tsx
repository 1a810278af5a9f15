/*
 * Shows the user's email, the BTC rate and one line per balance as plain text. The three queries
 * are independent, so each line fills in when its own data arrives. Balances come through the
 * realtime query, while rates are asked for again at an interval.
 */
import { Text, View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { currencyRatesQuery } from '#/shared/currency/core/currencyRatesQuery';
import { Screen } from '#/shared/designSystem/components/screen/Screen';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';

/**
 * In milliseconds, so the rate is refetched every two seconds.
 */
const RATES_INTERVAL = 2_000;

/**
 * Only null and undefined give the dash; a balance of 0 is shown as 0. The name is also the
 * testID, so names have to differ.
 */
function Line({ name, value }: { name: string; value?: string | number | null }) {
  const { color } = useTheme();
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 12 }}>
      <Text style={{ color: color.textHead }}>{name}</Text>
      <Text style={{ color: color.textHead }} testID={name}>
        {value ?? '–'}
      </Text>
    </View>
  );
}

/** Stands in for the first screen until the tabs exist. */
export function TabsPlaceholder() {
  const { data: user } = useUser();
  // Until balances load, the empty object gives no lines instead of failing in Object.entries.
  const { data: balances = {} } = useQueryRealtime(balanceTotalQuery());
  const { data: rates } = useQuery(currencyRatesQuery(), { refetchInterval: RATES_INTERVAL });

  return (
    <Screen>
      <Screen.Content>
        <Line name="User" value={user?.email} />
        <Line name="BTC price" value={rates?.BTC} />
        {Object.entries(balances).map(([ticker, { total }]) => (
          <Line key={ticker} name={ticker} value={total} />
        ))}
      </Screen.Content>
    </Screen>
  );
}
