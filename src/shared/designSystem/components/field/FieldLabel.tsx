/*
 * Draws a field's label in its field's text size, under the id FieldInput's
 * accessibilityLabelledBy points to.
 */
import { Text, type TextProps } from '../text/Text';
import { useFieldOf } from './FieldContext';
import { fieldLabelVariant } from './fieldSize';

export function FieldLabel(props: TextProps) {
  const { id, size } = useFieldOf('Label');
  return <Text nativeID={`${id}label`} variant={fieldLabelVariant(size)} {...props} />;
}
