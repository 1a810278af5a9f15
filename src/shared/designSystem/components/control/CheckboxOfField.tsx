import { Checkbox, type CheckboxProps } from './Checkbox';

type CheckboxOfFieldProps = Omit<CheckboxProps, 'value'> & {
  field: { value?: boolean; handleChange: (value: boolean) => void };
};

/** A checkbox that edits a field, whichever kind of form that is in. */
export function CheckboxOfField({ field, onValueChange, ...props }: CheckboxOfFieldProps) {
  return (
    <Checkbox
      {...props}
      onValueChange={(value) => {
        field.handleChange(value);
        onValueChange?.(value);
      }}
      value={field.value ?? false}
    />
  );
}
