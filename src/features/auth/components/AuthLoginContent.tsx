/*
 * Draws the e-mail and password form and, if the features allow it, the buttons of other
 * providers. Two requests start here, the login and the mail with a link for a new password, and
 * both run inside `captcha.fetch`, which supplies the captcha fields. A submit passes validation,
 * then `login`, then authLoginContinue, which takes over the navigation. The forgot link reads the
 * e-mail from the same form without submitting it, and once the mail is sent, `linkEmail` replaces
 * the whole panel.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { z } from 'zod';
import { authPasswordForgotMutation } from '#/features/auth/core/api/authPassword';
import { featureIsOAuthVisible } from '#/features/auth/core/featureIsOAuthVisible';
import { authLoginContinue } from '#/features/auth/utils/login/authLoginContinue';
import { authLoginHandleError } from '#/features/auth/utils/login/authLoginHandleError';
import { captchaFormulaSolve } from '#/features/auth/utils/login/captchaFormulaSolve';
import { useLogin } from '#/features/auth/utils/login/useLogin';
import { keyboardDismiss } from '#/platform/keyboard';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { CaptchaNotice } from '#/shared/api/core/captcha/CaptchaNotice';
import type { Captcha } from '#/shared/api/core/captcha/useCaptcha';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { appsflyerSessionStart } from '#/shared/capture/core/appsflyer';
import {
  ButtonPrimaryWhite,
  FieldLabel,
  FormSubmitButton,
  formSubmitErrorsReplace,
  Pressable,
  SPACE,
  Styles,
  Text,
  useForm,
} from '#/shared/designSystem';
import {
  email as emailRule,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AuthEmailField } from './AuthEmailField';
import { AuthHeading } from './AuthHeading';
import { AuthPasswordField } from './AuthPasswordField';
import { AuthProviderButtons } from './AuthProviderButtons';
import { AuthRecoveryContent } from './AuthRecoveryContent';
import { AuthSeparatorOr } from './AuthSeparatorOr';

/** Rather above, where nothing else is to be hit, than below, where the input begins. */
const FORGOT_SLOP = { bottom: 5, left: 8, right: 8, top: 17 };

/** The label of the password, with the way out for those who forgot it. */
function AuthLoginPasswordLabel({ onForgotPress }: { onForgotPress: () => unknown }) {
  return (
    <View style={styles.row}>
      <FieldLabel>{t('kit.input.password')}</FieldLabel>
      <Pressable hitSlop={FORGOT_SLOP} onPress={onForgotPress} testID="ForgotPassword">
        <Text color="link">{t('login.forgotPassword')}</Text>
      </Pressable>
    </View>
  );
}

type LoginValues = { email: string; password?: string };

const schema = z.object({
  email: emailRule,
  password: z.string().optional().superRefine(validationNotEmpty),
});

/** The sign-in panel. The screen around it draws the captcha that it is given. */
export function AuthLoginContent({ captcha }: { captcha: Captcha }) {
  const features = useAppFeatures();
  const navigation = useNavigation();
  const { loginWithEmailAndPassword } = useLogin();
  /** Where the link for a new password went. */
  const [linkEmail, setLinkEmail] = useState<string>();

  // Uses `form`, which is declared further down; that works because this runs on submit, after the
  // render has finished.
  const login = async ({ email, password = '' }: LoginValues) => {
    keyboardDismiss();
    // Awaited before the login request, so if this fails, the password is never sent.
    await captchaFormulaSolve(email);
    const result = await captcha.fetch((fields) =>
      loginWithEmailAndPassword(email, password, fields),
    );
    // The answer may come without a user id, and then no session is reported.
    if (result.user_id) appsflyerSessionStart(result.user_id);
    // Awaited, so the password is cleared only once the next step has gone through; after an error
    // it stays in the field for another try.
    await authLoginContinue(result, navigation);
    // A device that is being confirmed may take the user back here.
    if (!result.device_verify) form.setFieldValue('password', '');
  };

  const form = useForm<LoginValues>({
    defaultValues: { email: '', password: '' },
    validators: { onSubmit: schema },
    // Errors from each step of `login` end up here, the captcha's included, so the form itself
    // sees the submit as finished.
    onSubmit: ({ value }) => login(value).catch((error) => authLoginHandleError(error, navigation)),
  });

  const linkSend = async () => {
    // Checks the e-mail alone, since whoever forgot the password has none to fill in. The rest of
    // the function uses the parsed value and not the raw text of the field.
    const { success, data: email } = emailRule.safeParse(form.state.values.email);
    if (!success) {
      // Puts the message on the e-mail field and stops before the captcha is asked for anything.
      formSubmitErrorsReplace(form, { email: ['auth.login.emailFirst'] });
      return;
    }
    keyboardDismiss();
    try {
      await captcha.fetch((fields) =>
        mutationExecute(authPasswordForgotMutation(), { email, captcha: fields }),
      );
      // Set only after the request has succeeded; a failure is reported and leaves the form where
      // it was.
      setLinkEmail(email);
    } catch (error) {
      actionErrorReport(error);
    }
  };

  // Stands after all the hooks, so their order stays the same when the panel switches to the
  // recovery content. The component stays mounted, and the form keeps its values meanwhile.
  if (linkEmail) return <AuthRecoveryContent email={linkEmail} />;
  return (
    <>
      <AuthHeading subTitle="auth.login.subTitle" title="auth.login.title" />
      <AuthEmailField
        form={form}
        label={t('auth.login.email')}
        name="email"
        style={{ marginTop: SPACE.xl }}
        testID="LoginEmail"
      />
      <AuthPasswordField
        form={form}
        label={<AuthLoginPasswordLabel onForgotPress={linkSend} />}
        name="password"
        style={{ marginTop: SPACE.s }}
        testID="LoginPassword"
      />
      <FormSubmitButton
        Button={ButtonPrimaryWhite}
        form={form}
        size="l"
        style={{ marginTop: SPACE.s }}
        testID="LoginSubmit"
        text={t('global.action.login')}
      />
      {featureIsOAuthVisible(features) && (
        <>
          <AuthSeparatorOr style={{ marginVertical: SPACE.l }} />
          <AuthProviderButtons />
        </>
      )}
      <CaptchaNotice style={{ marginTop: SPACE.l }} />
    </>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
