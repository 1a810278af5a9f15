import Info from 'lucide-react-native/icons/info';
import { t } from '#/shared/localization/t';
import type { ButtonMember, ButtonProps } from '../button/buttonFamily';
import { ButtonPlain } from '../button/buttons';

type ButtonInfoProps = Omit<ButtonProps, 'children'> & { Button?: ButtonMember };

/** The small button beside a title or an amount that opens its explanation. */
export function ButtonInfo({ Button = ButtonPlain, ...props }: ButtonInfoProps) {
  return (
    <Button accessibilityLabel={t('button.info')} {...props}>
      <Button.Icon Icon={Info} />
    </Button>
  );
}
