/*
 * Connects the paste input to a headless form, with `useFormTextInput` translating between the
 * two.
 */
import { FieldInputPaste, type FieldInputPasteProps } from '../fieldInput/FieldInputPaste';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputPaste<Values>(
  props: FormTextInputProps<Values, FieldInputPasteProps>,
) {
  return <FieldInputPaste {...useFormTextInput(props)} />;
}
