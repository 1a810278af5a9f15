/*
 * Builds a form around a schema and a submit maker that takes each attempt through the same steps.
 * The library validates first, then faults recorded by inputs are checked, and only then does the
 * caller's work run as an action. Errors of that work come back through `formHandleError` to the
 * fields or a toast. With `edits`, the form starts from an existing record and follows it as it
 * changes.
 */
import { standardSchemaResolver } from '@hookform/resolvers/standard-schema';
import { useMemo } from 'react';
import {
  type DefaultValues,
  type FieldErrors,
  type FieldPath,
  type FieldValues,
  type UseFormProps,
  type UseFormReturn,
  useForm,
} from 'react-hook-form';
import type { z } from 'zod';
import { faultReveal } from '#/platform/faultReveal';
import { type Action, type ActionPlace, actionRun } from '#/shared/action/actionRun';
import { useActionPlace } from '#/shared/action/useAction';
import { isApiError } from '#/shared/api/core/error/apiError';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import { formAttempts } from '../formHeadless/formAttempts';
import {
  type FormEdited,
  type FormEdits,
  useFormEdited,
  useFormFollow,
} from '../formHeadless/formEdits';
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
type SchemaFormSubmit<Values extends FieldValues, Output, Record> = <Result>(
  /** Given the edited record as it is now. */
  onSubmit: (values: Output, record: Record) => Result | Promise<Result>,
  onInvalid?: (errors: FieldErrors<Values>) => unknown,
  action?: Action<Result>,
) => () => Promise<void>;

/**
 * Called once per form rather than per render, so that all handlers made from its result share one
 * `attemptRun`.
 */
function submitMake<Values extends FieldValues, Output, Record>(
  form: SchemaForm<Values, Output>,
  submission: FormEdited<Output, Record>['submission'],
  place: ActionPlace,
): SchemaFormSubmit<Values, Output, Record> {
  const attemptRun = formAttempts(place.isInFront);
  // The result tells `actionRun` whether the error was dealt with here; errors other than API ones
  // give false.
  const refusalShow = (error: unknown) => {
    formHandleError(error, form);
    return isApiError(error);
  };
  return (onSubmit, onInvalid, action) => {
    // Shared by both ways to be invalid, a schema error and an input's fault, so that each signals
    // and calls `onInvalid` alike.
    const refuse = (errors: FieldErrors<Values>) => {
      formRefusalSignal();
      onInvalid?.(errors);
    };
    const attempt = form.handleSubmit(async (values) => {
      // Faults are kept by the form's control, outside the schema's view. Values that pass the
      // schema can therefore still be stopped here, before any work starts.
      const faults = formFaultsGet(form.control);
      if (faults) {
        setErrors(form, Object.entries(faults));
        return refuse(form.formState.errors);
      }
      // `submission` runs inside the action, so its failure is handled like one of `onSubmit`
      // itself.
      const send = async () => {
        const now = await submission(values);
        return onSubmit(now.values, now.record);
      };
      const { kind } = await actionRun(send, action, { ...place, refusalShow });
      // The work may have found a fault in a field by itself.
      if (kind === 'refused') faultReveal();
    }, refuse);
    return () => attemptRun(attempt);
  };
}

type SchemaFormOptions<Values extends FieldValues, Output, Record> = Omit<
  UseFormProps<Values, unknown, Output>,
  'resolver'
> & {
  /** For a form that changes what is there already: in place of `defaultValues`. */
  edits?: FormEdits<Values & Output, Record>;
};

/** Makes a form whose values a schema validates as a whole. */
export function useZodForm<Values extends FieldValues, Output = Values, Record = unknown>(
  schema: z.ZodType<Output, Values>,
  { edits, ...options }: SchemaFormOptions<Values, Output, Record> = {},
): {
  form: SchemaForm<Values, Output>;
  handleSubmit: SchemaFormSubmit<Values, Output, Record>;
} {
  // A schema created during render would be new each time and rebuild the resolver; keep it
  // outside the component or memoised.
  const resolver = useMemo(
    () => standardSchemaResolver<Values, unknown, Output>(schemaComplete(schema)),
    [schema],
  );
  const edited = useFormEdited(edits);
  const { initial } = edited;
  // The order matters: the edited record's initial values replace `defaultValues` from the
  // options, and nothing can replace the resolver.
  const form = useForm({
    ...options,
    ...(initial && { defaultValues: initial as DefaultValues<Values> }),
    resolver,
  });
  useFormFollow(edited, edits?.record, {
    get: () => form.getValues() as Values & Output,
    set: (name, value) => form.setValue(name as FieldPath<Values>, value as never),
  });
  // Holds what the latest render supplied, so that the memoised submit function below never works
  // with an old place or record.
  const latest = useTrackingRef({ place: useActionPlace(), submission: edited.submission });
  // Each function looks into `latest` when called, not when made. Passing the place or
  // `submission` directly would either freeze them or need a new `submitMake` whenever they
  // change.
  const handleSubmit = useMemo(() => {
    const submission = (values: Output) => latest.current.submission(values as Values & Output);
    return submitMake<Values, Output, Record>(form, submission, {
      account: () => latest.current.place.account(),
      hold: () => latest.current.place.hold(),
      isInFront: () => latest.current.place.isInFront(),
    });
  }, [form, latest]);
  return { form, handleSubmit };
}
