import { FieldInputEmailCode, type FieldInputEmailCodeProps } from '../fieldInput/FieldInputEmailCode';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputEmailCode<Values>(props: FormTextInputProps<Values, FieldInputEmailCodeProps>) {
  return <FieldInputEmailCode {...useFormTextInput(props)} />;
}
