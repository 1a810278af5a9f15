import type { FieldValues } from 'react-hook-form';
import type { FieldInputProps } from '../field/FieldInput';
import { useFormFault } from '../formHeadless/formFaults';
import type { SchemaFieldProps } from './schemaFieldProps';
import { useSchemaField } from './useSchemaField';

/** A text input's own properties with those that name its field. */
export type SchemaTextInputProps<Values extends FieldValues, Props> = SchemaFieldProps<Values> &
  Omit<Props, 'error' | 'value'>;

/** The properties of a text input that edits a field of a schema-validated form. */
export function useSchemaTextInput<
  Values extends FieldValues,
  Props extends Pick<FieldInputProps, 'onChangeText'>,
>({ control, name, ...props }: SchemaFieldProps<Values> & Props) {
  const field = useSchemaField<string | undefined, Values>({ control, name });
  const onFault = useFormFault(control, name);
  return {
    onFault,
    ...props,
    error: field.error?.message,
    onChangeText: (text: string) => {
      field.handleChange(text);
      props.onChangeText?.(text);
    },
    value: field.value,
  };
}
