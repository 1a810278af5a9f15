// Not used yet: for forms in which a share of the balance is a field.
import { Slider, type SliderProps } from '../slider/Slider';
import type { FormFieldProps } from './formTypes';
import { useFormFieldAs } from './useFormField';

/** A percentage slider that edits a field of a headless form. */
export function FormSlider<Values>({
  form,
  name,
  ...props
}: FormFieldProps<Values> & Omit<SliderProps, 'onChange' | 'value'>) {
  const field = useFormFieldAs<number | undefined, Values>({ form, name });
  return <Slider {...props} onChange={field.handleChange} value={field.value ?? 0} />;
}
