/*
 * Draws a hue circle and turns a touch on it into a colour. The incoming colour is converted to an
 * angle and a distance, which place the thumb; a touch goes the other way, from coordinates to
 * angle and distance to a colour handed to onChange. The component keeps no colour of its own, so
 * the thumb moves only when the parent passes the new colour back.
 */
import { View } from 'react-native';
import { Circle, Defs, Path, RadialGradient, Stop, Svg } from 'react-native-svg';
import { Styles, useSlide, useStyles } from '#/shared/designSystem';
import { colorOfHue, hueOfColor } from './hueWheel';

/**
 * Both the radius and the centre's x and y, as the drawing starts at 0.
 */
const RADIUS = 88;
const SIZE = RADIUS * 2;
const SLICES = 60;

/**
 * Degrees run clockwise from the right, since y grows downwards: 0 gives (176, 88) at full radius,
 * 90 gives (88, 176).
 */
function pointAt(degrees: number, radius: number): [x: number, y: number] {
  const angle = (degrees * Math.PI) / 180;
  return [RADIUS + Math.cos(angle) * radius, RADIUS + Math.sin(angle) * radius];
}

/** Slices overlap a little, or the ground would show between them. */
const slices = Array.from({ length: SLICES }, (_, index) => {
  // Six degrees a slice: slice 10 starts at 60, ends at 66.5 and takes the colour of its middle,
  // 63.
  const hue = (index * 360) / SLICES;
  const [from, to] = [pointAt(hue, RADIUS), pointAt(hue + 360 / SLICES + 0.5, RADIUS)];
  return {
    color: colorOfHue({ hue: hue + 180 / SLICES, saturation: 1 }, ''),
    path: `M${RADIUS} ${RADIUS}L${from}A${RADIUS} ${RADIUS} 0 0 1 ${to}Z`,
  };
});

type ColorWheelProps = {
  accessibilityLabel: string;
  color: string;
  onChange: (color: string) => void;
};

/** All colours in a circle, pale ones in the middle. */
export function ColorWheel({ accessibilityLabel, color, onChange }: ColorWheelProps) {
  const styles = useStyles(sheet);
  const { hue, saturation } = hueOfColor(color);
  const [left, top] = pointAt(hue, saturation * RADIUS);

  // Expects x and y from the wheel's top left corner. A touch at (88, 0) gives atan2 -90, turned
  // into 270, at saturation 1; beyond the rim the distance is held at 1. Passing the current
  // colour keeps its opacity.
  const pick = (x: number, y: number) => {
    const [right, down] = [x - RADIUS, y - RADIUS];
    const place = {
      hue: ((Math.atan2(down, right) * 180) / Math.PI + 360) % 360,
      saturation: Math.min(1, Math.hypot(right, down) / RADIUS),
    };
    onChange(colorOfHue(place, color));
  };
  const wheel = useSlide({ onMove: ({ x, y }) => pick(x, y) }, { isSurface: true });

  return (
    <View
      accessibilityLabel={accessibilityLabel}
      ref={wheel}
      style={styles.wheel}
      testID="ColorWheel"
    >
      <Svg height={SIZE} width={SIZE}>
        <Defs>
          <RadialGradient id="pale">
            <Stop offset="0" stopColor="white" />
            <Stop offset="1" stopColor="white" stopOpacity="0" />
          </RadialGradient>
        </Defs>
        {slices.map((slice) => (
          <Path d={slice.path} fill={slice.color} key={slice.path} />
        ))}
        <Circle cx={RADIUS} cy={RADIUS} fill="url(#pale)" r={RADIUS} />
      </Svg>
      <View pointerEvents="none" style={[styles.thumb, { backgroundColor: color, left, top }]} />
    </View>
  );
}

/**
 * The negative margins are half the thumb's size, so left and top mark its centre.
 */
const sheet = Styles.create(({ theme }) => ({
  wheel: { alignSelf: 'center', borderRadius: RADIUS, height: SIZE, width: SIZE },
  thumb: {
    borderColor: theme.color.accentWhite,
    borderRadius: 12,
    borderWidth: 3,
    height: 24,
    marginLeft: -12,
    marginTop: -12,
    position: 'absolute',
    width: 24,
    ...theme.shadow.s,
  },
}));
