/*
 * Tells a sub-account user that the sessions screen isn't available, using the shared
 * SessionsUnavailable layout. The user can open the account switch or go back to the previous
 * screen.
 */
import { ButtonSecondary, ButtonSimple, IconCloseRed } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { SessionsUnavailable } from './SessionsUnavailable';

/** Only the main account sees where it is signed in. */
export function SessionsUnavailableSubAccount() {
  const navigation = useNavigation();
  // Both buttons have flex 1, so they share the row's width equally. The switch keeps the default
  // button look and going back gets the secondary one.
  return (
    <SessionsUnavailable
      Icon={<IconCloseRed size={64} />}
      text={t('activeSessions.unavailable.subAccount.text')}
      title={t('activeSessions.unavailable.subAccount.title')}
    >
      <ButtonSimple
        onPress={() => navigation.navigate('SubAccountSwitch')}
        style={{ flex: 1 }}
        testID="Switch"
        text={t('activeSessions.unavailable.subAccount.action.switch')}
      />
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.goBack()}
        style={{ flex: 1 }}
        testID="GoBack"
        text={t('activeSessions.unavailable.subAccount.action.back')}
      />
    </SessionsUnavailable>
  );
}
