import type { ReactNode } from 'react';
import type { IconDrawing } from '../icon/Icon';
import type { ButtonMember, ButtonProps } from './buttonFamily';

export type ButtonSimpleProps = Omit<ButtonProps, 'children'> & {
  /** The variant to draw. */
  Button: ButtonMember;
  text: ReactNode;
  IconLeft?: IconDrawing;
  IconRight?: IconDrawing;
};

/** A button filled from plain properties. */
export function ButtonSimple({ Button, text, IconLeft, IconRight, ...props }: ButtonSimpleProps) {
  return (
    <Button {...props}>
      {IconLeft && <Button.Icon Icon={IconLeft} />}
      <Button.Text>{text}</Button.Text>
      {IconRight && <Button.Icon Icon={IconRight} />}
    </Button>
  );
}
