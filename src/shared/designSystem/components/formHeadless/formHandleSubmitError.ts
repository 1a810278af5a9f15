import { actionErrorIsShown } from '#/shared/action/actionErrorReport';
import { apiErrorIsRefusal } from '#/shared/api/core/error/apiError';
import { isRecord } from '#/shared/other/core/isRecord';
import { formRefusalShow } from './formRefusalShow';
import { formInputIsShown, formSubmitErrorsReplace } from './formSubmitErrors';
import type { FormHandle } from './formTypes';

export type FormSubmit<Values> = { value: Values; formApi: FormHandle<Values> };

/**
 * Shows a server's refusal: texts of known fields under their inputs, the rest in one toast. True
 * when the error was such a refusal.
 */
export function formHandleSubmitError<Values>(
  { value, formApi }: FormSubmit<Values>,
  error: unknown,
): boolean {
  if (!apiErrorIsRefusal(error) || !isRecord(value)) return false;
  if (actionErrorIsShown(error)) return true;
  const fieldErrors = formRefusalShow(error.data, value, (name) => formInputIsShown(formApi, name));
  if (error.data.errors) formSubmitErrorsReplace(formApi, fieldErrors);
  return true;
}
