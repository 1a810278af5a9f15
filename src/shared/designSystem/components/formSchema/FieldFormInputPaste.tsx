/*
 * Binds the paste input to a schema-validated form; value, error and handlers all come from
 * `useSchemaTextInput`.
 */
import type { FieldValues } from 'react-hook-form';
import { FieldInputPaste, type FieldInputPasteProps } from '../fieldInput/FieldInputPaste';
import { type SchemaTextInputProps, useSchemaTextInput } from './useSchemaTextInput';

export function FieldFormInputPaste<Values extends FieldValues>(
  props: SchemaTextInputProps<Values, FieldInputPasteProps>,
) {
  return <FieldInputPaste {...useSchemaTextInput(props)} />;
}
