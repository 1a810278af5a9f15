import { type FieldValues, useController } from 'react-hook-form';
import type { SchemaFieldProps } from './schemaFieldProps';

export type SchemaFieldError = {
  message?: string;
  types?: Record<string, string | string[] | boolean | undefined>;
};

export type SchemaField = {
  value: any;
  error?: SchemaFieldError;
  isDirty: boolean;
  handleChange: (value: unknown) => void;
};

/** Follows one field of a schema-validated form. */
export function useSchemaField<Values extends FieldValues>({
  control,
  name,
}: SchemaFieldProps<Values>): SchemaField {
  // The library hands out records that change in place, which the compiler would take for constant.
  'use no memo';
  const { field, fieldState } = useController({ control, name });
  return {
    value: field.value,
    error: fieldState.error as SchemaFieldError | undefined,
    isDirty: fieldState.isDirty,
    handleChange: field.onChange,
  };
}
