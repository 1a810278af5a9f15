import type { FieldValues } from 'react-hook-form';
import { Checkbox, type CheckboxProps } from '../control/Checkbox';
import type { SchemaFieldProps } from './schemaFieldProps';
import { useSchemaField } from './useSchemaField';

export type CheckboxFormProps<Values extends FieldValues> = SchemaFieldProps<Values> &
  Omit<CheckboxProps, 'valid' | 'value'>;

function CheckboxFormControl<Values extends FieldValues>({
  control,
  name,
  onValueChange,
  ...props
}: CheckboxFormProps<Values>) {
  const field = useSchemaField<boolean | undefined, Values>({ control, name });
  return (
    <Checkbox
      {...props}
      onValueChange={(value) => {
        field.handleChange(value);
        onValueChange?.(value);
      }}
      valid={!field.error}
      value={field.value}
    />
  );
}

export const CheckboxForm = Object.assign(CheckboxFormControl, {
  Container: Checkbox.Container,
  Content: Checkbox.Content,
  Text: Checkbox.Text,
  Title: Checkbox.Title,
});
