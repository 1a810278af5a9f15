/*
 * Shows the user's nickname with a way to copy it, and a form that replaces it. The gate supplies
 * the user to the whole screen, and the form needs that object as well as the typed value. A
 * submitted name is checked by the schema, sent to the server, then announced to passkeys and in a
 * toast, after which the screen goes back.
 */
import Copy from 'lucide-react-native/icons/copy';
import { View } from 'react-native';
import { passkeySignalNicknameChanged } from '#/features/twoFa/utils/passkey/passkeySignalNicknameChanged';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import {
  ButtonIcon,
  clipboardWrite,
  FormFieldInputSimple,
  FormSubmitButton,
  Pressable,
  Screen,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
  useForm,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { nicknameSchema } from '../../core/accountForms';
import { accountNicknameChangeMutation } from '../../core/api/accountProfile';
import { subAccountIsSwitched } from '../../core/subAccount/subAccountIsSwitched';

/**
 * The whole cell and the icon button run the same copy function. The outer Pressable has no role
 * and takes no focus, which leaves the labelled button as the control that assistive technology
 * and keyboards reach.
 */
function AccountNicknameCell({ nickname }: { nickname: string }) {
  const styles = useStyles(sheet);
  const copy = () => clipboardWrite(nickname);
  return (
    <Pressable accessibilityRole="none" focusable={false} onPress={copy} style={styles.cell}>
      <View style={styles.rest}>
        <Text>{t('changeNickname.nickname')}</Text>
        <Text numberOfLines={1} variant="h2">
          {nickname}
        </Text>
      </View>
      <ButtonIcon accessibilityLabel={t('account.copy')} Icon={Copy} onPress={copy} testID="Copy" />
    </Pressable>
  );
}

function AccountNicknameRuleCell({ text }: { text: string }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.rule}>
      <View style={styles.bullet} />
      <Text style={styles.rest}>{text}</Text>
    </View>
  );
}

function AccountNicknameRuleList() {
  return (
    <View style={{ gap: SPACE.s, paddingHorizontal: SPACE.l }}>
      <AccountNicknameRuleCell text={t('changeNickname.rules.latin')} />
      <AccountNicknameRuleCell text={t('changeNickname.rules.community')} />
    </View>
  );
}

/**
 * Starts from an empty field, not from the present nickname, which the cell above the form already
 * displays. The user object serves only the passkey step.
 */
function AccountNicknameForm({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const form = useForm({
    defaultValues: { nickname: '' },
    validators: { onSubmit: nicknameSchema },
    onSubmit: async ({ value }) => {
      // Must come first and be awaited: a rejection leaves onSubmit at once, so neither the
      // passkey signal nor the success toast reports a name that the server did not accept.
      await mutationExecute(accountNicknameChangeMutation(), value);
      // Passkeys belong to whoever signed in.
      if (!subAccountIsSwitched(user)) void passkeySignalNicknameChanged(user, value.nickname);
      // The passkey signal above is not awaited, so the toast and the way back do not wait for it.
      // The text receives the submitted value as its parameters.
      toastSuccessShow(t('changeNickname.done', value));
    },
    action: {
      onDone: () => navigation.goBack(),
      whereToLook: t('changeNickname.whereToLook'),
    },
  });
  return (
    <View style={styles.card}>
      <FormFieldInputSimple
        autoCapitalize="none"
        form={form}
        label={t('changeNickname.new')}
        name="nickname"
        testID="Nickname"
      />
      <FormSubmitButton form={form} testID="NicknameSave" text={t('global.action.save')} />
    </View>
  );
}

/** The name by which other users find the account. */
export function AccountNicknameScreen() {
  // The current name's cell is left out when the nickname is empty or null, while the form and the
  // rules stay, so a user without a nickname can still set one.
  return (
    <AccountGate>
      {(user) => (
        <Screen testID="AccountNickname">
          <Screen.Content contentContainerStyle={{ gap: SPACE.l }}>
            <Text.Heading>{t('changeNickname.title')}</Text.Heading>
            {user.nickname ? <AccountNicknameCell nickname={user.nickname} /> : null}
            <AccountNicknameForm user={user} />
            <AccountNicknameRuleList />
          </Screen.Content>
        </Screen>
      )}
    </AccountGate>
  );
}

const sheet = Styles.create(({ theme }) => {
  // Shared by the card and the cell, which spread it first and then add their own corner radius,
  // 16 and 8.
  const box = { backgroundColor: theme.color.bgLayer1, padding: SPACE.l, ...theme.shadow.s };
  return {
    bullet: {
      backgroundColor: theme.color.iconPrimary,
      borderRadius: 3,
      height: 6,
      marginTop: 8,
      width: 6,
    },
    card: { ...box, borderRadius: 16 },
    cell: { ...box, alignItems: 'center', borderRadius: 8, flexDirection: 'row', gap: SPACE.m },
    rest: { flex: 1 },
    rule: { flexDirection: 'row', gap: SPACE.l },
  };
});
