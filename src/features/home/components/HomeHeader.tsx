import { useWindowDimensions, View } from 'react-native';
import { AccountAvatar } from '#/features/account/components/account/AccountAvatar';
import { DevHeaderButton } from '#/features/dev/components/DevHeaderButton';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  Pressable,
  SPACE,
  Styles,
  Text,
  TOUCH_AREA_MIN,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HomeQrScannerButton } from './HomeQrScannerButton';

function AccountButton() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <Pressable
      accessibilityLabel={t('home.account')}
      accessibilityRole="button"
      onPress={() => navigation.navigate('Account')}
      testID="HomeAccount"
    >
      <AccountAvatar size={TOUCH_AREA_MIN} />
    </Pressable>
  );
}

function GuestButtons() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <>
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.navigate('Login')}
        size="m"
        testID="Login"
        text={t('global.action.login')}
      />
      <ButtonSimple
        Button={ButtonPrimary}
        onPress={() => navigation.navigate('Register')}
        size="m"
        testID="Register"
        text={t('home.signUp')}
      />
    </>
  );
}

/** On narrower phones a guest's buttons leave no room for a whole word. */
const GREETING_WIDTH_MIN = 360;

/** Greets the user and leads to the account, or to one. */
export function HomeHeader() {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const isLoggedIn = useIsLoggedIn();
  const { data: user } = useUser();
  const name = user?.alias ?? user?.nickname;
  const greeting = name ? t('home.greeting', { name }) : t('home.welcome');
  return (
    <View style={styles.header}>
      {isLoggedIn && <AccountButton />}
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title} variant="h4">
        {(isLoggedIn || width >= GREETING_WIDTH_MIN) && greeting}
      </Text>
      <DevHeaderButton />
      <HomeQrScannerButton />
      {!isLoggedIn && <GuestButtons />}
    </View>
  );
}

const styles = Styles.create({
  header: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: TOUCH_AREA_MIN,
  },
  title: { flex: 1 },
});
