/*
 * Renders the settings button among the chart's tools; a press calls
 * `tradeOrderSettingsModalPresent`, and the component itself keeps no state and takes nothing but
 * a style for its place in the layout.
 */
import Settings from 'lucide-react-native/icons/settings-2';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { tradeOrderSettingsModalPresent } from './tradeOrderSettingsModalPresent';

export function OrderSettings({ style }: { style?: StyleProp<ViewStyle> }) {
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
