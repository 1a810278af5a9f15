/*
 * Sorts a failed submission by its kind. What is no API error is left to the caller, an API error
 * that is no refusal is reported, and a refusal is split between inputs and toast.
 */
import { type Field, type FieldValues, get } from 'react-hook-form';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { apiErrorIsRefusal, isApiError } from '#/shared/api/core/error/apiError';
import { formRefusalShow } from '../formHeadless/formRefusalShow';
import { setErrors } from './setErrors';
import type { SchemaForm } from './useZodForm';

type ErrorForm<Values extends FieldValues, Output> = Pick<
  SchemaForm<Values, Output>,
  'control' | 'getValues' | 'setError'
>;

/** Shows a server's refusal: texts of known fields under their inputs, the rest in one toast. */
export function formHandleError<Values extends FieldValues, Output>(
  error: unknown,
  form: ErrorForm<Values, Output>,
): void {
  if (!isApiError(error)) return;
  if (!apiErrorIsRefusal(error)) {
    actionErrorReport(error);
    return;
  }
  // A field that the schema knows but no mounted input has registered yields false, so its text
  // isn't put where nobody would see it.
  const inputIsShown = (name: string) => {
    const input: Field | undefined = get(form.control._fields, name);
    return input?._f.mount ?? false;
  };
  setErrors(form, Object.entries(formRefusalShow(error.data, form.getValues(), inputIsShown)));
}
