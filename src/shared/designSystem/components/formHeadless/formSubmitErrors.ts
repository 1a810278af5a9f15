import { faultReveal } from '#/platform/faultReveal';
import type { FormFieldName, FormHandle } from './formTypes';

type FieldErrors = Record<string, string[]>;

/** Whether a field has an input now: what is said of another one must be told elsewhere. */
export function formInputIsShown<Values>(
  form: Pick<FormHandle<Values>, 'fieldInfo'>,
  name: string,
): boolean {
  return !!form.fieldInfo[name as FormFieldName<Values>]?.instance;
}

/**
 * Replaces the submit errors of all fields. The form's own operation for this skips fields that
 * have no input yet, and an input that appears later would show nothing.
 */
export function formSubmitErrorsReplace<Values>(
  form: Pick<FormHandle<Values>, 'setFieldMeta' | 'state'>,
  errors: FieldErrors,
) {
  const names = new Set([...Object.keys(form.state.fieldMeta), ...Object.keys(errors)]);
  for (const name of names) {
    const messages = errors[name];
    form.setFieldMeta(name, (meta) => ({
      ...fieldMetaInitial,
      ...meta,
      errorMap: { ...meta?.errorMap, onSubmit: messages },
      errorSourceMap: { ...meta?.errorSourceMap, onSubmit: messages && 'form' },
    }));
  }
  if (Object.keys(errors).length > 0) faultReveal();
}

/** What was wrong with one field no longer is. */
export function formFieldErrorsClear<Values>(
  form: Pick<FormHandle<Values>, 'setFieldMeta' | 'state'>,
  name: FormFieldName<Values>,
) {
  if (!form.state.fieldMeta[name]?.errors.length) return;
  form.setFieldMeta(name, (meta) => ({ ...meta, errorMap: {}, errorSourceMap: {} }));
}

/** Forgets every error, since each attempt validates all fields again. */
export function formErrorsClear<Values>(form: FormHandle<Values>) {
  for (const name of Object.keys(form.state.fieldMeta)) {
    form.setFieldMeta(name, (meta) => ({
      ...meta,
      errorMap: {},
      errorSourceMap: {},
    }));
  }
}

const fieldMetaInitial = {
  isValidating: false,
  isTouched: false,
  isBlurred: false,
  isDirty: false,
  _arrayVersion: 0,
  _pendingValidationsCount: 0,
};
