import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import { Keyboard } from 'react-native';
import { z } from 'zod';
import { authPasswordResetMutation } from '#/features/auth/core/api/authPasswordResetMutation';
import { AuthPasswordBadges } from '#/features/auth/registration/components/AuthPasswordBadges';
import { authNavigationReset } from '#/features/auth/utils/navigation/authNavigationReset';
import type { Captcha } from '#/shared/api/core/captcha/useCaptcha';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  ButtonPrimaryWhite,
  FormFieldInputPassword,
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
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AuthEmailField } from './AuthEmailField';
import { AuthHeading } from './AuthHeading';

type Values = { email: string; password: string; passwordConfirmation?: string };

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
  const { t } = useTranslation();
  const navigation = useNavigation();
  const form = useForm<Values>({
    defaultValues: { email: '', password: '', passwordConfirmation: '' },
    validators: { onSubmit: authPasswordResetSchema },
    onSubmit: async ({ value: { passwordConfirmation = '', ...value } }) => {
      Keyboard.dismiss();
      await captcha.fetch((fields) =>
        mutationExecute(authPasswordResetMutation(), {
          ...value,
          passwordConfirmation,
          token,
          captcha: fields,
        }),
      );
      toastSuccessShow(t('auth.passwordReset.done'));
      authNavigationReset(navigation, { to: 'Login' });
    },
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
      <FormFieldInputPassword
        autoComplete="new-password"
        form={form}
        IconLeft={LockKeyhole}
        label={t('auth.passwordReset.password')}
        name="password"
        size="xl"
        testID="ResetPassword"
        validation={<AuthPasswordBadges form={form} name="password" />}
      />
      <FormFieldInputPassword
        autoComplete="new-password"
        form={form}
        IconLeft={LockKeyhole}
        label={t('auth.passwordReset.confirmation')}
        name="passwordConfirmation"
        onSubmitEditing={() => void form.handleSubmit()}
        returnKeyType="done"
        size="xl"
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
    </>
  );
}
