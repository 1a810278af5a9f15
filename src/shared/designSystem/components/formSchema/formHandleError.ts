import { type Field, type FieldValues, get } from 'react-hook-form';
import { isApiError } from '#/shared/api/core/error/apiError';
import { hapticPlayError } from '../../core/haptic/haptic';
import { toastErrorShow } from '../toast/toastShow';
import { setErrors } from './setErrors';
import type { SchemaForm } from './useZodForm';

type ErrorForm<Values extends FieldValues, Output> = Pick<
  SchemaForm<Values, Output>,
  'control' | 'getValues' | 'setError'
>;

function inputIsShown<Values extends FieldValues, Output>(
  { control }: ErrorForm<Values, Output>,
  field: string,
): boolean {
  const input: Field | undefined = get(control._fields, field);
  return input?._f.mount ?? false;
}

/** Shows a server's refusal: texts of known fields under their inputs, the rest in one toast. */
export function formHandleError<Values extends FieldValues, Output>(
  error: unknown,
  form: ErrorForm<Values, Output>,
): void {
  if (!isApiError(error)) return;
  hapticPlayError();
  const values = form.getValues();
  let { message } = error.data;
  let unseen: string | undefined;
  for (const [field, texts] of Object.entries(error.data.errors ?? {})) {
    if (Object.hasOwn(values, field)) {
      setErrors(form, [[field, texts]]);
      unseen ??= inputIsShown(form, field) ? undefined : texts[0];
    } else {
      message = texts[0] ?? message;
    }
  }
  // The text of a field without an input would be seen nowhere.
  message ??= unseen;
  if (typeof message === 'string') toastErrorShow(message, { shouldPlayHaptic: false });
}
