import type { FieldValues } from 'react-hook-form';
import type { SchemaForm } from './useZodForm';

/** Brings the form to the record whenever that changes. */
export function useFormSync<Values extends FieldValues>(
  _form: SchemaForm<Values>,
  _record: Values,
): void {
  throw new Error('not built yet');
}
