import type { IconDrawing } from '../icon/Icon';
import type { ButtonMember, ButtonProps } from './buttonFamily';
import { ButtonPlain } from './buttons';

export type ButtonIconProps = Omit<ButtonProps, 'children'> & {
  Button?: ButtonMember;
  Icon: IconDrawing;
  /** What a screen reader says, since there is no text. */
  accessibilityLabel?: string;
};

/** A button that is an icon alone, in the colours of its member's states. */
export function ButtonIcon({ Button = ButtonPlain, Icon, ...props }: ButtonIconProps) {
  return (
    <Button {...props}>
      <Button.Icon Icon={Icon} />
    </Button>
  );
}
