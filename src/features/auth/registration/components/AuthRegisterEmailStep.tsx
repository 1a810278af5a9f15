import { AuthEmailField } from '#/features/auth/components/AuthEmailField';
import { type FormHandle, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { EmailValues } from '../core/registrationForms';
import { AuthStepItem } from './steps/AuthStepItem';

type AuthRegisterEmailStepProps = {
  form: FormHandle<EmailValues>;
  onSubmit: () => void;
};

export function AuthRegisterEmailStep({ form, onSubmit }: AuthRegisterEmailStepProps) {
  return (
    <AuthStepItem order={0} style={{ marginTop: SPACE.l }}>
      <AuthEmailField
        accessibilityLabel={t('auth.signUp.email')}
        autoFocus
        form={form}
        name="email"
        onSubmitEditing={onSubmit}
        placeholder={t('auth.signUp.emailPlaceholder')}
        returnKeyType="next"
        testID="SignUpEmail"
      />
    </AuthStepItem>
  );
}
