/*
 * Draws a small gauge of a bot's risk level that ignores touches, and exports the order of the
 * levels and their colours. A level's position in that order decides both how many bars are lit
 * and the one colour they share, so the enum's order, the heights and the colours must stay in
 * step.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { BotRiskLevel } from '#/shared/api/core/enums/botEnums';
import { colorWithOpacity, Styles, type Theme, useTheme } from '#/shared/designSystem';

export const RISK_LEVELS: readonly BotRiskLevel[] = Object.values(BotRiskLevel);

const BAR_HEIGHTS = [12, 18, 24];
const WIDTH = 32;
const SPACING_RATIO = 0.2;
/**
 * Each gap is a fifth of a bar: 3 bars and 2 gaps make 3.4 bar widths, so a bar is 32 / 3.4, about
 * 9.4, which leaves about 1.9 per gap.
 */
const BAR_WIDTH = WIDTH / (BAR_HEIGHTS.length + (BAR_HEIGHTS.length - 1) * SPACING_RATIO);

export function riskColors({ color }: Theme) {
  return {
    inactive: colorWithOpacity(color.accentBlackInvert, 0.2),
    levels: [color.accentGreen, color.accentBlue, color.accentOrange],
  };
}

type Props = { selected?: BotRiskLevel; style?: StyleProp<ViewStyle> };

/** Three rising bars, lit up to the level. */
export function BotRiskLevelMini({ selected = BotRiskLevel.Conservative, style }: Props) {
  const { inactive, levels } = riskColors(useTheme());
  // Position 1 lights the first two bars, both in levels[1]. A value outside the list gives -1,
  // which lights none.
  const level = RISK_LEVELS.indexOf(selected);
  return (
    <View style={[styles.gauge, style]}>
      {BAR_HEIGHTS.map((height, index) => (
        <View
          key={height}
          style={[
            styles.bar,
            { backgroundColor: index <= level ? levels[level] : inactive, height },
          ]}
        />
      ))}
    </View>
  );
}

const styles = Styles.create({
  bar: { borderRadius: 3, width: BAR_WIDTH },
  gauge: {
    alignItems: 'flex-end',
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'none',
    width: WIDTH,
  },
});
