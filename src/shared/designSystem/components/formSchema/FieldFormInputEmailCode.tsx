/*
 * Binds the email code input to a schema-validated form; `useSchemaTextInput` turns `control` and
 * `name` into value, error, fault and change handlers.
 */
import type { FieldValues } from 'react-hook-form';
import { FieldInputEmailCode } from '../fieldInput/FieldInputEmailCode';
import type { FieldInputPasteProps } from '../fieldInput/FieldInputPaste';
import { type SchemaTextInputProps, useSchemaTextInput } from './useSchemaTextInput';

export function FieldFormInputEmailCode<Values extends FieldValues>(
  props: SchemaTextInputProps<Values, FieldInputPasteProps>,
) {
  return <FieldInputEmailCode {...useSchemaTextInput(props)} />;
}
