/*
 * Lays out the emblem and the name in a row of fixed proportions, coloured to stand out from the
 * surface beneath. The caller gives only the height, and the width, the emblem and the lettering
 * all follow from it.
 */
import { View } from 'react-native';
import { SvgBullhead } from '#/shared/designSystem';
import { HighlightsText } from '../HighlightsText';
import { HighlightsSurface, useHighlightsFrame } from '../highlightsFrame';
import {
  HIGHLIGHTS_COLOR_DARK,
  HIGHLIGHTS_COLOR_LIME,
  HIGHLIGHTS_COLOR_WHITE,
} from '../highlightsLook';

/**
 * Width over height, about 5.19: a height of 20 at scale 1 gives a row about 104 wide. The emblem
 * and the name are pushed to its two ends, so this ratio also sets the gap between them.
 */
const ASPECT = 1500 / 289;

type HighlightsLogoProps = {
  /** In design points. */
  height: number;
  /** That of the slide beneath. */
  surface: HighlightsSurface;
};

/** The emblem with the name. */
export function HighlightsLogo({ height, surface }: HighlightsLogoProps) {
  const { scale } = useHighlightsFrame();
  const isDark = surface === HighlightsSurface.Dark;
  // Shared by the emblem's main part and the name, so the two change together.
  const color = isDark ? HIGHLIGHTS_COLOR_WHITE : HIGHLIGHTS_COLOR_DARK;
  return (
    <View
      accessibilityLabel="Korvex"
      accessibilityRole="image"
      style={{
        alignItems: 'center',
        flexDirection: 'row',
        height: height * scale,
        justifyContent: 'space-between',
        width: height * scale * ASPECT,
      }}
    >
      <SvgBullhead
        accentColor={isDark ? HIGHLIGHTS_COLOR_DARK : HIGHLIGHTS_COLOR_LIME}
        height={height * scale}
        mainColor={color}
        width={height * scale}
      />
      <HighlightsText
        color={color}
        font="MontserratExtraBold"
        lineHeight={height}
        size={height * 1.08}
        style={{ letterSpacing: -0.03 * height * scale }}
      >
        Korvex
      </HighlightsText>
    </View>
  );
}
