/*
 * Draws the pictures of the earn landing page as vector shapes, along with a gradient box that
 * other content can sit in. The three images hand their shapes to `Picture`, which sets the
 * coordinate system and scales the drawing to the width it is given. The two coin images build
 * their rising columns with `Stack`, and differ in coin counts and canvas size. Theme colours fill
 * the backdrops and the arrow, while `shade` supplies fixed palette colours for coins, shield and
 * gradient. Nothing here loads data or keeps state.
 */
import { type ReactNode, useId } from 'react';
import { View, type ViewProps } from 'react-native';
import Svg, { Circle, Defs, Ellipse, G, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { colorRaw, designSystemColorByName, RADIUS, Styles, useTheme } from '#/shared/designSystem';

/**
 * Builds the colour from the red, green and blue parts alone, so nothing else the palette entry
 * may hold is carried over. It isn't a hook and can be called inside loops and plain expressions.
 */
const shade = (...name: Parameters<typeof designSystemColorByName>) => {
  const { red, green, blue } = designSystemColorByName(...name);
  return colorRaw(red, green, blue);
};

const COIN_HEIGHT = 13;

/** Coins on top of each other; `x` is their middle and `y` the ground. */
function Stack({ coins, x, y }: { coins: number; x: number; y: number }) {
  // Runs from the ground up: 2 coins at `y` 198 give tops at 185 and 172. The order matters, as
  // later shapes are painted over earlier ones and each coin has to cover the face of the one
  // below. Every top differs, which lets it serve as the key.
  const tops = Array.from({ length: coins }, (_, index) => y - (index + 1) * COIN_HEIGHT);
  return tops.map((top) => (
    <G key={top} stroke={shade('green', '950')} strokeWidth={1.5}>
      <Path
        d={`M${x - 30} ${top}v${COIN_HEIGHT}a30 10 0 0 0 60 0v${-COIN_HEIGHT}`}
        fill={shade('lime', '600')}
      />
      <Ellipse cx={x} cy={top} fill={shade('lime', '200')} rx={30} ry={10} />
      <Ellipse cx={x} cy={top} fill="none" rx={18} ry={5} strokeOpacity={0.35} />
    </G>
  ));
}

/**
 * Children draw in units of `width` by `height`; the view box stretches these to the real size,
 * and the aspect ratio keeps the height in step. The picture is decoration and is hidden from
 * screen readers.
 */
function Picture({
  children,
  height,
  width,
}: {
  children: ReactNode;
  height: number;
  width: number;
}) {
  return (
    <View aria-hidden style={{ aspectRatio: width / height, width: '100%' }}>
      <Svg height="100%" viewBox={`0 0 ${width} ${height}`} width="100%">
        {children}
      </Svg>
    </View>
  );
}

/**
 * The middles of the stacks fall at 83, 161, 239 and 317, and with a radius of 30 they span 53 to
 * 347 of the 400 units. The tallest, 8 coins, has its top at 198 - 8 * 13 = 94, below the arrow
 * tip at 34.
 */
export function EarnLandingTopSectionImage() {
  const { color } = useTheme();
  return (
    <Picture height={230} width={400}>
      <Rect fill={color.accentGreenA10} height={230} rx={24} width={400} />
      <Path
        d="M52 128C150 122 250 92 338 34m-22 2 22-2-7 21"
        fill="none"
        stroke={color.accentGreen}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={4}
      />
      {[2, 3, 5, 8].map((coins, index) => (
        <Stack coins={coins} key={coins} x={83 + 78 * index} y={198} />
      ))}
    </Picture>
  );
}

/**
 * The canvas is a tight fit: 6 coins put the highest top at 91 - 78 = 13, and its ellipse reaches
 * up to 3. A seventh coin would be cut off unless the height and the ground grow too.
 */
export function EarnLandingCoinsImage() {
  return (
    <Picture height={103} width={322}>
      {[1, 2, 4, 6].map((coins, index) => (
        <Stack coins={coins} key={coins} x={44 + 78 * index} y={91} />
      ))}
    </Picture>
  );
}

export function EarnLandingSecurityImage() {
  const { color } = useTheme();
  // Shared by the shield and its tick, which add their own widths. `as const` keeps 'round' a
  // literal type, as the line cap and join props demand.
  const line = {
    stroke: shade('green', '950'),
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
  return (
    <Picture height={284} width={289}>
      <Circle cx={144.5} cy={142} fill={color.accentGreenA10} r={138} />
      <Circle cx={144.5} cy={142} fill={color.accentGreenA10} r={108} />
      <Path
        d="M144.5 58 212 82v58c0 42-27 72-67.5 88C104 212 77 182 77 140V82Z"
        fill={shade('lime', '300')}
        {...line}
        strokeWidth={2}
      />
      <Path d="m116 142 20 20 38-42" fill="none" {...line} strokeWidth={10} />
    </Picture>
  );
}

/** A box in the colours of growth. */
export function GradientContainer({ children, style, ...props }: ViewProps) {
  // A gradient is looked up by id, and on the web that lookup spans the whole page, so each box
  // needs an id of its own. The drawing comes before the children and fills the box absolutely,
  // which leaves it behind them and out of the layout.
  const id = useId();
  return (
    <View {...props} style={[{ borderRadius: RADIUS.l, overflow: 'hidden' }, style]}>
      <Svg height="100%" style={Styles.absoluteFill} width="100%">
        <Defs>
          <LinearGradient id={id} x1="0.7" x2="1" y1="-0.3" y2="1">
            <Stop offset={0} stopColor={shade('green', '300')} />
            <Stop offset={0.3} stopColor={shade('lime', '300')} />
            <Stop offset={0.6} stopColor={shade('lime', '500')} />
            <Stop offset={1} stopColor={shade('green', '400')} />
          </LinearGradient>
        </Defs>
        <Rect fill={`url(#${id})`} height="100%" width="100%" />
      </Svg>
      {children}
    </View>
  );
}
