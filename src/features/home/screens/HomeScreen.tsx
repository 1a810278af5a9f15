import { View } from 'react-native';
import { BalanceSum } from '#/features/balance/components/BalanceSum';
import { useBalanceWorth } from '#/features/balance/core/useBalanceWorth';
import { CurrencyRates } from '#/features/markets/components/CurrencyRates';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import { ButtonPrimary, ButtonSimple, ScreenTab, Text } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

const MARKETS_SHOWN = 5;

function Total() {
  return <BalanceSum entries={useBalanceWorth()} />;
}

function Login() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={ButtonPrimary}
      onPress={() => navigation.navigate('Login')}
      testID="Login"
      text={t('global.action.login')}
    />
  );
}

/** What the user sees first. */
export function HomeScreen() {
  const { t } = useTranslation();
  const isLoggedIn = useIsLoggedIn();
  const { data: user } = useUser();
  const name = user?.alias ?? user?.nickname;
  return (
    <ScreenTab testID="Home">
      <ScreenTab.Content contentContainerStyle={{ gap: 32, paddingBottom: 48 }}>
        <Text variant="h4">{name ? t('home.greeting', { name }) : t('home.welcome')}</Text>
        {isLoggedIn ? <Total /> : <Login />}
        <View style={{ gap: 12 }}>
          <Text variant="h4">{t('home.markets')}</Text>
          <CurrencyRates limit={MARKETS_SHOWN} />
        </View>
      </ScreenTab.Content>
    </ScreenTab>
  );
}
