/*
 * Draws a 48 by 48 square icon button; props and style from the caller override the defaults set
 * here.
 */
import { ButtonIcon, type ButtonIconProps, ButtonSecondary, Styles } from '#/shared/designSystem';

export function MinusPlusButton({ style, ...props }: ButtonIconProps) {
  return <ButtonIcon Button={ButtonSecondary} size="l" {...props} style={[styles.square, style]} />;
}

const styles = Styles.create({
  square: { height: 48, justifyContent: 'center', paddingHorizontal: 0, width: 48 },
});
