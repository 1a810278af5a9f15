/*
 * Connects the e-mail code's input to a headless form; `useFormTextInput` supplies its properties,
 * which override the input's defaults.
 */
import { FieldInputEmailCode } from '../fieldInput/FieldInputEmailCode';
import type { FieldInputPasteProps } from '../fieldInput/FieldInputPaste';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputEmailCode<Values>(
  props: FormTextInputProps<Values, FieldInputPasteProps>,
) {
  return <FieldInputEmailCode {...useFormTextInput(props)} />;
}
