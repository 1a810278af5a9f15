import type { Control, FieldPath, FieldValues } from 'react-hook-form';

/** How an input is told its field of a schema-validated form. */
export type SchemaFieldProps<Values extends FieldValues> = {
  control: Control<Values, any, any>;
  name: FieldPath<Values>;
};
