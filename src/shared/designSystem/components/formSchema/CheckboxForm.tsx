/*
 * Binds a checkbox to one boolean field of a schema-validated form: the field gives value and
 * change handler, and its error both the message and the invalid state.
 */
import type { FieldValues } from 'react-hook-form';
import { type CheckboxProps, checkboxParts } from '../control/Checkbox';
import { CheckboxOfField } from '../control/CheckboxOfField';
import type { SchemaFieldProps } from './schemaFieldProps';
import { useSchemaField } from './useSchemaField';

type CheckboxFormProps<Values extends FieldValues> = SchemaFieldProps<Values> &
  Omit<CheckboxProps, 'valid' | 'value'>;

function CheckboxFormControl<Values extends FieldValues>({
  control,
  name,
  ...props
}: CheckboxFormProps<Values>) {
  const field = useSchemaField<boolean | undefined, Values>({ control, name });
  return (
    <CheckboxOfField {...props} error={field.error?.message} field={field} valid={!field.error} />
  );
}

/**
 * Puts the checkbox's parts on the function itself, so callers reach them through this one export.
 */
export const CheckboxForm = Object.assign(CheckboxFormControl, checkboxParts);
