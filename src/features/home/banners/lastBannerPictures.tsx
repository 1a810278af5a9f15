/*
 * Draws the four pictures of the greeting card as vector shapes, with colours from the design
 * system's palette. Each one is wrapped in a common frame that paints the background and sets the
 * coordinates in which its shapes are placed. SVG has no depth, so the order of the elements
 * decides what covers what, and moving one changes the picture. Three of the pictures choose their
 * colours by the theme, while the rabbit looks the same in both.
 */
import { type ReactNode, useId } from 'react';
import { View } from 'react-native';
import { Circle, ClipPath, Defs, Ellipse, G, Path, Rect, Svg } from 'react-native-svg';
import { COLOR_WHITE, colorByName, useTheme } from '#/shared/designSystem';

const ink = colorByName('space', '900');
const lime = colorByName('lime', '400');
/**
 * For shapes that are drawn as strokes. SVG fills a path with black by default, even an open one,
 * so the fill has to be switched off.
 */
const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/**
 * Width and height are units of the drawing, not points on the screen.
 */
type PictureProps = { children: ReactNode; color: string; height: number; width: number };

/**
 * Fills the width it is given and takes its height from the ratio, so the drawing scales without
 * distortion. Only the background has rounded corners and nothing clips the children, so shapes
 * that reach the bottom, like the grass and the table, repeat the radius of 12 in their own paths.
 */
function Picture({ children, color, height, width }: PictureProps) {
  return (
    <View aria-hidden style={{ aspectRatio: width / height, width: '100%' }}>
      <Svg height="100%" viewBox={`0 0 ${width} ${height}`} width="100%">
        <Rect fill={color} height={height} rx={12} width={width} />
        {children}
      </Svg>
    </View>
  );
}

/** By day in the light theme, by night in the dark one. */
function useIsNight() {
  return useTheme().type === 'dark';
}

/**
 * The positions suit the pictures 155 units wide that use it. By night the stars take their white
 * from the group, while the moon sets its own yellow.
 */
function Sky({ isNight }: { isNight: boolean }) {
  if (!isNight) return <Circle cx={122} cy={32} fill={colorByName('yellow', '300')} r={14} />;
  return (
    <G fill={COLOR_WHITE}>
      <Path d="M128 44a16 16 0 1 1-17-23 13 13 0 0 0 17 23z" fill={colorByName('yellow', '200')} />
      <Circle cx={28} cy={30} r={1.6} />
      <Circle cx={60} cy={18} r={2} />
      <Circle cx={84} cy={40} r={1.4} />
      <Circle cx={22} cy={72} r={1.4} />
      <Circle cx={134} cy={80} r={1.8} />
    </G>
  );
}

/**
 * The x, y and angle in degrees of each print. The x also serves as the React key, so it must not
 * repeat. With six prints the opacity climbs from 0.3 to 0.3 + 0.14 × 5 = 1; a seventh would go
 * beyond full.
 */
const STEPS = [
  [26, 42, -14],
  [66, 30, -10],
  [106, 26, 6],
  [146, 34, 12],
  [186, 38, -4],
  [226, 30, -14],
] as const;

/** A rabbit's track, freshest at its end. */
export function Trail() {
  // Every print is drawn around its own origin, then turned and moved into place. The long marks
  // lie towards positive x, so an angle of 0 points to the right.
  const isNight = useIsNight();
  return (
    <Picture color={colorByName('violet', isNight ? '900' : '100')} height={62} width={264}>
      {STEPS.map(([x, y, angle], index) => (
        <G
          fill={colorByName('violet', isNight ? '300' : '500')}
          fillOpacity={0.3 + 0.14 * index}
          key={x}
          transform={`translate(${x} ${y}) rotate(${angle})`}
        >
          <Ellipse cx={8} cy={-7} rx={8} ry={3.4} />
          <Ellipse cx={8} cy={7} rx={8} ry={3.4} />
          <Circle cx={-8} cy={-2} r={2.8} />
          <Circle cx={-15} cy={2} r={2.8} />
        </G>
      ))}
    </Picture>
  );
}

/**
 * The outline runs from x 35 to 119 and from y 58 to 168. It is used twice, as the white shell and
 * as the mask for the pattern, so both always match.
 */
const EGG = 'M77 58c24 0 42 38 42 66 0 28-18 44-42 44s-42-16-42-44c0-28 18-66 42-66z';

export function Egg() {
  // Ids are shared by a whole web page, so a fixed one could make the mask of one drawing apply to
  // another.
  const id = useId();
  const isNight = useIsNight();
  // The hill comes before the egg and the blades of grass after it, so the egg seems to sit in the
  // grass: its foot is at 168, and the blades reach from about 182 up to 162. The stripes run
  // wider than the shell on purpose, and the mask trims them to its curve.
  const grass = colorByName('green', isNight ? '700' : '400');
  return (
    <Picture color={colorByName('blue', isNight ? '950' : '200')} height={205} width={155}>
      <Sky isNight={isNight} />
      <Path d="M0 158c40-22 110-22 155 0v35a12 12 0 0 1-12 12H12a12 12 0 0 1-12-12z" fill={grass} />
      <Defs>
        <ClipPath id={id}>
          <Path d={EGG} />
        </ClipPath>
      </Defs>
      <Path d={EGG} fill={COLOR_WHITE} />
      <G clipPath={`url(#${id})`}>
        <Path
          d="M30 92l12-10 12 10 12-10 12 10 12-10 12 10 12-10 12 10"
          {...line}
          stroke={colorByName('violet', '500')}
          strokeWidth={6}
        />
        <Rect fill={lime} height={22} width={100} x={28} y={106} />
        <G fill={colorByName('violet', '500')}>
          {[47, 67, 87, 107].map((x) => (
            <Circle cx={x} cy={117} key={x} r={4.5} />
          ))}
        </G>
        <Path
          d="M30 144l12 8 12-8 12 8 12-8 12 8 12-8 12 8 12-8"
          {...line}
          stroke={colorByName('orange', '400')}
          strokeWidth={6}
        />
      </G>
      <Path
        d="M38 180l-7-16M49 182l1-20M60 182l8-16M94 182l-7-16M105 182l1-20M117 180l8-16"
        {...line}
        stroke={colorByName('green', isNight ? '500' : '600')}
        strokeWidth={5}
      />
    </Picture>
  );
}

/** It looks over the edge of a card, in the same light by day and by night. */
export function Rabbit() {
  // The pink of the inner ears repeats the centres and angles of the white ones, so each pair has
  // to be moved together. The dark edge comes after the head and hides it below y 150; the paws
  // come last, at 142 to 160, and so appear to hold on to that edge.
  const pink = colorByName('rose', '300');
  return (
    <Picture color={colorByName('violet', '500')} height={205} width={155}>
      <Circle cx={77} cy={118} fill={COLOR_WHITE} fillOpacity={0.12} r={68} />
      <G fill={COLOR_WHITE}>
        <Ellipse cx={56} cy={62} rx={13} ry={38} transform="rotate(-8 56 62)" />
        <Ellipse cx={99} cy={62} rx={13} ry={38} transform="rotate(10 99 62)" />
        <Ellipse cx={77} cy={126} rx={42} ry={38} />
      </G>
      <G fill={pink}>
        <Ellipse cx={56} cy={64} rx={6} ry={26} transform="rotate(-8 56 64)" />
        <Ellipse cx={99} cy={64} rx={6} ry={26} transform="rotate(10 99 64)" />
        <Path d="M72 128h10l-5 6z" stroke={pink} strokeLinejoin="round" strokeWidth={3} />
      </G>
      <Circle cx={61} cy={117} fill={ink} r={5} />
      <Circle cx={93} cy={117} fill={ink} r={5} />
      <Path d="M0 150h155v43a12 12 0 0 1-12 12H12a12 12 0 0 1-12-12z" fill={ink} />
      <Rect fill={lime} height={16} rx={4} width={22} x={16} y={166} />
      <Path
        d="M104 174h34M118 186h20"
        {...line}
        stroke={COLOR_WHITE}
        strokeOpacity={0.4}
        strokeWidth={4}
      />
      <G fill={COLOR_WHITE}>
        <Rect height={18} rx={9} width={24} x={36} y={142} />
        <Rect height={18} rx={9} width={24} x={95} y={142} />
      </G>
    </Picture>
  );
}

/**
 * The handle is drawn before the cup, whose body ends at x 114 and covers both ends of the stroke.
 * The coffee is an ellipse as wide as the body, from 34 to 114, and its outline in the cup's
 * colour forms the rim.
 */
export function Coffee() {
  const isNight = useIsNight();
  const table = colorByName('orange', isNight ? '800' : '300');
  // One colour for the handle, body, rim and saucer, so they read as one piece; by night it is a
  // soft orange instead of white.
  const cup = isNight ? colorByName('orange', '300') : COLOR_WHITE;
  return (
    <Picture color={colorByName('orange', isNight ? '950' : '100')} height={205} width={155}>
      <Sky isNight={isNight} />
      <Path d="M0 160h155v33a12 12 0 0 1-12 12H12a12 12 0 0 1-12-12z" fill={table} />
      <Path
        d="M56 86c-7-9 7-14 0-24M74 86c-7-9 7-14 0-24M92 86c-7-9 7-14 0-24"
        {...line}
        stroke={isNight ? COLOR_WHITE : ink}
        strokeOpacity={0.35}
        strokeWidth={4.5}
      />
      <Path d="M112 114h6a14 14 0 0 1 0 28h-10" {...line} stroke={cup} strokeWidth={8} />
      <Path d="M34 102h80v28a34 34 0 0 1-34 34H68a34 34 0 0 1-34-34z" fill={cup} />
      <Ellipse
        cx={74}
        cy={102}
        fill={colorByName('orange', '900')}
        rx={40}
        ry={8}
        stroke={cup}
        strokeWidth={4}
      />
      <Ellipse cx={74} cy={170} fill={cup} rx={52} ry={7} />
      <Path d="M62 126l8 9 16-18" {...line} stroke={colorByName('violet', '500')} strokeWidth={6} />
    </Picture>
  );
}
