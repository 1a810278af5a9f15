import { useForm as useFormState } from '@tanstack/react-form';
import { useMemo } from 'react';
import { hapticPlayError } from '../../core/haptic/haptic';
import { formErrorReport } from './formErrorReport';
import { type FormSubmit, formHandleSubmitError } from './formHandleSubmitError';
import { formErrorsClear } from './formSubmitErrors';
import type { FormHandle, FormHandleOptions, FormSubmitMeta } from './formTypes';
import { schemaComplete } from './schemaComplete';

type Validators<Values, SubmitMeta> = NonNullable<
  FormHandleOptions<Values, SubmitMeta>['validators']
>;

function validatorsComplete<Values, SubmitMeta>(
  validators: Validators<Values, SubmitMeta>,
): Validators<Values, SubmitMeta> {
  return Object.fromEntries(
    Object.entries(validators).map(([cause, validator]) => [
      cause,
      validator && typeof validator === 'object' ? schemaComplete(validator) : validator,
    ]),
  );
}

function optionsWithErrors<Values, SubmitMeta>({
  onSubmit,
  onSubmitInvalid,
  validators,
  ...options
}: FormHandleOptions<Values, SubmitMeta>): FormHandleOptions<Values, SubmitMeta> {
  return {
    ...options,
    canSubmitWhenInvalid: true,
    validators: validators && validatorsComplete(validators),
    onSubmit: async (submit) => {
      try {
        await onSubmit?.(submit);
      } catch (error) {
        if (!formHandleSubmitError(submit as unknown as FormSubmit<Values>, error)) {
          formErrorReport(error);
          throw error;
        }
      }
    },
    onSubmitInvalid: (submit) => {
      hapticPlayError();
      onSubmitInvalid?.(submit);
    },
  };
}

/**
 * The same form with attempts that can't overlap: a second tap must not send an order twice. Errors
 * of an earlier attempt would refuse the next one when their field has no input any more.
 */
function withSingleSubmit<Values, SubmitMeta>(
  form: FormHandle<Values, SubmitMeta>,
): FormHandle<Values, SubmitMeta> {
  let running: Promise<void> | null = null;
  const handleSubmit = (meta: SubmitMeta) => {
    if (!running) {
      formErrorsClear(form);
      running = form.handleSubmit(meta).finally(() => {
        running = null;
      });
    }
    return running;
  };
  return Object.assign(Object.create(form), { handleSubmit });
}

/** Makes a form that lives as long as the calling component. */
export function useForm<Values, SubmitMeta = FormSubmitMeta>(
  options: FormHandleOptions<Values, SubmitMeta>,
): FormHandle<Values, SubmitMeta> {
  const form = useFormState(useMemo(() => optionsWithErrors(options), [options]));
  return useMemo(() => withSingleSubmit(form), [form]);
}
