import Settings from 'lucide-react-native/icons/settings-2';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { tradeOrderSettingsModalPresent } from './tradeOrderSettingsModalPresent';

export function OrderSettings({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <ButtonIcon
      Button={ButtonPlainPrimary}
      Icon={Settings}
      onPress={tradeOrderSettingsModalPresent}
      style={style}
      testID="Settings"
    />
  );
}
