/*
 * Renders the given kind of button with the field's size and disabled state. props come last, so a
 * caller can override both.
 */
import type { ButtonMember, ButtonProps } from '../button/buttonFamily';
import { useFieldOf } from './FieldContext';
import { fieldButtonSize } from './fieldSize';

export type FieldButtonProps = ButtonProps & { Button: ButtonMember };

export function FieldButton({ Button, ...props }: FieldButtonProps) {
  const { disabled, size } = useFieldOf('Button');
  return <Button disabled={disabled} size={fieldButtonSize(size)} {...props} />;
}
