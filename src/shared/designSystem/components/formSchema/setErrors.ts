import type { FieldValues } from 'react-hook-form';
import type { SchemaForm } from './useZodForm';

/** Marks each named field with the first of its texts. */
export function setErrors<Values extends FieldValues>(
  _form: Pick<SchemaForm<Values>, 'setError'>,
  _entries: [field: string, messages: string[]][],
): void {
  throw new Error('not built yet');
}
