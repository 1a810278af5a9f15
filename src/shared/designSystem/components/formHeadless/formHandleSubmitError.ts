import { isApiError } from '#/shared/api/core/error/apiError';
import { isRecord } from '#/shared/other/core/isRecord';
import { hapticPlayError } from '../../core/haptic/haptic';
import { toastErrorShow } from '../toast/toastShow';
import { formSubmitErrorsReplace } from './formSubmitErrors';
import type { FormFieldName, FormHandle } from './formTypes';

export type FormSubmit<Values> = { value: Values; formApi: FormHandle<Values> };

function inputIsShown<Values>(form: FormHandle<Values>, name: string): boolean {
  return !!form.fieldInfo[name as FormFieldName<Values>]?.instance;
}

/**
 * Shows a server's refusal: texts of known fields under their inputs, the rest in one toast. True
 * when the error was such a refusal.
 */
export function formHandleSubmitError<Values>(
  { value, formApi }: FormSubmit<Values>,
  error: unknown,
): boolean {
  if (!isApiError(error) || !isRecord(value)) return false;
  hapticPlayError();
  let { errors, message } = error.data;
  if (errors) {
    const known: Record<string, string[]> = {};
    for (const [name, texts] of Object.entries(errors)) {
      if (Object.hasOwn(value, name)) known[name] = texts;
      else message = texts[0] ?? message;
    }
    formSubmitErrorsReplace(formApi, known);
    // The text of a field without an input would be seen nowhere.
    const unseen = Object.keys(known).find((name) => !inputIsShown(formApi, name));
    message ??= unseen && known[unseen]?.[0];
  }
  if (typeof message === 'string') toastErrorShow(message, { shouldPlayHaptic: false });
  return true;
}
