/*
 * Joins a plain text input to a form field: the field supplies the value, each change goes back to
 * it, and faults of the input are recorded against the form's control.
 */
import type { FieldValues } from 'react-hook-form';
import { FieldInput, type FieldInputProps } from '../field/FieldInput';
import { useFormFault } from '../formHeadless/formFaults';
import type { SchemaFieldProps } from './schemaFieldProps';
import { useSchemaField } from './useSchemaField';

export type FieldFormInputProps<Values extends FieldValues> = SchemaFieldProps<Values> &
  Omit<FieldInputProps, 'value'>;

/** A field's input, bound to a schema-validated form. */
export function FieldFormInput<Values extends FieldValues>({
  control,
  name,
  onChangeText,
  ...props
}: FieldFormInputProps<Values>) {
  const field = useSchemaField<string | undefined, Values>({ control, name });
  const onFault = useFormFault(control, name);
  return (
    <FieldInput
      onFault={onFault}
      {...props}
      onChangeText={(text) => {
        // The form takes the text first, so a caller's handler that reads the form sees the new
        // value.
        field.handleChange(text);
        onChangeText?.(text);
      }}
      value={field.value}
    />
  );
}
