/*
 * Sets or changes the account's password in one form, with the mode taken from the user. On submit
 * the values pass the mode's schema, then the captcha supplies its fields, and send picks the
 * matching call. Changing needs the old password; creating needs a code obtained by email instead.
 * Success shows a toast and returns to the Home tab, while failures are passed on to the form
 * after the old-password doubt has been dealt with.
 */
import { AuthPasswordField } from '#/features/auth/components/AuthPasswordField';
import { AuthScreen } from '#/features/auth/components/AuthScreen';
import { AuthPasswordBadges } from '#/features/auth/registration/components/AuthPasswordBadges';
import { usePasswordDoubt } from '#/features/auth/utils/usePasswordDoubt';
import { useScreenFocusChange } from '#/features/auth/utils/useScreenFocusChange';
import { twoFaPerformWithEmailOnly } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailOnly';
import { twoFaEmailFor } from '#/features/twoFa/utils/twoFaEmailSend';
import { keyboardDismiss } from '#/platform/keyboard';
import { CaptchaNotice } from '#/shared/api/core/captcha/CaptchaNotice';
import type { CaptchaPayload } from '#/shared/api/core/captcha/captchaPayload';
import { useCaptcha } from '#/shared/api/core/captcha/useCaptcha';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { FormSubmitButton, Screen, SPACE, toastSuccessShow, useForm } from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  type PasswordValues,
  passwordBlurSchema,
  passwordChangeSchema,
  passwordCreateSchema,
} from '../../core/accountForms';
import {
  passwordChangeMutation,
  useChangePassword,
  useCreatePassword,
} from '../../core/api/accountPassword';

/**
 * All three fields exist in both modes, so the form keeps one shape; in create mode oldPassword
 * simply stays empty and has no input.
 */
const EMPTY: PasswordValues = { oldPassword: '', newPassword: '', passwordConfirmation: '' };

function PasswordForm({ user }: { user: ApiUser }) {
  const navigation = useNavigation();
  const captcha = useCaptcha('change_password');
  const createPassword = useCreatePassword();
  const changePassword = useChangePassword();
  const doubt = usePasswordDoubt(passwordChangeMutation, 'oldPassword');
  // Selects the schema, the request, the texts and whether the old password field is drawn, so
  // these cannot disagree within a render.
  const mode = user.isPasswordCreateEnabled ? 'create' : 'change';
  // What was typed stays: the user may only have left to read the code or a password manager.
  useScreenFocusChange(keyboardDismiss);

  // Splits the old password from the two new fields, so the create request never carries it. The
  // captcha fields travel as the last argument when changing and as the captcha property when
  // creating, where the emailed code is added too.
  const send = ({ oldPassword, ...fresh }: PasswordValues, fields: CaptchaPayload) =>
    mode === 'change'
      ? changePassword(oldPassword, fresh.newPassword, fresh.passwordConfirmation, fields)
      : twoFaPerformWithEmailOnly(
          ({ code }) => createPassword({ ...fresh, captcha: fields, code }),
          twoFaEmailFor({ type: 'create-password', typeId: user.externalId }),
        );

  // On blur the schema is the same for both modes; the one for submit differs by mode, as the old
  // password has no field when creating.
  const form = useForm({
    defaultValues: EMPTY,
    validators: {
      onBlur: passwordBlurSchema,
      onSubmit: mode === 'create' ? passwordCreateSchema : passwordChangeSchema,
    },
    onSubmit: async ({ value }) => {
      // Runs before the captcha and any code prompt, so the keyboard is not left open over them.
      keyboardDismiss();
      try {
        // The request is made inside the callback because send needs the fields that the captcha
        // yields. Awaiting it keeps the success toast behind the server's answer.
        await captcha.fetch((fields) => send(value, fields));
      } catch (error) {
        // Has to run before the rethrow, which ends the handler.
        doubt.refusalExplain(error, t('change.password.whereToLook'));
        // Without this the handler would finish normally: the success toast would appear and the
        // form would count the failure as done.
        throw error;
      }
      toastSuccessShow(t('change.password.toast.success'));
    },
    action: {
      // Pops back to the existing tabs and opens Home in them.
      onDone: () => navigation.popTo('Tabs', { screen: 'Home' }),
      onUnknown: doubt.onUnknown,
      whereToLook: t('change.password.whereToLook'),
    },
  });

  return (
    <AuthScreen Captcha={captcha.Component} testID="ChangePassword">
      <Screen.Content>
        <PageHeading
          description={t(`change.password.${mode}.text`)}
          title={t(`change.password.${mode}.title`)}
        />
        {mode === 'change' && (
          <AuthPasswordField
            autoComplete="current-password"
            form={form}
            label={t('change.password.old')}
            name="oldPassword"
            testID="OldPassword"
          />
        )}
        <AuthPasswordField
          autoComplete="new-password"
          form={form}
          label={t('change.password.new')}
          name="newPassword"
          testID="NewPassword"
          validation={<AuthPasswordBadges form={form} name="newPassword" />}
        />
        <AuthPasswordField
          autoComplete="new-password"
          form={form}
          label={t('change.password.confirmation')}
          name="passwordConfirmation"
          style={{ marginTop: SPACE.l }}
          testID="PasswordConfirmation"
        />
        <CaptchaNotice style={{ marginTop: SPACE.l }} />
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton form={form} testID="PasswordSave" text={t('change.password.submit')} />
      </Screen.ButtonContainer>
    </AuthScreen>
  );
}

/** Replaces the password, or sets the first one of an account that came through a provider. */
export function ChangePasswordScreen() {
  return <AccountGate>{(user) => <PasswordForm user={user} />}</AccountGate>;
}
