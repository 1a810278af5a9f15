import type { FieldValues } from 'react-hook-form';
import type { SchemaForm } from './useZodForm';

export function formHandleError<Values extends FieldValues>(
  _error: unknown,
  _form: SchemaForm<Values>,
): void {
  throw new Error('not built yet');
}
