/*
 * Takes the e-mail and the new password twice and sends them with the link's token. Once the
 * schema accepts the values, passwordSet runs the request inside the captcha's callback, and that
 * inside authSessionLeave. Success leads off the screen and shows a toast. A failure is looked at
 * here and then thrown on to the form.
 */
import { z } from 'zod';
import { authPasswordResetMutation } from '#/features/auth/core/api/authPassword';
import { AuthPasswordBadges } from '#/features/auth/registration/components/AuthPasswordBadges';
import { authSessionLeave } from '#/features/auth/utils/authSessionLeave';
import { usePasswordDoubt } from '#/features/auth/utils/usePasswordDoubt';
import { keyboardDismiss } from '#/platform/keyboard';
import { actionErrorMarkShown } from '#/shared/action/actionErrorReport';
import { CaptchaNotice } from '#/shared/api/core/captcha/CaptchaNotice';
import type { Captcha } from '#/shared/api/core/captcha/useCaptcha';
import { apiErrorHasField, isApiError } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import {
  ButtonPrimaryWhite,
  FormSubmitButton,
  SPACE,
  toastSuccessShow,
  useForm,
} from '#/shared/designSystem';
import {
  email,
  password,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { noop } from '#/shared/other/core/noop';
import { AuthEmailField } from './AuthEmailField';
import { AuthHeading } from './AuthHeading';
import { AuthPasswordField } from './AuthPasswordField';

type Values = { email: string; password: string; passwordConfirmation?: string };

/**
 * The two passwords are compared only when the confirmation has text, so an empty one is left to
 * validationNotEmpty and doesn't get a second message. The path puts a mismatch on the
 * confirmation field and not on the form as a whole.
 */
const authPasswordResetSchema = z
  .object({
    email,
    password,
    passwordConfirmation: z.string().optional().superRefine(validationNotEmpty),
  })
  .refine(
    (values) => !values.passwordConfirmation || values.passwordConfirmation === values.password,
    {
      message: 'validation.password.notSame',
      path: ['passwordConfirmation'],
      // Also while other fields are invalid.
      when: () => true,
    },
  );

type AuthPasswordResetContentProps = {
  captcha: Captcha;
  /** From the link in the e-mail. */
  token: string;
};

/** Sets a new password. */
export function AuthPasswordResetContent({ captcha, token }: AuthPasswordResetContentProps) {
  const navigation = useNavigation();
  // Its two results work in different places: refusalExplain in the catch of passwordSet,
  // onUnknown in the form's action.
  const doubt = usePasswordDoubt(authPasswordResetMutation, 'token');

  // Going back to the tabs first takes this screen off the stack, so that the way back from Login
  // doesn't lead to the form again. Someone who is still logged in stays on the tabs.
  const leave = () => {
    navigation.popTo('Tabs');
    if (!isLoggedIn()) navigation.navigate('Login');
  };

  // The confirmation is optional in the form's values but is sent as text, so a missing one
  // becomes an empty string.
  const passwordSet = async ({ passwordConfirmation = '', ...values }: Values) => {
    try {
      // The account's sessions end with it; this phone's may be one of them.
      await authSessionLeave(async () => {
        // The request is made inside the callback because the captcha's fields are known only
        // there.
        await captcha.fetch((fields) =>
          mutationExecute(authPasswordResetMutation(), {
            ...values,
            passwordConfirmation,
            token,
            captcha: fields,
          }),
        );
        // Reached only after the reset has gone through. A failure to invalidate is swallowed,
        // since it would otherwise land in the catch below and look like a refused reset although
        // the password has already changed.
        if (isLoggedIn()) await apiSessionInvalidate().catch(noop);
      });
    } catch (error) {
      // The link is used up. The sign-in sends another.
      if (isApiError(error) && apiErrorHasField(error, 'token')) leave();
      // Asked for each error, also when leave() has just moved the user on. The mark is put on the
      // same error object that is thrown next.
      if (doubt.refusalExplain(error, t('auth.passwordReset.linkUsed')))
        actionErrorMarkShown(error);
      // Without this the code would run on to the success toast. It also keeps leave() from being
      // called twice after a refused token.
      throw error;
    }
    leave();
    toastSuccessShow(t('auth.passwordReset.done'));
  };

  const form = useForm<Values>({
    defaultValues: { email: '', password: '', passwordConfirmation: '' },
    validators: { onSubmit: authPasswordResetSchema },
    // The promise is returned so that the form can wait for the request and gets the error that
    // passwordSet throws on.
    onSubmit: ({ value }) => {
      keyboardDismiss();
      return passwordSet(value);
    },
    action: { onUnknown: doubt.onUnknown, whereToLook: t('auth.passwordReset.whereToLook') },
  });

  return (
    <>
      <AuthHeading subTitle="auth.passwordReset.subTitle" title="auth.passwordReset.title" />
      <AuthEmailField
        form={form}
        label={t('auth.login.email')}
        name="email"
        style={{ marginTop: SPACE.xl }}
        testID="ResetEmail"
      />
      <AuthPasswordField
        autoComplete="new-password"
        form={form}
        label={t('auth.passwordReset.password')}
        name="password"
        style={{ marginTop: SPACE.s }}
        testID="ResetPassword"
        validation={<AuthPasswordBadges form={form} name="password" />}
      />
      <AuthPasswordField
        autoComplete="new-password"
        form={form}
        label={t('auth.passwordReset.confirmation')}
        name="passwordConfirmation"
        style={{ marginTop: SPACE.l }}
        testID="ResetPasswordConfirmation"
      />
      <FormSubmitButton
        Button={ButtonPrimaryWhite}
        form={form}
        size="l"
        style={{ marginTop: SPACE.s }}
        testID="ResetSubmit"
        text={t('auth.passwordReset.submit')}
      />
      <CaptchaNotice style={{ marginTop: SPACE.l }} />
    </>
  );
}
