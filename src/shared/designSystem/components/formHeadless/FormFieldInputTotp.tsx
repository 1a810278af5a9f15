/*
 * Connects the authenticator code's input to a headless form; what `useFormTextInput` returns
 * overrides the input's defaults.
 */
import type { FieldInputPasteProps } from '../fieldInput/FieldInputPaste';
import { FieldInputTotp } from '../fieldInput/FieldInputTotp';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputTotp<Values>(
  props: FormTextInputProps<Values, FieldInputPasteProps>,
) {
  return <FieldInputTotp {...useFormTextInput(props)} />;
}
