import Settings from 'lucide-react-native/icons/settings-2';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { tradeOrderSettingsModalPresent } from './tradeOrderSettingsModalPresent';

export function OrderSettings({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation();
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.settings.title')}
      Button={ButtonPlainPrimary}
      Icon={Settings}
      onPress={tradeOrderSettingsModalPresent}
      style={style}
      testID="Settings"
    />
  );
}
