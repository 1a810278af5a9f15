import type { StyleProp, ViewStyle } from 'react-native';
import type { TradeChartStyle } from '../../core/chart/TradeChartStyle';
import { STYLES } from './chartStyles';
import { OptionGrid } from './OptionGrid';
import { StyleOption } from './StyleOption';

type StyleOptionsProps = {
  onPress: (style: TradeChartStyle) => void;
  style?: StyleProp<ViewStyle>;
};

/** All chart styles to choose from. */
export function StyleOptions({ onPress, style }: StyleOptionsProps) {
  return (
    <OptionGrid columns={3} style={style}>
      {STYLES.map((value) => (
        <StyleOption key={value.key} onPress={onPress} value={value} />
      ))}
    </OptionGrid>
  );
}
