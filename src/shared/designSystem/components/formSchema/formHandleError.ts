import type { FieldValues } from 'react-hook-form';
import { isApiError } from '#/shared/api/core/error/apiError';
import { hapticPlayError } from '../../core/haptic/haptic';
import { toastErrorShow } from '../toast/toastShow';
import { setErrors } from './setErrors';
import type { SchemaForm } from './useZodForm';

/** Shows a server's refusal: texts of known fields under their inputs, the rest in one toast. */
export function formHandleError<Values extends FieldValues, Output>(
  error: unknown,
  form: Pick<SchemaForm<Values, Output>, 'getValues' | 'setError'>,
): void {
  if (!isApiError(error)) {
    return;
  }
  hapticPlayError();
  const values = form.getValues();
  let { message } = error.data;
  for (const [field, answer] of Object.entries(error.data.errors ?? {})) {
    const texts = Array.isArray(answer) ? answer : [];
    if (Object.hasOwn(values, field)) {
      setErrors(form, [[field, texts]]);
    } else {
      message = texts[0] ?? message;
    }
  }
  if (typeof message === 'string') {
    toastErrorShow(message, { shouldPlayHaptic: false });
  }
}
