// Not used yet: for forms with a schema in which a share of the balance is a field.
import type { FieldValues } from 'react-hook-form';
import type { SchemaFieldProps } from '../formSchema/schemaFieldProps';
import { useSchemaField } from '../formSchema/useSchemaField';
import { Slider, type SliderProps } from './Slider';

/** A percentage slider that edits a field of a schema-validated form. */
export function FormSlider<Values extends FieldValues>({
  control,
  name,
  ...props
}: SchemaFieldProps<Values> & Omit<SliderProps, 'onChange' | 'value'>) {
  const field = useSchemaField<number | undefined, Values>({ control, name });
  return <Slider {...props} onChange={field.handleChange} value={field.value ?? 0} />;
}
