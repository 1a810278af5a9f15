/*
 * Draws the competition's decorative art as vectors: a dark background layer and a small trophy.
 * The background fills whatever box its caller's style gives it, while the trophy has a fixed size
 * of 48 by 48.
 */
import { useId } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Defs, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { Styles } from '#/shared/designSystem';

/**
 * Six horizontal lines, 60 units apart from y 70 to y 370, each as wide as the 390 units of the
 * view box.
 */
const LEVELS = 'M0 70h390M0 130h390M0 190h390M0 250h390M0 310h390M0 370h390';
/**
 * Runs from x -10 to x 400, just outside the view box on both sides, so the cut ends of the thick
 * stroke stay out of sight.
 */
const COURSE = 'M-10 400 50 310l45 60 70-120 45 60 70-120 40 60 80-180';

/** The competition's dark ground: a price that climbs through the levels of a grid. */
export function BotCompetitionHeroLayer({ style }: { style?: StyleProp<ViewStyle> }) {
  // The gradient is looked up by its id, and BotCompetitionHeroBackground shows two layers at
  // once, so each instance needs an id of its own.
  const id = useId();
  // There are two drawings because they scale differently: the gradient stretches to any box,
  // while the grid keeps its proportions, covers the box and loses what sticks out.
  return (
    <View aria-hidden style={[styles.layer, style]}>
      <Svg height="100%" style={Styles.absoluteFill} width="100%">
        <Defs>
          <LinearGradient id={id} x1={0} x2={1} y1={1} y2={0}>
            <Stop offset={0} stopColor="rgb(77, 74, 94)" />
            <Stop offset={1} stopColor="rgb(14, 12, 28)" />
          </LinearGradient>
        </Defs>
        <Rect fill={`url(#${id})`} height="100%" width="100%" />
      </Svg>
      <Svg
        height="100%"
        preserveAspectRatio="xMidYMid slice"
        style={Styles.absoluteFill}
        viewBox="0 0 390 440"
        width="100%"
      >
        <G fill="none" opacity={0.4} stroke="#fff">
          <Path d={LEVELS} strokeDasharray="2 6" strokeOpacity={0.25} />
          <Path d={COURSE} strokeLinejoin="round" strokeOpacity={0.14} strokeWidth={14} />
        </G>
      </Svg>
    </View>
  );
}

/**
 * Later shapes cover earlier ones, so the handles and the stem come first and the cup hides their
 * inner ends.
 */
export function BotCompetitionTrophy() {
  return (
    <Svg aria-hidden height={48} viewBox="0 0 48 48" width={48}>
      <Path
        d="M13 10H5v4a9 9 0 0 0 9 9m21-13h8v4a9 9 0 0 1-9 9"
        fill="none"
        stroke="#d99a12"
        strokeLinejoin="round"
        strokeWidth={3}
      />
      <Path d="M21 28h6v10h-6z" fill="#d99a12" />
      <Path d="M12 5h24v13a12 12 0 0 1-24 0z" fill="#f8cf4c" />
      <Path d="m24 10 1.9 3.9 4.3.6-3.1 3 .7 4.3-3.8-2-3.8 2 .7-4.3-3.1-3 4.3-.6z" fill="#d99a12" />
      <Rect fill="#f8cf4c" height={7} rx={2} width={22} x={13} y={37} />
    </Svg>
  );
}

/**
 * The layer takes no touches, so a press on the entry card reaches its Pressable.
 */
const styles = Styles.create({ layer: { pointerEvents: 'none' } });
