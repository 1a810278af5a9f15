/*
 * Draws the button that leaves the full-screen chart; a press runs the exit callback taken from
 * context, so the button needs no knowledge of how the expanded view is closed.
 */
import Minimize from 'lucide-react-native/icons/minimize';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useExpandChartExit } from './ExpandChartExitContext';

export function RollUpChartButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const { t } = useTranslation();
  const exit = useExpandChartExit();
  return (
    <ButtonIcon
      accessibilityLabel={t('chart.settings.fullScreenLeave')}
      Button={ButtonPlainPrimary}
      Icon={Minimize}
      onPress={exit}
      style={style}
      testID="MinimizeChart"
    />
  );
}
