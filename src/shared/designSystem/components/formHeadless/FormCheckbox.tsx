import { Checkbox, type CheckboxProps } from '../control/Checkbox';
import type { FormFieldProps } from './formTypes';
import { type FormField, useFormFieldWithValue } from './useFormField';

export type FormCheckboxProps<Values> = FormFieldProps<Values> &
  Omit<CheckboxProps, 'valid' | 'value'>;

function FormCheckboxControl<Values>({
  form,
  name,
  onValueChange,
  ...props
}: FormCheckboxProps<Values>) {
  const field = useFormFieldWithValue({ form, name }) as FormField<boolean | undefined>;
  return (
    <Checkbox
      {...props}
      onValueChange={(value) => {
        field.handleChange(value);
        onValueChange?.(value);
      }}
      valid={field.errors.length === 0}
      value={field.value ?? false}
    />
  );
}

export const FormCheckbox = Object.assign(FormCheckboxControl, {
  Container: Checkbox.Container,
  Content: Checkbox.Content,
  Text: Checkbox.Text,
  Title: Checkbox.Title,
});
