/*
 * Connects the password input to a headless form by passing on what `useFormTextInput` makes of
 * the properties.
 */
import { FieldInputPassword, type FieldInputPasswordProps } from '../fieldInput/FieldInputPassword';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputPassword<Values>(
  props: FormTextInputProps<Values, FieldInputPasswordProps>,
) {
  return <FieldInputPassword {...useFormTextInput(props)} />;
}
