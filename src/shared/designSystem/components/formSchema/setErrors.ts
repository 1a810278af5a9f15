import type { FieldPath, FieldValues, UseFormReturn } from 'react-hook-form';

type ErrorTarget<Values extends FieldValues> = Pick<UseFormReturn<Values>, 'setError'>;

/** Marks each named field with the first of its texts. */
export function setErrors<Values extends FieldValues>(
  form: ErrorTarget<Values>,
  entries: [field: string, messages: string[]][],
): void {
  for (const [field, messages] of entries) {
    form.setError(field as FieldPath<Values>, { type: 'server', message: messages[0] });
  }
}
