/*
 * Lets the user set, change or remove the PIN, turn on biometry and hide the app's content from
 * screenshots. The PIN itself is handled on the `PinCode` screen, and this one only reads the
 * stored record and opens that screen in the right mode. Biometry and screenshots are written
 * straight to the security store. Every hook runs before the early returns, as React requires the
 * same hooks on each render.
 */
import { authPinIsSet } from '#/features/security/core/pin/AuthPinRecord';
import { authPinQuery } from '#/features/security/core/pin/authPinQuery';
import { securityStore, securityStoreActions } from '#/features/security/core/securityStore';
import { localAuthBiometryQuery } from '#/features/security/utils/localAuth/localAuthBiometryQuery';
import { pinConfirm } from '#/features/security/utils/pin/pinConfirm';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  Row,
  RowToggle,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
  useStore,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AccountField } from '../components/AccountField';

/** What the app asks for before it opens on this phone, and what it lets others see. */
export function AppLockScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { data: pin } = useQuery(authPinQuery());
  // The empty default keeps the biometry row hidden until the phone's kinds are known. The row
  // also needs a PIN to be set.
  const { data: biometryKinds = [] } = useQuery(localAuthBiometryQuery());
  const { hasBiometrics, isScreenshotEnabled } = useStore(securityStore);
  // Drives the PIN switch, which therefore shows the stored record and not the last tap. Opening
  // `PinCode` and leaving it without a change leaves the switch where it was.
  const isPinSet = authPinIsSet(pin);
  // `goBack` is passed along with the mode in both cases, so the caller chooses only between
  // creating and removing.
  const pinOpen = (mode: 'create' | 'remove') =>
    navigation.navigate('PinCode', { mode, goBack: true });
  const pinChange = async () => {
    // A new PIN may be entered only after `pinConfirm` gives a truthy result; otherwise nothing
    // opens. The change then uses the same `create` mode as a first PIN.
    if (await pinConfirm()) pinOpen('create');
  };

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // No data here means that the record hasn't been read yet, not that there is no PIN. Without
  // this line the switch could show "off" for a moment to someone who has one.
  if (!pin) return <ScreenStateLoading />;
  return (
    <Screen testID="AccountAppLock">
      <Screen.Content>
        <PageHeading description={t('account.appLock.text')} title={t('account.appLock.title')} />
        <Row.Container>
          <RowToggle
            onValueChange={(isOn) => pinOpen(isOn ? 'create' : 'remove')}
            testID="AppLockPin"
            title={t('account.appLock.pin')}
            value={isPinSet}
          />
          {isPinSet && (
            <AccountField
              onPress={pinChange}
              testID="AppLockPinChange"
              text={t('account.appLock.change')}
            />
          )}
          {isPinSet && biometryKinds.length > 0 && (
            <RowToggle
              onValueChange={securityStoreActions().setHasBiometrics}
              testID="AppLockBiometry"
              title={t('account.appLock.biometry')}
              value={hasBiometrics}
            />
          )}
        </Row.Container>
        <Row.Container style={{ marginTop: SPACE.xl }}>
          <RowToggle
            onValueChange={(isHidden) => securityStoreActions().setEnableScreenshot(!isHidden)}
            testID="AppLockHide"
            title={t('account.appLock.hide.title')}
            value={!isScreenshotEnabled}
          />
          <Text style={{ paddingBottom: SPACE.m, paddingHorizontal: SPACE.l }} variant="body-s">
            {t('account.appLock.hide.text')}
          </Text>
        </Row.Container>
      </Screen.Content>
    </Screen>
  );
}
