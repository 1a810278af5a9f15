import type { FormError } from './formTypes';

export function formErrorMessage(error: Exclude<FormError, null | undefined | false>) {
  return typeof error === 'string' ? error : error.message;
}

/** The texts of all errors of a field. */
export function formErrorListForField(errors: FormError[]): string[] {
  return errors.flatMap((error) => (error ? (formErrorMessage(error) ?? []) : []));
}

/** The text that stands under an input: that of the first position alone. */
export function formErrorForField([first]: FormError[]): string | undefined {
  return first ? formErrorMessage(first) : undefined;
}
