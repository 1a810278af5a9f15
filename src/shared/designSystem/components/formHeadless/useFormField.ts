import { useField } from '@tanstack/react-form';
import type { FormError, FormFieldName, FormFieldProps, FormFieldValue } from './formTypes';

type FormField<Value> = {
  value: Value;
  errors: FormError[];
  handleChange: (value: Value) => void;
  handleBlur: () => void;
};

/** Follows one field of a form. */
export function useFormField<Values, Name extends FormFieldName<Values>>({
  form,
  name,
}: FormFieldProps<Values, Name>): FormField<FormFieldValue<Values, Name>> {
  const field = useField({ form, name });
  return {
    value: field.state.value,
    errors: field.state.meta.errors,
    handleChange: (value) => field.handleChange(value),
    handleBlur: () => {
      const { onSubmit } = field.getMeta().errorMap;
      field.handleBlur();
      // The server's words stay until the value changes or is sent again, not until a tap elsewhere.
      if (onSubmit) field.setErrorMap({ onSubmit });
    },
  };
}

/** The same with a value type that the caller knows better than the form's type tells. */
export function useFormFieldAs<Value, Values>(field: FormFieldProps<Values>): FormField<Value> {
  return useFormField(field) as FormField<Value>;
}

// Not used yet: for inputs that say so when they draw anew with their value.
export const useFormFieldWithValue = useFormField;
