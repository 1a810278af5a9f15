/*
 * Binds a password input to a form field and fills its `validation` slot with badges, which is why
 * callers can't pass that property.
 */
import type { FieldValues } from 'react-hook-form';
import { FieldInputPassword, type FieldInputPasswordProps } from '../fieldInput/FieldInputPassword';
import { PasswordBadges } from './PasswordBadges';
import { useSchemaField } from './useSchemaField';
import { type SchemaTextInputProps, useSchemaTextInput } from './useSchemaTextInput';

/** A password with the rules that it still has to meet. */
export function FieldFormInputPassword<Values extends FieldValues>(
  props: SchemaTextInputProps<Values, Omit<FieldInputPasswordProps, 'validation'>>,
) {
  // The badges need `isDirty` and the whole error, while `useSchemaTextInput` gives only the
  // error's message.
  const { error, isDirty } = useSchemaField<string | undefined, Values>(props);
  return (
    <FieldInputPassword
      {...useSchemaTextInput(props)}
      validation={<PasswordBadges fieldState={{ error, isDirty }} />}
    />
  );
}
