import { standardSchemaResolver } from '@hookform/resolvers/standard-schema';
import { useMemo } from 'react';
import {
  type FieldErrors,
  type FieldValues,
  type UseFormProps,
  type UseFormReturn,
  useForm,
} from 'react-hook-form';
import type { z } from 'zod';
import { isApiError } from '#/shared/api/core/error/apiError';
import { hapticPlayError } from '../../core/haptic/haptic';
import { formErrorReport } from '../formHeadless/formErrorReport';
import { schemaComplete } from '../formHeadless/schemaComplete';
import { formHandleError } from './formHandleError';

export type SchemaForm<Values extends FieldValues, Output = Values> = UseFormReturn<
  Values,
  unknown,
  Output
>;

/** Makes the function that starts an attempt: what a button's `onPress` takes. */
type SchemaFormSubmit<Values extends FieldValues, Output = Values> = (
  onSubmit: (values: Output) => unknown,
  onInvalid?: (errors: FieldErrors<Values>) => unknown,
) => () => Promise<void>;

function submitMake<Values extends FieldValues, Output>(
  form: SchemaForm<Values, Output>,
): SchemaFormSubmit<Values, Output> {
  // Attempts can't overlap: a second tap must not send an order twice.
  let running: Promise<void> | null = null;
  return (onSubmit, onInvalid) => {
    const attempt = form.handleSubmit(
      async (values) => {
        try {
          await onSubmit(values);
        } catch (error) {
          if (isApiError(error)) formHandleError(error, form);
          else formErrorReport(error);
        }
      },
      (errors) => {
        hapticPlayError();
        onInvalid?.(errors);
      },
    );
    return () => {
      running ??= attempt().finally(() => {
        running = null;
      });
      return running;
    };
  };
}

/** Makes a form whose values a schema validates as a whole. */
export function useZodForm<Values extends FieldValues, Output = Values>(
  schema: z.ZodType<Output, Values>,
  options?: Omit<UseFormProps<Values, unknown, Output>, 'resolver'>,
): { form: SchemaForm<Values, Output>; handleSubmit: SchemaFormSubmit<Values, Output> } {
  const resolver = useMemo(
    () => standardSchemaResolver<Values, unknown, Output>(schemaComplete(schema)),
    [schema],
  );
  const form = useForm({ ...options, resolver });
  const handleSubmit = useMemo(() => submitMake(form), [form]);
  return { form, handleSubmit };
}
