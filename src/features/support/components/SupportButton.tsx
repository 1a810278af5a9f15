import Headset from 'lucide-react-native/icons/headset';
import { ButtonIcon, type ButtonIconProps, ButtonPlainPrimary } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Leads to support; given properties replace its own. */
export function SupportButton(props: Partial<ButtonIconProps>) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <ButtonIcon
      accessibilityLabel={t('support.button')}
      Button={ButtonPlainPrimary}
      Icon={Headset}
      onPress={() => navigation.navigate('Support')}
      testID="Support"
      {...props}
    />
  );
}
