/*
 * Opens the second-factor modals and screens from a list of buttons, on made-up data. While the
 * module loads, it silences the capture hooks and seeds the queries for settings and passkeys.
 * Start then draws one button for each entry of MODALS and SCREENS: the first kind presents a
 * modal, the second navigates to a route that Screens has registered from the same map. Sheet
 * wraps it all in the providers for queries, session, navigation, modals and toasts.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { PinConfirmModal } from '#/features/security/components/PinConfirmModal';
import { EmailOnlyModal } from '#/features/twoFa/components/EmailOnlyModal';
import { EmailTotpModal } from '#/features/twoFa/components/EmailTotpModal';
import { PasskeyRenameModal } from '#/features/twoFa/components/passkey/PasskeyRenameModal';
import { TotpModal } from '#/features/twoFa/components/TotpModal';
import { TwoFaModal } from '#/features/twoFa/components/TwoFaModal';
import { TotpDisable } from '#/features/twoFa/components/totp/TotpDisable';
import { TotpEnableForm } from '#/features/twoFa/components/totp/TotpEnableForm';
import { TotpEnableSuccessModal } from '#/features/twoFa/components/totp/TotpEnableSuccessModal';
import { passkeyListQuery } from '#/features/twoFa/core/api/passkeys';
import { PasskeyLandingScreen } from '#/features/twoFa/screens/PasskeyLandingScreen';
import { PasskeysScreen } from '#/features/twoFa/screens/PasskeysScreen';
import { TwoFaScreen } from '#/features/twoFa/screens/TwoFaScreen';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import type { ApiSettings } from '#/shared/api/core/session/apiSettingsTypes';
import { SessionContext } from '#/shared/api/core/session/SessionProvider';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import {
  ButtonSecondary,
  ButtonSimple,
  ModalProvider,
  modalPresent,
  Screen,
  ToastProvider,
} from '#/shared/designSystem';
import { Stack } from '#/shared/navigation/components/stack/Stack';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationDefaultOptions } from '#/shared/navigation/core/useNavigationDefaultOptions';
import { noop } from '#/shared/other/core/noop';
import { madeUpRoute } from '../../madeUpRoute';

// Events and logs go nowhere, and an exception gets the same id each time, so whatever displays
// that id looks alike in every run.
captureInit({ onEvent: noop, onException: () => '7f3a91c2', onLog: noop });

/**
 * The cast hides that just three fields are filled in; code that reads another field of the
 * session gets undefined. The same object feeds the session context and, spread, the user below.
 */
const session = { externalId: '1', mainAccountExternalId: null, type: 'main' } as ApiSession;
const user = { ...session, email: 'a@korvex.test', isPasskeyEnabled: true };
// Done at module level, so the data is handed over before the first render asks for it.
queryUpdate(apiSettingsQuery(), { user, permissions: {} } as ApiSettings);
// The two passkeys differ in what a row may show: transports, name length and age. 17e8 is
// 1,700,000,000 and 17.5e8 is 1,750,000,000, so the second one is the newer.
queryUpdate(passkeyListQuery(), [
  { id: 'dGhlIGZpcnN0IG9uZQ', name: 'Phone', transports: ['internal', 'hybrid'], createdAt: 17e8 },
  {
    id: 'dGhlIHNlY29uZCBvbmU',
    name: 'Key on the ring',
    transports: ['usb', 'nfc'],
    createdAt: 17.5e8,
  },
]);

/**
 * Being async, it returns a rejected promise instead of throwing at the caller. A modal that gets
 * it as its handler therefore meets a failure at each attempt.
 */
const refuse = async () => {
  throw new Error('No');
};
/**
 * The values are functions, so that a modal is presented on a press and not while the module
 * loads. A key becomes both the label and the testID of its button, so it should not repeat a key
 * of SCREENS.
 */
const MODALS: Record<string, () => Promise<unknown>> = {
  totp: () => modalPresent(TotpModal, { onSubmit: refuse }),
  emailTotp: () => modalPresent(EmailTotpModal, { onResend: noop, onSubmit: refuse }),
  emailOnly: () => modalPresent(EmailOnlyModal, { onResend: noop, onSubmit: refuse }),
  choice: () => modalPresent(TwoFaModal, { handlePasskey: refuse, handleTotp: refuse }),
  rename: () => modalPresent(PasskeyRenameModal, { oldName: 'Phone', onSubmit: refuse }),
  success: () => modalPresent(TotpEnableSuccessModal),
  pin: () => modalPresent(PinConfirmModal),
};

/**
 * The secret stands alone and again inside the url; change both together. In the url the @ of the
 * e-mail is written as %40.
 */
const SETUP = {
  secret: 'JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP',
  url: 'otpauth://totp/Korvex:a%40korvex.test?secret=JBSWY3DPEHPK3PXPJBSWY3DPEHPK3PXP&issuer=Korvex',
};
/**
 * A key is turned into a route by madeUpRoute twice, in Start to navigate and in Screens to
 * register, so one new entry here gives both the button and its screen.
 */
const SCREENS = {
  Account2FA: TwoFaScreen,
  PasskeyLanding: PasskeyLandingScreen,
  Passkeys: PasskeysScreen,
  // Wrapped because the form needs props, which the navigator would not pass to it.
  AccountTotp: () => <TotpEnableForm onDidEnable={noop} setup={SETUP} />,
  TotpDisable,
};

function Start() {
  const navigation = useNavigation();
  const open = (name: string, onPress: () => unknown) => (
    <ButtonSimple Button={ButtonSecondary} key={name} onPress={onPress} testID={name} text={name} />
  );
  return (
    <Screen>
      <Screen.Content contentContainerStyle={{ gap: 8 }}>
        {Object.entries(MODALS).map(([name, present]) => open(name, () => void present()))}
        {Object.keys(SCREENS).map((name) =>
          open(name, () => navigation.navigate(madeUpRoute(name))),
        )}
      </Screen.Content>
    </Screen>
  );
}

/**
 * stackScreen is called as a function, not rendered as a component, because a navigator accepts
 * only screen elements, groups and fragments as its direct children. Start comes first and so is
 * the route that opens.
 */
function Screens() {
  return (
    <Stack.Navigator screenOptions={useNavigationDefaultOptions()}>
      {stackScreen({ name: madeUpRoute('Start'), getComponent: () => Start })}
      {Object.entries(SCREENS).map(([name, Component]) =>
        stackScreen({ name: madeUpRoute(name), getComponent: () => Component, options: NO_TITLE }),
      )}
    </Stack.Navigator>
  );
}

/** The second factors: their modals and their settings. */
export default function Sheet() {
  return (
    <QueryClientProvider client={queryClient}>
      <SessionContext value={session}>
        <NavigationContainer>
          <ModalProvider>
            <Screens />
          </ModalProvider>
          <ToastProvider />
        </NavigationContainer>
      </SessionContext>
    </QueryClientProvider>
  );
}
