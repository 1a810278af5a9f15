import { type FieldValues, useController } from 'react-hook-form';
import type { SchemaFieldProps } from './schemaFieldProps';

export type SchemaFieldError = {
  message?: string;
  /** The messages of every rule that failed, when the form collects them. */
  types?: Record<string, string | string[] | boolean | undefined>;
};

export type SchemaField<Value> = {
  value: Value;
  error?: SchemaFieldError;
  isDirty: boolean;
  handleChange: (value: Value) => void;
};

/** Follows one field of a schema-validated form. */
export function useSchemaField<Value, Values extends FieldValues = FieldValues>({
  control,
  name,
}: SchemaFieldProps<Values>): SchemaField<Value> {
  // The library changes its records in place, which the compiler would take for constants.
  'use no memo';
  const { field, fieldState } = useController({ control, name });
  return {
    value: field.value,
    error: fieldState.error as SchemaFieldError | undefined,
    isDirty: fieldState.isDirty,
    handleChange: field.onChange,
  };
}
