/*
 * Connects the area input to a headless form; `useFormTextInput` turns the form's properties into
 * the input's.
 */
import { FieldInputArea, type FieldInputAreaProps } from '../fieldInput/FieldInputArea';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

export function FormFieldInputArea<Values>(props: FormTextInputProps<Values, FieldInputAreaProps>) {
  return <FieldInputArea {...useFormTextInput(props)} />;
}
