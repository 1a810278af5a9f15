/*
 * Draws the e-mail step of the sign-up: a single field bound to the caller's form under the name
 * email. As the step's first item, with order 0, it fades in without a lag.
 */
import { AuthEmailField } from '#/features/auth/components/AuthEmailField';
import { type FormHandle, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EmailValues } from '../core/registrationForms';
import { AuthStepItem } from './steps/AuthStepItem';

export function AuthRegisterEmailStep({ form }: { form: FormHandle<EmailValues> }) {
  return (
    <AuthStepItem order={0} style={{ marginTop: SPACE.l }}>
      <AuthEmailField
        accessibilityLabel={t('auth.signUp.email')}
        autoFocus
        form={form}
        name="email"
        placeholder={t('auth.signUp.emailPlaceholder')}
        testID="SignUpEmail"
      />
    </AuthStepItem>
  );
}
