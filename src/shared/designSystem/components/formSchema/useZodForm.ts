import type { BaseSyntheticEvent } from 'react';
import type { FieldErrors, FieldValues, UseFormProps, UseFormReturn } from 'react-hook-form';
import type { z } from 'zod';

export type SchemaForm<Values extends FieldValues> = UseFormReturn<Values, unknown, Values>;

export type SchemaFormSubmit<Values extends FieldValues> = (
  onSubmit: (values: Values) => unknown,
  onInvalid?: (errors: FieldErrors<Values>) => unknown,
) => (event?: BaseSyntheticEvent) => Promise<void>;

export function useZodForm<Values extends FieldValues>(
  _schema: z.ZodType<Values, Values>,
  _options?: Omit<UseFormProps<Values, unknown, Values>, 'resolver'>,
): { form: SchemaForm<Values>; handleSubmit: SchemaFormSubmit<Values> } {
  throw new Error('not built yet');
}
