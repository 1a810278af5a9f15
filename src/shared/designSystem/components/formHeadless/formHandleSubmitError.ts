import type { FormHandle } from './formTypes';

export type FormSubmit<Values> = { value: Values; formApi: FormHandle<Values> };

/** Shows a server's refusal on the form's fields and in a toast. True when the error was one. */
export function formHandleSubmitError<Values>(_submit: FormSubmit<Values>, _error: unknown): boolean {
  throw new Error('not built yet');
}
