import { use, useEffect } from 'react';
import { t, translationExists } from '#/shared/localization/t';
import { isRequiredError } from '../formHeadless/formRequired';
import { Checkbox, CheckboxContext, type CheckboxProps } from './Checkbox';

type CheckboxOfFieldProps = Omit<CheckboxProps, 'valid' | 'value'> & {
  /** A translation key or a finished text. */
  error: string | undefined;
  field: { value?: boolean; handleChange: (value: boolean) => void };
  valid: boolean;
};

/** A checkbox that edits a field, whichever kind of form that is in. */
export function CheckboxOfField({ error, field, onValueChange, ...props }: CheckboxOfFieldProps) {
  const own = isRequiredError(error) ? 'validation.consent' : error;
  const text = own && translationExists(own) ? t(own) : own;
  const setError = use(CheckboxContext)?.setError;
  useEffect(() => setError?.(text), [setError, text]);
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
