/*
 * Stands in for a sign-in screen whose code was refused: a red cross, the reason and one button.
 * There is no retry, as the same code would be refused again; popTo goes back to the Home tab
 * instead of opening another screen on top.
 */
import { SessionsUnavailable } from '#/features/account/security/components/SessionsUnavailable';
import { ButtonSimple, IconCloseRed } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The scanned code can't sign anybody in any more. */
export function QrCodeInvalid() {
  const navigation = useNavigation();
  return (
    <SessionsUnavailable
      Icon={<IconCloseRed size={64} />}
      text={t('scanner.error.qrExpiredOrInvalid')}
      title={t('features.qrLogin.disabled.title')}
    >
      <ButtonSimple
        onPress={() => navigation.popTo('Tabs', { screen: 'Home' })}
        style={{ flex: 1 }}
        testID="GoToMain"
        text={t('activeSessions.notAuthorized.button.goToMain')}
      />
    </SessionsUnavailable>
  );
}
