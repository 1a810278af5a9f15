/*
 * Lays out one tile for each entry of `STYLES`, three to a row, and passes every press on to the
 * caller with the style's key.
 */
import type { TradeChartStyle } from '../../core/chart/TradeChartStyle';
import { STYLES } from './chartStyles';
import { OptionGrid } from './OptionGrid';
import { StyleOption } from './StyleOption';

/** All chart styles to choose from. */
export function StyleOptions({ onPress }: { onPress: (style: TradeChartStyle) => void }) {
  return (
    <OptionGrid columns={3}>
      {STYLES.map((value) => (
        <StyleOption key={value.key} onPress={onPress} value={value} />
      ))}
    </OptionGrid>
  );
}
