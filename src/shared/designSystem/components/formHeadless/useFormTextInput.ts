import type { FieldInputProps } from '../field/FieldInput';
import { formErrorForField } from './formErrors';
import { useFormFault } from './formFaults';
import type { FormFieldProps } from './formTypes';
import { useFormFieldAs } from './useFormField';

type TextInputProps = Pick<FieldInputProps, 'onBlur' | 'onChangeText' | 'onFault' | 'value'> & {
  error?: string;
};

export type FormTextInputProps<Values, Props extends TextInputProps> = FormFieldProps<Values> &
  Props;

/** The properties of a text input that edits a form's field. The caller's own ones win. */
export function useFormTextInput<Values, Props extends TextInputProps>({
  form,
  name,
  ...props
}: FormTextInputProps<Values, Props>) {
  const field = useFormFieldAs<string | undefined, Values>({ form, name });
  const onFault = useFormFault(form.store, String(name));
  return {
    error: formErrorForField(field.errors),
    onFault,
    value: field.value,
    ...props,
    // Code that reads the form here still sees the value before the change.
    onBlur: ((event) => {
      props.onBlur?.(event);
      field.handleBlur();
    }) satisfies FieldInputProps['onBlur'],
    onChangeText: (text: string) => {
      props.onChangeText?.(text);
      field.handleChange(text);
    },
  };
}
