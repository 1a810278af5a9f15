import { View } from 'react-native';
import Svg, { G, Rect } from 'react-native-svg';
import { globalStyleAdd } from '#/platform/globalStyle';
import { reducedMotion } from '#/platform/reducedMotion';
import { type Color, colorResolve, Styles, useTheme } from '#/shared/designSystem';

const BORDER_WIDTH = 2;
const INSET = BORDER_WIDTH / 2;
const LAP_TIME = 5000;
/** Lengths are hundredths of the outline, whatever its size. */
const LAP = 100;
const BEAM = 10;
/** Dashes that all end at the beam's head: where more of them lie over each other, it is brighter. */
const DASHES = [10, 8, 6, 4, 2];

// The dashes repeat once a lap, so what runs out at the outline's end comes in at its start.
globalStyleAdd(
  `@keyframes outline-beam{to{stroke-dashoffset:-${LAP}px}}` +
    `[data-beam]{animation:outline-beam ${LAP_TIME}ms linear infinite}`,
);

type AffiliateOutlineProps = {
  /** Of the outline where the beam isn't. */
  backgroundColor: Color;
  borderColor: Color;
  borderRadius: number;
};

/**
 * A beam of light that travels along the edge of its parent. The browser moves it without script;
 * for those who want no movement the whole edge is lit.
 */
export function AffiliateOutline({
  backgroundColor,
  borderColor,
  borderRadius,
}: AffiliateOutlineProps) {
  const theme = useTheme();
  const shape = {
    width: '100%',
    height: '100%',
    rx: Math.max(0, borderRadius - INSET),
    pathLength: LAP,
    fill: 'none',
    strokeWidth: BORDER_WIDTH,
  };
  const beam = { stroke: colorResolve(borderColor, theme), strokeOpacity: 0.35 };
  return (
    <View aria-hidden pointerEvents="none" style={styles.frame} testID="AffiliateOutline">
      <Svg height="100%" style={styles.drawing} width="100%">
        <Rect {...shape} stroke={colorResolve(backgroundColor, theme)} />
        {reducedMotion() ? (
          <Rect {...shape} {...beam} />
        ) : (
          <G {...beam} data-beam>
            {DASHES.map((dash) => (
              <Rect
                {...shape}
                key={dash}
                strokeDasharray={`0 ${BEAM - dash} ${dash} ${LAP - BEAM}`}
              />
            ))}
          </G>
        )}
      </Svg>
    </View>
  );
}

const styles = Styles.create({
  frame: { position: 'absolute', top: INSET, right: INSET, bottom: INSET, left: INSET },
  drawing: { overflow: 'visible' },
});
