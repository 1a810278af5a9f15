/*
 * Binds the TOTP input to a schema-validated form; it takes the paste input's properties, less
 * `error` and `value`.
 */
import type { FieldValues } from 'react-hook-form';
import type { FieldInputPasteProps } from '../fieldInput/FieldInputPaste';
import { FieldInputTotp } from '../fieldInput/FieldInputTotp';
import { type SchemaTextInputProps, useSchemaTextInput } from './useSchemaTextInput';

export function FieldFormInputTotp<Values extends FieldValues>(
  props: SchemaTextInputProps<Values, FieldInputPasteProps>,
) {
  return <FieldInputTotp {...useSchemaTextInput(props)} />;
}
