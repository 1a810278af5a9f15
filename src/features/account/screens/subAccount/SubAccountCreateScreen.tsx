/*
 * Collects an alias, an optional email login and permissions, and creates a sub-account from them
 * after a two-factor step. Most input lives in the form, while the permissions are kept in
 * separate state and joined in on submit. Validation and sending both pass the values through
 * subAccountDraft, so what is checked is what is sent. The page is drawn only for a logged-in user
 * whose data has arrived and when the feature is enabled.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { TwoFaPayload } from '#/features/twoFa/core/TwoFaPayload';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { twoFaJudge } from '#/features/twoFa/utils/twoFaJudge';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  AlertWarning,
  ButtonInfo,
  ButtonPlainSecondary,
  ButtonSimple,
  FormCheckbox,
  FormFieldInputSimple,
  type FormHandle,
  FormSubmitButton,
  modalPresent,
  Screen,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useForm,
  useFormValue,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountPending } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { SubAccountEmailOptionalModal } from '../../components/subAccount/modals/subAccountNotices';
import { SUB_ACCOUNT_INFO_HEADER } from '../../components/subAccount/SubAccountInfoButton';
import { SubAccountPermissionRows } from '../../components/subAccount/SubAccountPermissionRows';
import { subAccountCreateMutation } from '../../core/api/subAccount/subAccounts';
import { SUB_ACCOUNT_ALIAS_LENGTH_MAX } from '../../core/subAccount/SubAccount';
import {
  type SubAccountCreateValues,
  subAccountDraft,
} from '../../core/subAccount/subAccountForms';
import { useTwoFaProtected } from '../../utils/useTwoFaProtected';

/**
 * The login without email is the starting choice. The kycShare box begins ticked but is drawn only
 * once an email is wanted, whereas terms begins unticked and has to be accepted by hand.
 */
const DEFAULTS: SubAccountCreateValues = {
  alias: '',
  email: '',
  isUseEmail: false,
  kycShare: true,
  terms: false,
};

type FormProps = { form: FormHandle<SubAccountCreateValues> };

/**
 * The name is limited to the three boolean fields, and the same word forms the test id and the
 * translation key. A new choice therefore needs a value in the form, an entry in this union and a
 * text under screen.subacc.create.choice.
 */
function Choice({ form, name }: FormProps & { name: 'isUseEmail' | 'kycShare' | 'terms' }) {
  return (
    <FormCheckbox.Container size="l" style={styles.choice}>
      <FormCheckbox form={form} name={name} testID={`SubAccountCreate/${name}`} />
      <FormCheckbox.Content>
        <FormCheckbox.Text>{t(`screen.subacc.create.choice.${name}`)}</FormCheckbox.Text>
      </FormCheckbox.Content>
    </FormCheckbox.Container>
  );
}

function LoginFields({ form }: FormProps) {
  // Subscribes to this one value, so the hint and the extra fields follow the checkbox. Unticking
  // it removes the email input and the kycShare box from view; this component does not reset their
  // values.
  const isUseEmail = useFormValue(form, ({ values }) => values.isUseEmail);
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <Choice form={form} name="isUseEmail" />
        <ButtonInfo
          Button={ButtonPlainSecondary}
          onPress={() => modalPresent(SubAccountEmailOptionalModal, undefined)}
          size="s"
          testID="info"
        />
      </View>
      <Text color="textHint" variant="body-s">
        {t(isUseEmail ? 'screen.subacc.create.withEmail' : 'screen.subacc.create.withoutEmail')}
      </Text>
      {isUseEmail && (
        <>
          <FormFieldInputSimple
            autoCapitalize="none"
            form={form}
            inputMode="email"
            label={t('screen.subacc.create.email')}
            name="email"
            size="l"
            testID="SubAccountEmail"
          />
          <Choice form={form} name="kycShare" />
          <Text color="accentOrange" variant="body-s">
            {t('screen.subacc.create.kycWarning')}
          </Text>
        </>
      )}
    </View>
  );
}

/**
 * A prompt, not a barrier: it links to the two-factor settings, but the form below stays usable.
 */
function TwoFaMissingAlert() {
  const navigation = useNavigation();
  return (
    <AlertWarning style={{ marginBottom: SPACE.s }} testID="SubAccountTwoFaMissing">
      <AlertWarning.Text>{t('screen.subacc.create.twoFa.text')}</AlertWarning.Text>
      <AlertWarning.ButtonContainer>
        <ButtonSimple
          Button={AlertWarning.Button}
          onPress={() => navigation.navigate('Account2FA')}
          text={t('screen.subacc.create.twoFa.button')}
        />
      </AlertWarning.ButtonContainer>
    </AlertWarning>
  );
}

/** Opens a new sub-account. */
export function SubAccountCreateScreen() {
  const navigation = useNavigation();
  const features = useAppFeatures();
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  const { perform } = useTwoFaProtected();
  // Held outside the form, so the validator does not see these flags. They have defaults from the
  // start and need no required check.
  const [permissions, setPermissions] = useState({ collateralEnabled: false, spotEnabled: true });
  useNavigationOptions(navigation, SUB_ACCOUNT_INFO_HEADER);

  // Used for both onDone and onUnknown, so the user lands on the sub-account list in either case.
  const listOpen = () => navigation.popTo('SubAccountManage');
  const form = useForm({
    defaultValues: DEFAULTS,
    validators: {
      onSubmit: ({ value }) => {
        // Checks the draft and not the raw values, so the test for an empty alias or email sees
        // the same form of them that is sent.
        const { alias, email } = subAccountDraft(value);
        // Only an exact empty string counts as a lacking email, so a draft without the property
        // passes. For alias "bot", email "" and terms unticked this gives alias false, email true,
        // terms true.
        const lacking = { alias: alias === '', email: email === '', terms: !value.terms };
        // Keeps the names marked true and pairs each with the required text. In the example above
        // that leaves email and terms, so both fields show the message at once.
        const fields = Object.entries(lacking)
          .filter(([, isLacking]) => isLacking)
          .map(([name]) => [name, t('validation.required')]);
        // Returns undefined when nothing is lacking; an object, even with empty fields, would not
        // say the same.
        return fields.length > 0 ? { fields: Object.fromEntries(fields) } : undefined;
      },
    },
    onSubmit: async ({ value }) => {
      // The permissions are spread last and would win over a draft key of the same name. The draft
      // is built once, outside create, so every call of create sends the same values and only the
      // twoFa payload can differ.
      const draft = { ...subAccountDraft(value), ...permissions };
      const create = (twoFa: TwoFaPayload) =>
        mutationExecute(subAccountCreateMutation(), { ...draft, twoFa });
      // Receives the request as a function, because the payload it needs is decided by the
      // two-factor step. The toast waits for this to resolve; a rejection skips it and leaves the
      // form to handle the error.
      await twoFaJudge(create, perform);
      toastSuccessShow(t('screen.subacc.create.toast'));
    },
    action: { whereToLook: t('screen.subacc.whereToLook'), onDone: listOpen, onUnknown: listOpen },
  });

  // These exits stand after all the hooks, since React needs the same hooks in the same order on
  // each render. The login check precedes the user check: otherwise a logged-out visitor, who may
  // have no user data, could be shown the pending state.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (!user) return <AccountPending />;
  if (!featureIsEnabled(features.subAccount)) {
    return <ScreenStateNotAvailable feature="subAccount" />;
  }
  return (
    <Screen testID="SubAccountCreate">
      <Screen.Content contentContainerStyle={styles.content}>
        <View style={styles.block}>
          <PageHeading
            description={t('screen.subacc.create.desc')}
            title={t('screen.subacc.create.title')}
          />
          {!twoFaIsEnrolled(user) && <TwoFaMissingAlert />}
          <FormFieldInputSimple
            form={form}
            label={t('screen.subacc.create.alias')}
            maxLength={SUB_ACCOUNT_ALIAS_LENGTH_MAX}
            name="alias"
            size="l"
            testID="SubAccountAlias"
          />
          <LoginFields form={form} />
        </View>
        <View style={styles.block}>
          <Text.Heading variant="h4">{t('screen.subacc.access.title')}</Text.Heading>
          <SubAccountPermissionRows onChange={setPermissions} value={permissions} />
        </View>
        <Choice form={form} name="terms" />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="Submit" text={t('screen.subacc.create.button')} />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The choice may shrink so that, in the row with the info button, a long label wraps instead of
 * pushing the button out.
 */
const styles = Styles.create({
  block: { gap: SPACE.s },
  choice: { flexShrink: 1 },
  content: { gap: SPACE.xl },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s },
});
