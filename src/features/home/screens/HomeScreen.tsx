import { View } from 'react-native';
import { BalanceSum } from '#/features/balance/components/BalanceSum';
import { CurrencyRates } from '#/features/markets/components/CurrencyRates';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ScreenTab, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { HomeHeader } from '../components/HomeHeader';

const MARKETS_SHOWN = 5;

/** What the user sees first. */
export function HomeScreen() {
  const { t } = useTranslation();
  const isLoggedIn = useIsLoggedIn();
  return (
    <ScreenTab testID="Home">
      <ScreenTab.Content contentContainerStyle={{ gap: 32, paddingBottom: 48 }}>
        <HomeHeader />
        {isLoggedIn && <BalanceSum />}
        <View style={{ gap: 12 }}>
          <Text variant="h4">{t('home.markets')}</Text>
          <CurrencyRates limit={MARKETS_SHOWN} />
        </View>
      </ScreenTab.Content>
    </ScreenTab>
  );
}
