import type { Control, FieldPath, FieldValues } from 'react-hook-form';

// biome-ignore lint/suspicious/noExplicitAny: an input doesn't care what the schema makes of the values.
type Output = any;

/** How an input is told its field of a schema-validated form. */
export type SchemaFieldProps<Values extends FieldValues> = {
  control: Control<Values, unknown, Output>;
  name: FieldPath<Values>;
};
