/*
 * Draws a row of TRADE_ADL_LEVELS bars and lights the first `value` of them in the one colour that
 * belongs to that level; the rest stay grey. It holds no state and takes the level ready-made from
 * its parent.
 */
import { View } from 'react-native';
import { type Color, colorResolve, Styles, useTheme } from '#/shared/designSystem';

export const TRADE_ADL_LEVELS = 4;
const BARS = Array.from({ length: TRADE_ADL_LEVELS }, (_, bar) => bar);
const COLORS: Record<number, Color> = {
  1: 'accentGreen',
  2: 'accentLime',
  3: 'accentOrange',
  4: 'accentRed',
};

/** Four bars: the more of them glow, the sooner the position is closed for others. */
export function TradeAdlIndicator({ value }: { value: number | null | undefined }) {
  const theme = useTheme();
  // Null, undefined, zero and negative values become 0, which lights no bar. A value of 3 lights
  // bars 0, 1 and 2, in orange.
  const level = value && value > 0 ? value : 0;
  const active = colorResolve(COLORS[level] ?? 'accentGreen', theme);
  return (
    <View style={styles.bars}>
      {BARS.map((bar) => (
        <View
          key={bar}
          style={[
            styles.bar,
            bar < level
              ? { backgroundColor: active, boxShadow: `0 0 4px ${active}` }
              : { backgroundColor: theme.color.accentGreyA20 },
          ]}
          testID={bar < level ? 'AdlBarActive' : 'AdlBar'}
        />
      ))}
    </View>
  );
}

const styles = Styles.create({
  bars: { alignItems: 'center', flexDirection: 'row', gap: 2 },
  bar: { borderRadius: 1, height: 12, width: 3 },
});
