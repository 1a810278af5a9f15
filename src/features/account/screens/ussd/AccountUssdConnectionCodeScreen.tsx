/*
 * Shows the connection code with a countdown while the user enters it in the operator's menu.
 * Until the countdown ends the account query is repeated, and once it reports a connection the
 * screen hands over to the menu. At zero the code is struck through, copying is disabled and
 * starting over becomes the primary button. The code itself arrives as a route parameter; a new
 * one comes by way of the landing screen.
 */
import Copy from 'lucide-react-native/icons/copy';
import Timer from 'lucide-react-native/icons/timer';
import { useState } from 'react';
import { View } from 'react-native';
import { useTimeLeft } from '#/features/auth/utils/useTimeLeft';
import { useScreenshotSecureScreen } from '#/features/security/utils/screenshot/useScreenshotSecureScreen';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeCritical,
  BadgeDefault,
  BadgeSimple,
  ButtonIcon,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  clipboardWrite,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { DurationClock } from '#/shared/time/DurationClock';
import { dateOffsetBy } from '#/shared/time/date';
import { DURATION_SECOND, durationFromLiteral } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { ussdAccountQuery, ussdAccountReload } from '../../core/api/ussd';
import { AccountLifecellConfirmationStepper, useUssdHandOver } from './UssdWaiting';

/** Nothing tells the app that the operator has made the connection. */
const CHECK_INTERVAL = 3 * DURATION_SECOND;

/**
 * Three minutes from the moment of the call: called at 12:00:00, it gives 12:03:00.
 */
function tokenExpiresDate(): Date {
  // biome-ignore lint/plugin: the countdown goes by the phone's clock alone
  return dateOffsetBy(new Date(), durationFromLiteral(3, TimeUnit.Minute));
}

function ConnectionCode() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const { code } = useRoute<'AccountUssdConnectionCode'>().params;
  // The function itself is passed, not its result, so React calls it for the first render and
  // keeps that date. A fresh date on each render would push the end of the countdown forward.
  const [expiresAt] = useState(tokenExpiresDate);
  const timeLeft = useTimeLeft(expiresAt.getTime());
  const isExpired = timeLeft === 0;
  // The interval becomes false at zero, which stops the repeats. Three minutes with a check every
  // three seconds makes about 60 checks.
  const account = useQuery(ussdAccountQuery(), {
    refetchInterval: !isExpired && CHECK_INTERVAL,
  }).data;
  useScreenshotSecureScreen();
  // Compared with true, so a query without data doesn't leave the screen.
  useUssdHandOver('AccountUssdMenu', account?.isConnected === true);

  // The landing screen reads the same account query, so reloading it here lets a late connection
  // lead to the menu instead of to another code.
  const startOver = () => {
    // The old code may have been used in its last seconds.
    void ussdAccountReload();
    navigation.replace('AccountLifeCellLanding');
  };

  // The code is held to one line and its font shrinks to fit; `flexShrink` in its style leaves
  // room for the copy button beside it.
  return (
    <Screen testID="AccountUssdConnectionCode">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
        <Text.Heading>{t('account.ussd.connection.title')}</Text.Heading>
        <View style={styles.box}>
          <View style={styles.line}>
            <Text
              adjustsFontSizeToFit
              numberOfLines={1}
              style={[styles.code, isExpired && styles.expired]}
              testID="UssdCode"
              variant="h1"
            >
              {code}
            </Text>
            <ButtonIcon
              accessibilityLabel={t('account.copy')}
              disabled={isExpired}
              Icon={Copy}
              onPress={() => clipboardWrite(code)}
              testID="Copy"
            />
          </View>
          <BadgeSimple
            Badge={isExpired ? BadgeCritical : BadgeDefault}
            IconLeft={Timer}
            style={styles.timer}
            text={
              isExpired ? (
                t('account.ussd.connection.expired')
              ) : (
                <DurationClock duration={timeLeft} isAlone />
              )
            }
          />
        </View>
        <AccountLifecellConfirmationStepper />
        <ButtonSimple
          Button={isExpired ? ButtonPrimary : ButtonSecondary}
          onPress={startOver}
          style={styles.button}
          testID="UssdStartOver"
          text={t('account.ussd.connection.again')}
        />
      </Screen.Content>
    </Screen>
  );
}

/** The code that connects a number, while the user enters it in the operator's menu. */
export function AccountUssdConnectionCodeScreen() {
  // The hooks sit in the inner component, so the countdown and the repeated checks start when the
  // gate renders it, not before.
  return <AccountGate>{() => <ConnectionCode />}</AccountGate>;
}

const sheet = Styles.create(({ theme }) => ({
  box: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.xl,
  },
  button: { alignSelf: 'flex-start' },
  code: { flexShrink: 1, letterSpacing: 2 },
  expired: { opacity: 0.4, textDecorationLine: 'line-through' },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, maxWidth: '100%' },
  timer: { alignSelf: 'center' },
}));
