import { Slider, type SliderProps } from '../slider/Slider';
import type { FormFieldProps } from './formTypes';
import { type FormField, useFormFieldWithValue } from './useFormField';

/** A percentage slider that edits a field of a headless form. */
export function FormSlider<Values>({
  form,
  name,
  ...props
}: FormFieldProps<Values> & Omit<SliderProps, 'onChange' | 'value'>) {
  const field = useFormFieldWithValue({ form, name }) as FormField<number | undefined>;
  return <Slider {...props} onChange={field.handleChange} value={field.value ?? 0} />;
}
