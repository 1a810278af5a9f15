/*
 * Binds a checkbox to a boolean field of a headless form, handing it the field's state and error.
 */
import { type CheckboxProps, checkboxParts } from '../control/Checkbox';
import { CheckboxOfField } from '../control/CheckboxOfField';
import { formErrorForField } from './formErrors';
import type { FormFieldProps } from './formTypes';
import { useFormFieldAs } from './useFormField';

type FormCheckboxProps<Values> = FormFieldProps<Values> & Omit<CheckboxProps, 'valid' | 'value'>;

function FormCheckboxControl<Values>({ form, name, ...props }: FormCheckboxProps<Values>) {
  const field = useFormFieldAs<boolean | undefined, Values>({ form, name });
  // The text comes from the first position alone, but any entry in `errors` makes the box invalid.
  const error = formErrorForField(field.errors);
  return (
    <CheckboxOfField {...props} error={error} field={field} valid={field.errors.length === 0} />
  );
}

/**
 * Carries the parts of `Checkbox` as its own properties.
 */
export const FormCheckbox = Object.assign(FormCheckboxControl, checkboxParts);
