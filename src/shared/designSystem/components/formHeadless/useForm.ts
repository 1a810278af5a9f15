import { useForm as useFormState } from '@tanstack/react-form';
import { useMemo } from 'react';
import { type Action, type ActionPlace, actionRun } from '#/shared/action/actionRun';
import { useActionPlace } from '#/shared/action/useAction';
import { isApiError } from '#/shared/api/core/error/apiError';
import { noop } from '#/shared/other/core/noop';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import { formAttempts } from './formAttempts';
import { type FormEdited, type FormEdits, useFormEdited, useFormFollow } from './formEdits';
import { formFaultsGet } from './formFaults';
import { type FormSubmit, formHandleSubmitError } from './formHandleSubmitError';
import { formRefusalSignal } from './formRefusalSignal';
import { formErrorsClear, formSubmitErrorsReplace } from './formSubmitErrors';
import type { FormFieldName, FormHandle, FormHandleOptions, FormSubmitMeta } from './formTypes';
import { schemaComplete } from './schemaComplete';

type Submit<Values, SubmitMeta> = Parameters<
  NonNullable<FormHandleOptions<Values, SubmitMeta>['onSubmit']>
>[0];

type FormOptions<Values, SubmitMeta, Record, Result> = Omit<
  FormHandleOptions<Values, SubmitMeta>,
  'onSubmit'
> & {
  /** In place of `validators`, where an attempt sends what it is given, not the form's values. */
  check?: (given: SubmitMeta) => { [name: string]: string[] } | undefined;
  /** For a form that changes what is there already: in place of `defaultValues`. */
  edits?: FormEdits<Values, Record>;
  /** Given the edited record as it is now. */
  onSubmit?: (submit: Submit<Values, SubmitMeta> & { record: Record }) => Result | Promise<Result>;
  /** For a form that moves money or creates something. */
  action?: Action<Result>;
};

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

function optionsWithErrors<Values, SubmitMeta, Record, Result>(
  {
    action,
    check,
    edits: _,
    onSubmit,
    onSubmitInvalid,
    validators,
    ...options
  }: FormOptions<Values, SubmitMeta, Record, Result>,
  { initial, submission }: FormEdited<Values, Record>,
  place: ActionPlace,
): FormHandleOptions<Values, SubmitMeta> {
  const refuse: typeof onSubmitInvalid = (submit) => {
    formRefusalSignal();
    onSubmitInvalid?.(submit);
  };
  const send = async (submit: Submit<Values, SubmitMeta>) => {
    const { record, values: value } = await submission(submit.value);
    return onSubmit?.({ ...submit, record, value }) as Result;
  };
  return {
    ...options,
    ...(initial && { defaultValues: initial }),
    canSubmitWhenInvalid: true,
    validators: validators && validatorsComplete(validators),
    onSubmit: async (submit) => {
      const faults = check?.(submit.meta) ?? formFaultsGet(submit.formApi.store);
      if (faults) {
        formSubmitErrorsReplace(submit.formApi, faults);
        return refuse(submit);
      }
      const outcome = await actionRun(() => send(submit), action, {
        ...place,
        refusalShow: (error) =>
          formHandleSubmitError(submit as unknown as FormSubmit<Values>, error),
      });
      if (outcome.kind !== 'done' && !isApiError(outcome.error)) throw outcome.error;
    },
    onSubmitInvalid: refuse,
  };
}

/** The same form with attempts that can't overlap. */
function withSingleSubmit<Values, SubmitMeta>(
  form: FormHandle<Values, SubmitMeta>,
  isInFront: () => boolean,
): FormHandle<Values, SubmitMeta> {
  const attemptRun = formAttempts(isInFront);
  const handleSubmit = (meta: SubmitMeta) => {
    const running = attemptRun(() => {
      // Errors of an earlier attempt would refuse this one when their field has no input any more.
      formErrorsClear(form);
      return form.handleSubmit(meta);
    });
    // The user has been told: only a caller that waits for the attempt has anything to handle.
    running.catch(noop);
    return running;
  };
  return Object.assign(Object.create(form), { handleSubmit });
}

/** Makes a form that lives as long as the calling component. */
export function useForm<Values, SubmitMeta = FormSubmitMeta, Record = unknown, Result = unknown>(
  options: FormOptions<Values, SubmitMeta, Record, Result>,
): FormHandle<Values, SubmitMeta> {
  const edited = useFormEdited(options.edits);
  const place = useActionPlace();
  const latestPlace = useTrackingRef(place);
  const form = useFormState(optionsWithErrors(options, edited, place));
  useFormFollow(edited, options.edits?.record, {
    get: () => form.state.values,
    set: (name, value) => form.setFieldValue(name as FormFieldName<Values>, value as never),
  });
  return useMemo(
    () => withSingleSubmit(form, () => latestPlace.current.isInFront()),
    [form, latestPlace],
  );
}
