import Mail from 'lucide-react-native/icons/mail';
import { SPACE } from '#/shared/designSystem';
import { FormFieldInputSimple } from '#/shared/designSystem/components/formHeadless/FormFieldInputSimple';
import type { FormHandle } from '#/shared/designSystem/components/formHeadless/formTypes';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { EmailValues } from '../core/registrationForms';
import { AuthStepItem } from './steps/AuthStepItem';

type AuthRegisterEmailStepProps = {
  form: FormHandle<EmailValues>;
  onSubmit: () => void;
};

export function AuthRegisterEmailStep({ form, onSubmit }: AuthRegisterEmailStepProps) {
  const { t } = useTranslation();
  return (
    <AuthStepItem order={0} style={{ marginTop: SPACE.l }}>
      <FormFieldInputSimple
        accessibilityLabel={t('auth.signUp.email')}
        autoCapitalize="none"
        autoComplete="email"
        autoCorrect={false}
        autoFocus
        form={form}
        IconLeft={Mail}
        inputMode="email"
        name="email"
        onSubmitEditing={onSubmit}
        placeholder={t('auth.signUp.emailPlaceholder')}
        returnKeyType="next"
        size="xl"
        testID="SignUpEmail"
      />
    </AuthStepItem>
  );
}
