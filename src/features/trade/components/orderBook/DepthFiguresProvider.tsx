import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { textScale } from '#/platform/textScale';
import { Styles, Text } from '#/shared/designSystem';
import { formatNumber } from '#/shared/localization/formatNumber';
import type { TradeDepthCache } from '../../core/orderBook/tradeDepthCache';
import { DepthFiguresContext, depthFiguresFit } from './depthFigures';

const PROBE = '00000';
const CHARACTER_WIDTH = 7;

type DepthFiguresProviderProps = {
  /** Nothing while it loads. */
  book: TradeDepthCache | undefined;
  children: ReactNode;
  /** The decimals of prices. */
  precision: number;
  /** Points that a price and its amount share. */
  room: number;
  /** How many rows a side shows. */
  rows: number;
};

/** Finds a way of writing in which a price and its amount fit side by side. */
export function DepthFiguresProvider({
  book,
  children,
  precision,
  room,
  rows,
}: DepthFiguresProviderProps) {
  // The user may change the size of texts while the app is open.
  const [characterWidth, setCharacterWidth] = useState(() => CHARACTER_WIDTH * textScale());
  const highest = book?.asks.rows.slice(0, rows).at(-1) ?? book?.bids.rows[0];
  const price = formatNumber(highest?.[0], { exact: true, prec: precision });
  return (
    <DepthFiguresContext value={depthFiguresFit(room, characterWidth, price.length)}>
      <View
        aria-hidden
        onLayout={({ nativeEvent }) => {
          const { width } = nativeEvent.layout;
          if (width > 0) setCharacterWidth(width / PROBE.length);
        }}
        style={styles.probe}
      >
        <Text font="Iosevka">{PROBE}</Text>
      </View>
      {children}
    </DepthFiguresContext>
  );
}

const styles = Styles.create({
  probe: { opacity: 0, pointerEvents: 'none', position: 'absolute' },
});
