import Minimize from 'lucide-react-native/icons/minimize';
import type { StyleProp, ViewStyle } from 'react-native';
import { ButtonIcon, ButtonPlainPrimary } from '#/shared/designSystem';
import { useExpandChartExit } from './ExpandChartExitContext';

export function RollUpChartButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const exit = useExpandChartExit();
  return (
    <ButtonIcon
      Button={ButtonPlainPrimary}
      Icon={Minimize}
      onPress={exit}
      style={style}
      testID="MinimizeChart"
    />
  );
}
