import type { FormFieldName, FormHandle, FormHandleState, FormStoreEvent } from './formTypes';

export function formStateGetFieldValue<Values>(
  _state: FormHandleState<Values>,
  _name: FormFieldName<Values>,
): unknown {
  throw new Error('not built yet');
}

export function formEventFieldDidChange<Values>(
  { previous, current }: FormStoreEvent<Values>,
  name: FormFieldName<Values>,
): boolean {
  return !Object.is(formStateGetFieldValue(previous, name), formStateGetFieldValue(current, name));
}

export function useFormState<Values>(_form: FormHandle<Values>): { isSubmitting: boolean } {
  throw new Error('not built yet');
}

export function useFormValue<Values, Selected>(
  _form: FormHandle<Values>,
  _selector: (state: FormHandleState<Values>) => Selected,
): Selected {
  throw new Error('not built yet');
}
