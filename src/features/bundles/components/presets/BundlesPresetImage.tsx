// The small pictures by which a basket is known.

import { View } from 'react-native';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import { CurrencyIcon, RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';
import type { BundlePreset } from '../../core/api/bundlePresets';

const ICON_SIZE = 24;
const IMAGE_SIZE = 48;

type BundlesCurrencyIconsProps = { maxVisible?: number; tickers: string[] };

/** Logos that overlap a little, and the number of those that were left out. */
export function BundlesCurrencyIcons({ tickers, maxVisible }: BundlesCurrencyIconsProps) {
  const styles = useStyles(sheet);
  // Without `maxVisible` the slice runs to the end and shows every ticker. Six tickers with a
  // maximum of four give four logos and the text +2.
  const shown = tickers.slice(0, maxVisible);
  // The label names all tickers, including those that are only counted. Each ticker is also a key,
  // so the list must hold no duplicates.
  return (
    <View accessibilityLabel={tickers.join(', ')} role="img" style={styles.icons}>
      {shown.map((ticker, index) => (
        <View key={ticker} style={[styles.icon, index > 0 && styles.overlapping]}>
          <TickerIcon size={ICON_SIZE} ticker={ticker} />
        </View>
      ))}
      {tickers.length > shown.length && (
        <Text style={styles.more} variant="body-s">{`+${tickers.length - shown.length}`}</Text>
      )}
    </View>
  );
}

/**
 * The preset may be undefined; the key and the address of the picture are then undefined too.
 */
export function BundlesPresetImage({ preset }: { preset: BundlePreset | undefined }) {
  return <CurrencyIcon recyclingKey={preset?.id} size={IMAGE_SIZE} url={preset?.image} />;
}

/**
 * The padding and the background form a rim that parts a logo from the one it overlaps.
 */
const sheet = Styles.create(({ theme }) => ({
  icons: { alignItems: 'center', flexDirection: 'row' },
  icon: { backgroundColor: theme.color.bgLayer1, borderRadius: RADIUS.pill, padding: 2 },
  overlapping: { marginLeft: -SPACE.s },
  more: { marginLeft: SPACE.xs },
}));
