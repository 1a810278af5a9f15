/*
 * Lays out a market row: icon, name with volume, and price, all inside one pressable. It keeps no
 * state; presses, highlight and the choice of figure come in as props, which lets MarketCell add
 * its menu from outside.
 */
import type { Ref } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import { Pressable, useStyles } from '#/shared/designSystem';
import type { MarketListRow } from '../../core/list/marketListRows';
import { MarketCellInfo } from './MarketCellInfo';
import { MarketCellPrice } from './MarketCellPrice';
import { MarketIconCompact } from './MarketIconCompact';
import { MARKET_CELL_ICON_SIZE, marketCellSheet } from './marketCellStyles';

/**
 * Apart from the market all is optional: a missing isFavorite counts as false here, a missing
 * showFundingRate in MarketCellPrice.
 */
export type MarketCellContentProps = {
  market: MarketListRow;
  isFavorite?: boolean;
  onPress?: (market: MarketListRow) => void;
  onLongPress?: () => void;
  ref?: Ref<View>;
  showFundingRate?: boolean;
  style?: StyleProp<ViewStyle>;
};

/**
 * Milliseconds that the row must be held before onLongPress runs; a shorter touch counts as a
 * press.
 */
const LONG_PRESS_DELAY = 300;

/** One market of a list. */
export function MarketCellContent({
  market,
  isFavorite = false,
  onPress,
  onLongPress,
  ref,
  showFundingRate,
  style,
}: MarketCellContentProps) {
  const styles = useStyles(marketCellSheet);
  const { isFutures, moneyImage, stockImage } = market;
  // Without onPress the pressable gets undefined, not a function that does nothing. The caller's
  // style follows the shared one, which is how MarketCell's background reaches the row.
  return (
    <Pressable
      delayLongPress={LONG_PRESS_DELAY}
      onLongPress={onLongPress}
      onPress={onPress && (() => onPress(market))}
      ref={ref}
      style={[styles.cell, style]}
      testID={`Market-${market.market}`}
    >
      <MarketIconCompact
        market={{ isFutures, moneyImage, stockImage }}
        size={MARKET_CELL_ICON_SIZE}
        style={styles.icon}
      />
      <MarketCellInfo isFavorite={isFavorite} market={market} style={[styles.fill, styles.info]} />
      <MarketCellPrice market={market} showFundingRate={showFundingRate} />
    </Pressable>
  );
}
