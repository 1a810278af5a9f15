/*
 * Presets a form input for e-mail addresses, with autofill and without automatic capitals. The
 * props are spread last, so a caller can override these presets.
 */
import Mail from 'lucide-react-native/icons/mail';
import {
  type FieldInputSimpleProps,
  FormFieldInputSimple,
  type FormTextInputProps,
} from '#/shared/designSystem';

/** Takes the e-mail address of an account. */
export function AuthEmailField<Values>(props: FormTextInputProps<Values, FieldInputSimpleProps>) {
  return (
    <FormFieldInputSimple
      autoCapitalize="none"
      autoComplete="email"
      IconLeft={Mail}
      inputMode="email"
      size="xl"
      {...props}
    />
  );
}
