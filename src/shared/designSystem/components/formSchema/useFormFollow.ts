/*
 * Merges each new record into the form by comparing three states: the form's values, the record
 * followed last and the new one. Only fields whose merged value differs are written.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import type { FieldPath, FieldValues } from 'react-hook-form';
import { formFollow } from '../formHeadless/formFollow';
import type { SchemaForm } from './useZodForm';

/** Until the user changes a field, it shows the record as that is now. */
export function useFormFollow<Values extends FieldValues, Output>(
  form: SchemaForm<Values, Output>,
  record: Values,
): void {
  const opened = useRef(record);
  const follow = useEffectEvent((now: Values) => {
    const typed = form.getValues();
    for (const [name, value] of Object.entries(formFollow(typed, opened.current, now))) {
      if (value !== typed[name]) form.setValue(name as FieldPath<Values>, value);
    }
    // Moves only after the merge, which needs the former record to tell the user's changes apart.
    opened.current = now;
  });
  useEffect(() => follow(record), [record]);
}
