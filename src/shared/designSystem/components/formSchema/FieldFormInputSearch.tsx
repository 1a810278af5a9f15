import type { FieldValues } from 'react-hook-form';
import { FieldInputSearch, type FieldInputSearchProps } from '../fieldInput/FieldInputSearch';
import { type SchemaTextInputProps, useSchemaTextInput } from './useSchemaTextInput';

/** A search is never wrong: the field's error doesn't show. */
export function FieldFormInputSearch<Values extends FieldValues>(
  props: SchemaTextInputProps<Values, Omit<FieldInputSearchProps, 'willNeverError'>>,
) {
  return <FieldInputSearch {...useSchemaTextInput(props)} error={undefined} />;
}
