import { useEffect } from 'react';
import type { FieldPath, FieldValues } from 'react-hook-form';
import type { SchemaForm } from './useZodForm';

/** Brings the form to the record whenever that changes. */
export function useFormSync<Values extends FieldValues, Output>(
  form: SchemaForm<Values, Output>,
  record: Values,
): void {
  useEffect(() => {
    const isSame = Object.entries(record).every(([name, value]) =>
      Object.is(form.getValues(name as FieldPath<Values>), value),
    );
    // A record that was saved from the form itself must not touch what the user is typing.
    if (!isSame) form.reset(record);
  }, [form, record]);
}
