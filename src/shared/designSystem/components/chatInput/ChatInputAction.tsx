/*
 * Gives an icon button a centred area of at least 32 by 32 for the composer's `actions`; the
 * caller's style comes last and wins.
 */
import { Styles } from '../../core/style/Styles';
import { ButtonIcon, type ButtonIconProps } from '../button/ButtonIcon';

export function ChatInputAction({ style, ...props }: ButtonIconProps) {
  return <ButtonIcon {...props} style={[styles.container, style]} />;
}

const styles = Styles.create({
  container: { alignItems: 'center', justifyContent: 'center', minWidth: 32, minHeight: 32 },
});
