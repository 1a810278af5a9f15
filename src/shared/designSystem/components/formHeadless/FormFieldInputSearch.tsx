import { FieldInputSearch, type FieldInputSearchProps } from '../fieldInput/FieldInputSearch';
import { type FormTextInputProps, useFormTextInput } from './useFormTextInput';

/** A search is never wrong: the field's errors don't show. */
export function FormFieldInputSearch<Values>(
  props: FormTextInputProps<Values, FieldInputSearchProps>,
) {
  return <FieldInputSearch {...useFormTextInput(props)} error={props.error} />;
}
