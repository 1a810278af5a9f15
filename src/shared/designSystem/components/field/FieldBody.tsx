/*
 * Hands the surrounding field's error to FieldBodyInternal, which draws the frame.
 */
import { FieldBodyInternal, type FieldBodyProps } from './FieldBodyInternal';
import { useFieldOf } from './FieldContext';

export function FieldBody(props: FieldBodyProps) {
  return <FieldBodyInternal {...props} error={useFieldOf('Body').error} />;
}
