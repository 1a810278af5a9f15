import { FieldInputTotp, type FieldInputTotpProps } from '../fieldInput/FieldInputTotp';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputTotp<Values>(props: FormTextInputProps<Values, FieldInputTotpProps>) {
  return <FieldInputTotp {...useFormTextInput(props)} />;
}
