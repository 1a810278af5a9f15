/*
 * Connects the simple input to a headless form through `useFormTextInput`; the amount field and
 * the rename modal build on it.
 */
import { FieldInputSimple, type FieldInputSimpleProps } from '../fieldInput/FieldInputSimple';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputSimple<Values>(
  props: FormTextInputProps<Values, FieldInputSimpleProps>,
) {
  return <FieldInputSimple {...useFormTextInput(props)} />;
}
