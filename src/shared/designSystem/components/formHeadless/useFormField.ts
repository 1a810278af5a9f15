import type { FormError, FormFieldName, FormFieldProps, FormFieldValue } from './formTypes';

export type FormField<Value> = {
  value: Value;
  errors: FormError[];
  handleChange: (value: Value) => void;
  handleBlur: () => void;
};

/** Follows one field of a form. */
export function useFormField<Values, Name extends FormFieldName<Values>>(
  _field: FormFieldProps<Values, Name>,
): FormField<FormFieldValue<Values, Name>> {
  throw new Error('not built yet');
}

export const useFormFieldWithValue = useFormField;
