/*
 * Draws a market row with a checkbox laid over its left side. A press on the row and a press on
 * the checkbox run the same toggle, which reports the market's name and the wanted choice to the
 * parent. The cell keeps no state, so the tick changes only once the parent passes a new one.
 */
import { View } from 'react-native';
import { Styles, useStyles } from '#/shared/designSystem';
import { CheckboxState } from '../../core/favorite/MarketSelection';
import type { MarketListRow } from '../../core/list/marketListRows';
import { marketPairNameText } from '../../core/market/marketNames';
import { MarketCellContent } from '../market/MarketCellContent';
import { MarketCheckbox } from './MarketCheckbox';

type MarketFavoriteEmptyCellProps = {
  market: MarketListRow;
  state: CheckboxState;
  onSelect: (market: string, isSelected: boolean) => void;
};

/** A market that can be chosen as a favourite. */
export function MarketFavoriteEmptyCell({ market, state, onSelect }: MarketFavoriteEmptyCellProps) {
  const styles = useStyles(sheet);
  // Checked asks for false, and any other state asks for true.
  const toggle = () => onSelect(market.market, state !== CheckboxState.Checked);
  return (
    <View>
      <MarketCellContent market={market} onPress={toggle} style={styles.content} />
      <View style={styles.checkbox}>
        <MarketCheckbox label={marketPairNameText(market)} onPress={toggle} state={state} />
      </View>
    </View>
  );
}

/**
 * The content starts 36 beyond the inset to leave room for the checkbox, which is positioned
 * absolutely and so takes no space in the layout.
 */
const sheet = Styles.create(({ insets }) => ({
  content: { paddingLeft: insets.left + 36 },
  checkbox: { justifyContent: 'center', left: insets.left, position: 'absolute', top: 20 },
}));
