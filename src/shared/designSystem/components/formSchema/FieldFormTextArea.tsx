/*
 * Binds the multi-line input to a schema-validated form; the field's error and value replace any
 * the caller passes.
 */
import type { FieldValues } from 'react-hook-form';
import { FieldInputArea, type FieldInputAreaProps } from '../fieldInput/FieldInputArea';
import { type SchemaTextInputProps, useSchemaTextInput } from './useSchemaTextInput';

export function FieldFormTextArea<Values extends FieldValues>(
  props: SchemaTextInputProps<Values, FieldInputAreaProps>,
) {
  return <FieldInputArea {...useSchemaTextInput(props)} />;
}
