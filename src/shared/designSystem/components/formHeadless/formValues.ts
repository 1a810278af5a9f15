/*
 * Reads single fields out of form state, tells whether one changed between two states, and lets
 * components follow a selected part.
 */
import { getBy, useSelector } from '@tanstack/react-form';
import { shallow } from 'zustand/shallow';
import type { FormFieldName, FormHandle, FormHandleState, FormStoreEvent } from './formTypes';

export function formStateGetFieldValue<Values>(
  state: FormHandleState<Values>,
  name: FormFieldName<Values>,
): unknown {
  return getBy(state.values, name as string);
}

export function formEventFieldDidChange<Values>(
  { previous, current }: FormStoreEvent<Values>,
  name: FormFieldName<Values>,
): boolean {
  // Compared by identity: an equal but newly built object counts as a change, NaN after NaN
  // doesn't.
  return !Object.is(formStateGetFieldValue(previous, name), formStateGetFieldValue(current, name));
}

/** Follows a part of the form's state. */
export function useFormValue<Values, Selected>(
  form: FormHandle<Values>,
  selector: (state: FormHandleState<Values>) => Selected,
): Selected {
  return useSelector(form.store, selector, { compare: shallow });
}

export function useFormState<Values>(form: FormHandle<Values>): { isSubmitting: boolean } {
  // The selector builds a new object on each run; the shallow compare keeps that from causing a
  // redraw.
  return useFormValue(form, ({ isSubmitting }) => ({ isSubmitting }));
}
