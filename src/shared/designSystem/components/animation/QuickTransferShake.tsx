/*
 * Draws a phone between two sets of waves and moves them with endless keyframes, without state or
 * timers. The row, the phone, the waves and the optional coin take their motion from `styles`,
 * where one shared period keeps them in step. The parts add up to the 234 by 304 that
 * `AnimationRive` scales from: 40 + 12 + 130 + 12 + 40 across, and 64 + 240 down. A change to a
 * drawing, the gap or the top padding has to be matched there.
 */
import { View } from 'react-native';
import { Circle, Path, Rect } from 'react-native-svg';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';
import { COLOR_WHITE, colorWithOpacity } from '../../core/theme/color';
import { colorByName } from '../../core/theme/colorByName';
import { Drawing } from '../icon/Drawing';

const lime = colorByName('lime', '500');
const ink = colorByName('space', '900');
const wave = {
  stroke: colorWithOpacity(COLOR_WHITE, 0.5),
  strokeLinecap: 'round',
  strokeWidth: 4,
} as const;

/**
 * The outline is 3 wide and centred on its edge, so the body is inset by 2 to keep the whole
 * stroke inside the view box: it runs from 0.5 to 129.5 across.
 */
function Phone() {
  return (
    <Drawing height={240} viewBox="0 0 130 240" width={130}>
      <Rect
        fill={ink}
        height={236}
        rx={24}
        stroke={COLOR_WHITE}
        strokeWidth={3}
        width={126}
        x={2}
        y={2}
      />
      <Rect fill={colorWithOpacity(COLOR_WHITE, 0.25)} height={6} rx={3} width={36} x={47} y={16} />
      <Circle cx={65} cy={104} fill={colorWithOpacity(lime, 0.15)} r={38} />
      <Path
        d="M50 98h28l-8-8M80 112H52l8 8"
        stroke={lime}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={5}
      />
      <Rect
        fill={colorWithOpacity(COLOR_WHITE, 0.2)}
        height={10}
        rx={5}
        width={66}
        x={32}
        y={164}
      />
      <Rect
        fill={colorWithOpacity(COLOR_WHITE, 0.12)}
        height={10}
        rx={5}
        width={42}
        x={44}
        y={184}
      />
    </Drawing>
  );
}

/**
 * The arcs bulge to the right, so the left-hand copy is mirrored to point away from the phone as
 * well.
 */
function Waves({ isLeft }: { isLeft?: boolean }) {
  return (
    <View style={[styles.waves, isLeft && styles.mirrored]}>
      <Drawing height={80} viewBox="0 0 40 80" width={40}>
        <Path d="M8 26a24 24 0 0 1 0 28M22 14a44 44 0 0 1 0 52" {...wave} />
      </Drawing>
    </View>
  );
}

/** A phone that is shaken; with `isSending`, a coin flies out of it each time. */
export function QuickTransferShake({ isSending }: { isSending?: boolean }) {
  // The coin comes before the phone among the children, so it is painted beneath it and seems to
  // rise from behind its top edge.
  return (
    <View style={styles.row}>
      <Waves isLeft />
      <View>
        {isSending && (
          <View style={styles.coin}>
            <Drawing height={44} viewBox="0 0 44 44" width={44}>
              <Circle cx={22} cy={22} fill={lime} r={22} />
              <Path d="M22 13 31 22 22 31 13 22Z" fill={ink} />
            </Drawing>
          </View>
        )}
        <View style={styles.phone}>
          <Phone />
        </View>
      </View>
      <Waves />
    </View>
  );
}

/**
 * All three animations must keep this same length, or they would drift apart with each round. At
 * 2400 ms the phone shakes until 46% (1104 ms), the coin starts to appear after 42% (1008 ms) and
 * is gone at 85% (2040 ms), and the rest is a pause.
 */
const PERIOD = '2400ms';
const turned = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });

/**
 * The 64 of top padding is the coin's headroom: at 70% it is lifted by 56 and still fully visible,
 * and by the time it reaches 76 it has faded out. `PERIOD` and `turned` must stay above this, as
 * it is evaluated while the module loads.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, paddingTop: 64 },
  mirrored: { transform: [{ scaleX: -1 }] },
  phone: motion({
    transformOrigin: 'bottom',
    animationKeyframes: {
      '0%': turned(0),
      '8%': turned(-9),
      '18%': turned(9),
      '28%': turned(-7),
      '38%': turned(5),
      '46%': turned(0),
      '100%': turned(0),
    },
    animationDuration: PERIOD,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  }),
  waves: motion({
    animationKeyframes: {
      '0%': { opacity: 0 },
      '10%': { opacity: 1 },
      '40%': { opacity: 1 },
      '55%': { opacity: 0 },
      '100%': { opacity: 0 },
    },
    animationDuration: PERIOD,
    animationIterationCount: 'infinite',
  }),
  coin: motion({
    position: 'absolute',
    top: 0,
    alignSelf: 'center',
    animationKeyframes: {
      '0%': { opacity: 0, transform: [{ translateY: 40 }, { scale: 0.6 }] },
      '42%': { opacity: 0, transform: [{ translateY: 40 }, { scale: 0.6 }] },
      '50%': { opacity: 1, transform: [{ translateY: 0 }, { scale: 0.8 }] },
      '70%': { opacity: 1, transform: [{ translateY: -56 }, { scale: 1 }] },
      '85%': { opacity: 0, transform: [{ translateY: -76 }, { scale: 1 }] },
      '100%': { opacity: 0, transform: [{ translateY: -76 }, { scale: 1 }] },
    },
    animationDuration: PERIOD,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-out',
  }),
});
