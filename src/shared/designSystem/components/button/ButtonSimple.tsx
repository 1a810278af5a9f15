/*
 * Turns flat properties into the parts of a button member, in reading order, with the loader last
 * so that it lies over the others.
 */
import type { ReactNode } from 'react';
import type { IconDrawing } from '../icon/Icon';
import type { ButtonMember, ButtonProps } from './buttonFamily';
import { ButtonPrimary } from './buttons';

export type ButtonSimpleProps = Omit<ButtonProps, 'children'> & {
  /** The variant to draw, in place of the primary one. */
  Button?: ButtonMember;
  text: ReactNode;
  IconLeft?: IconDrawing;
  IconRight?: IconDrawing;
  loading?: boolean;
};

/** A button filled from plain properties. */
export function ButtonSimple({
  Button = ButtonPrimary,
  text,
  IconLeft,
  IconRight,
  loading = false,
  ...props
}: ButtonSimpleProps) {
  // `isBusy` follows the spread, so `loading` alone decides it here. `autoLoading` passes through
  // in the props, and the member then draws its own loader.
  return (
    <Button {...props} isBusy={loading}>
      {IconLeft && <Button.Icon Icon={IconLeft} />}
      <Button.Text>{text}</Button.Text>
      {IconRight && <Button.Icon Icon={IconRight} />}
      {loading && <Button.Loader />}
    </Button>
  );
}
