/*
 * Shows a connected phone number with its connection date, and lets the user change the PIN or
 * disconnect the number. AccountGate renders Menu, which reads the account through
 * ussdAccountQuery and shows UssdWaiting until that account says it is connected. An account that
 * isn't connected sends the user to AccountLifeCellLanding through useUssdHandOver. PinForm and
 * the disconnect action both wrap their mutation in perform from useTwoFaProtected, so the request
 * is built from the two-factor result it passes in.
 */
import CalendarCheck from 'lucide-react-native/icons/calendar-check';
import KeyRound from 'lucide-react-native/icons/key-round';
import Smartphone from 'lucide-react-native/icons/smartphone';
import { useState } from 'react';
import { View } from 'react-native';
import { z } from 'zod';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonDeleteSecondary,
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  FormFieldInputPassword,
  FormSubmitButton,
  Screen,
  SPACE,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import { AccountField } from '../../components/AccountField';
import { AccountSection } from '../../components/AccountSection';
import {
  ussdAccountQuery,
  ussdDisconnectMutation,
  ussdPinChangeMutation,
} from '../../core/api/ussd';
import { accountUssdDisconnect } from '../../utils/analytics/accountCapture';
import { useTwoFaProtected } from '../../utils/useTwoFaProtected';
import { UssdWaiting, useUssdHandOver } from './UssdWaiting';

/**
 * Exactly four digits pass: "0412" is accepted, "412" and "04a2" are not. The PIN stays a string
 * so that a leading zero isn't lost.
 */
const pinSchema = z.object({ pin: z.string().regex(/^\d{4}$/, 'account.ussd.menu.pin.invalid') });

function HeaderRight() {
  const navigation = useNavigation();
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => navigation.navigate('AccountLifeCellLanding', { infoMode: true })}
      testID="Info"
    />
  );
}

/**
 * Built once outside the component, so useNavigationOptions gets the same object on each render of
 * Menu.
 */
const HEADER = { headerRight: () => <HeaderRight /> };

function PinForm({ onDone }: { onDone: () => void }) {
  const { perform } = useTwoFaProtected();
  const form = useForm({
    defaultValues: { pin: '' },
    validators: { onSubmit: pinSchema },
    onSubmit: async ({ value }) => {
      // The lines below run only once this promise resolves. A rejection leaves the form open with
      // no success toast.
      await perform((twoFa) =>
        mutationExecute(ussdPinChangeMutation(), { code: value.pin, twoFa }),
      );
      // Sets isPinOpen to false in Menu, which unmounts this form and brings the disconnect button
      // back.
      onDone();
      toastSuccessShow(t('account.ussd.menu.pin.success'));
    },
    action: { whereToLook: t('account.ussd.menu.pin.whereToLook') },
  });
  return (
    <View style={{ padding: SPACE.l }}>
      <FormFieldInputPassword
        autoComplete="off"
        autoFocus
        filter="digits"
        form={form}
        label={t('account.ussd.menu.pin.new')}
        maxLength={4}
        name="pin"
        testID="UssdPin"
      />
      <FormSubmitButton form={form} testID="UssdPinSave" text={t('global.action.save')} />
    </View>
  );
}

function Menu() {
  const { data: account, isError, refetch } = useQuery(ussdAccountQuery());
  const { perform } = useTwoFaProtected();
  const [isPinOpen, setIsPinOpen] = useState(false);
  useNavigationOptions(useNavigation(), HEADER);
  // Comparing with false matters: while the account is still loading, isConnected is undefined and
  // nobody is sent away. Only a loaded account that isn't connected triggers the replacement.
  useUssdHandOver('AccountLifeCellLanding', account?.isConnected === false);

  const disconnect = useAction(
    async () => {
      // Only passkey and totp are taken from the two-factor result here, while the PIN change
      // passes the whole object on. The analytics event and the toast wait for the request to
      // succeed.
      await perform(({ passkey, totp }) =>
        mutationExecute(ussdDisconnectMutation(), { passkey, totp }),
      );
      accountUssdDisconnect();
      toastSuccessShow(t('account.ussd.menu.disconnected'));
    },
    { whereToLook: t('account.ussd.menu.whereToLook') },
  );

  // Covers loading, failure and a loaded account that is about to be handed over. Below this line
  // TypeScript knows that account is defined, so its phone and date can be read directly.
  if (!account?.isConnected) return <UssdWaiting isError={isError} refetch={refetch} />;
  return (
    <Screen testID="AccountUssdMenu">
      <Screen.Content contentContainerStyle={{ gap: SPACE.l }} withRefresh>
        <PageHeading description={t('account.ussd.menu.text')} title={t('account.ussd.title')} />
        <AccountSection>
          <AccountField
            additionalText={account.phone}
            Icon={Smartphone}
            isArrowIconHidden
            text={t('account.ussd.menu.phone')}
          />
          <AccountField
            additionalText={dateFormatSeconds(account.connectedAt)}
            Icon={CalendarCheck}
            isArrowIconHidden
            text={t('account.ussd.menu.since')}
          />
        </AccountSection>
        <AccountSection>
          <AccountField
            Icon={KeyRound}
            isArrowIconHidden={isPinOpen}
            onPress={() => setIsPinOpen(!isPinOpen)}
            testID="UssdPinChange"
            text={t('account.ussd.menu.pin.change')}
          />
          {isPinOpen && <PinForm onDone={() => setIsPinOpen(false)} />}
        </AccountSection>
      </Screen.Content>
      <Screen.ButtonContainer>
        {!isPinOpen && (
          <ButtonSimple
            Button={ButtonDeleteSecondary}
            loading={disconnect.isPending}
            onPress={disconnect.run}
            testID="UssdDisconnect"
            text={t('account.ussd.menu.disconnect')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The connected number, its PIN and the way to disconnect it. */
export function AccountUssdMenuScreen() {
  // Menu is passed inside a function, so its query and its redirect start only when AccountGate
  // calls that function and renders the result.
  return <AccountGate>{() => <Menu />}</AccountGate>;
}
