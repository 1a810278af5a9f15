import { Checkbox, type CheckboxProps } from '../control/Checkbox';
import type { FormFieldProps } from './formTypes';
import { useFormFieldAs } from './useFormField';

export type FormCheckboxProps<Values> = FormFieldProps<Values> &
  Omit<CheckboxProps, 'valid' | 'value'>;

function FormCheckboxControl<Values>({
  form,
  name,
  onValueChange,
  ...props
}: FormCheckboxProps<Values>) {
  const field = useFormFieldAs<boolean | undefined, Values>({ form, name });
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
