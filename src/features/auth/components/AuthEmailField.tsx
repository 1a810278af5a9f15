import Mail from 'lucide-react-native/icons/mail';
import type { FieldInputSimpleProps } from '#/shared/designSystem/components/fieldInput/FieldInputSimple';
import { FormFieldInputSimple } from '#/shared/designSystem/components/formHeadless/FormFieldInputSimple';
import type { FormTextInputProps } from '#/shared/designSystem/components/formHeadless/useFormTextInput';

/** Takes the e-mail address of an account. */
export function AuthEmailField<Values>(props: FormTextInputProps<Values, FieldInputSimpleProps>) {
  return (
    <FormFieldInputSimple
      autoCapitalize="none"
      autoComplete="email"
      autoCorrect={false}
      IconLeft={Mail}
      inputMode="email"
      size="xl"
      {...props}
    />
  );
}
