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
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import { type Action, actionRun } from '../action/actionRun';
import { useIsInFrontGet } from '../action/useAction';
import { formAttempts } from '../formHeadless/formAttempts';
import { formFaultsGet } from '../formHeadless/formFaults';
import { formRefusalSignal } from '../formHeadless/formRefusalSignal';
import { schemaComplete } from '../formHeadless/schemaComplete';
import { formHandleError } from './formHandleError';
import { setErrors } from './setErrors';

export type SchemaForm<Values extends FieldValues, Output = Values> = UseFormReturn<
  Values,
  unknown,
  Output
>;

/** Makes the function that starts an attempt: what a button's `onPress` takes. */
type SchemaFormSubmit<Values extends FieldValues, Output = Values> = <Result>(
  onSubmit: (values: Output) => Result | Promise<Result>,
  onInvalid?: (errors: FieldErrors<Values>) => unknown,
  action?: Action<Result>,
) => () => Promise<void>;

function submitMake<Values extends FieldValues, Output>(
  form: SchemaForm<Values, Output>,
  isInFront: () => boolean,
): SchemaFormSubmit<Values, Output> {
  const attemptRun = formAttempts();
  const refusalShow = (error: unknown) => {
    formHandleError(error, form);
    return isApiError(error);
  };
  return (onSubmit, onInvalid, action) => {
    const refuse = (errors: FieldErrors<Values>) => {
      formRefusalSignal();
      onInvalid?.(errors);
    };
    const attempt = form.handleSubmit(async (values) => {
      const faults = formFaultsGet(form.control);
      if (faults) {
        setErrors(form, Object.entries(faults));
        return refuse(form.formState.errors);
      }
      await actionRun(() => onSubmit(values), action, { isInFront, refusalShow });
    }, refuse);
    return () => attemptRun(attempt);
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
  const isInFront = useTrackingRef(useIsInFrontGet());
  const handleSubmit = useMemo(
    () => submitMake(form, () => isInFront.current()),
    [form, isInFront],
  );
  return { form, handleSubmit };
}
