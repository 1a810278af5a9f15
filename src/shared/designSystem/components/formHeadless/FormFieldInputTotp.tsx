import { useCodeAwaited } from '../action/codeAwaited';
import type { FieldInputPasteProps } from '../fieldInput/FieldInputPaste';
import { FieldInputTotp } from '../fieldInput/FieldInputTotp';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputTotp<Values>(
  props: FormTextInputProps<Values, FieldInputPasteProps>,
) {
  useCodeAwaited();
  return <FieldInputTotp {...useFormTextInput(props)} />;
}
