import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Svg, type SvgProps } from 'react-native-svg';
import { useTheme } from '../../core/style/StyleScope';
import { colorResolve } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { libraryIconParts } from './libraryIconParts';

export const ICON_SIZE_DEFAULT = 24;

/** What a drawing is given: its size and up to four colours for its parts. */
export type DrawingProps = SvgProps & {
  mainColor?: string;
  accentColor?: string;
  tertiaryColor?: string;
  quaternaryColor?: string;
};

/** A drawing of the app or an icon of the library (`lucide-react-native/icons/<name>`). */
export type IconDrawing = ComponentType<DrawingProps>;

export type IconProps = {
  Icon: IconDrawing;
  /** What the icon tells, where no text beside it says the same. */
  accessibilityLabel?: string;
  color?: Color;
  color2?: Color;
  color3?: Color;
  color4?: Color;
  colorFill?: Color;
  size?: number;
  /** Of the library's icons. */
  strokeWidth?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export const STROKE_WIDTH = 1.75;
/** Beside a long text it is the text that gives way. */
const steady = { flexShrink: 0 };

/** Draws an icon in the theme's colours. */
export function Icon({
  Icon: Drawing,
  accessibilityLabel,
  color,
  color2,
  color3,
  color4,
  colorFill,
  size = ICON_SIZE_DEFAULT,
  strokeWidth = STROKE_WIDTH,
  style,
  testID,
}: IconProps) {
  const theme = useTheme();
  const main = colorResolve(color || 'iconPrimary', theme);
  const shape = {
    color: main,
    fill: colorFill ? colorResolve(colorFill, theme) : 'none',
    width: size,
    height: size,
    style: style ? [steady, style] : steady,
    testID,
    ...(accessibilityLabel && { accessibilityLabel, role: 'img' as const }),
  };
  const parts = libraryIconParts(Drawing);
  if (parts) {
    return (
      <Svg
        {...shape}
        stroke={main}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={strokeWidth}
        viewBox="0 0 24 24"
      >
        {parts}
      </Svg>
    );
  }
  const own = (other: Color | undefined) => (other ? colorResolve(other, theme) : main);
  return (
    <Drawing
      {...shape}
      mainColor={main}
      accentColor={own(color2)}
      tertiaryColor={own(color3)}
      quaternaryColor={own(color4)}
    />
  );
}
