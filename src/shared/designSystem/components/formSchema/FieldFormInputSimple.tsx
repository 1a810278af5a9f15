/*
 * Binds the simple text input to a schema-validated form, with `useSchemaTextInput` supplying
 * value, error and handlers.
 */
import type { FieldValues } from 'react-hook-form';
import { FieldInputSimple, type FieldInputSimpleProps } from '../fieldInput/FieldInputSimple';
import { type SchemaTextInputProps, useSchemaTextInput } from './useSchemaTextInput';

export function FieldFormInputSimple<Values extends FieldValues>(
  props: SchemaTextInputProps<Values, FieldInputSimpleProps>,
) {
  return <FieldInputSimple {...useSchemaTextInput(props)} />;
}
