/*
 * Draws a small picture of an order book for a given layout. The layout picks one of two drawings,
 * and the theme's colours are passed in by role, so one drawing serves both single-sided layouts.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Path } from 'react-native-svg';
import {
  Drawing,
  type DrawingProps,
  ICON_SIZE_DEFAULT,
  type IconDrawing,
  useTheme,
} from '#/shared/designSystem';
import { TradeDepthStyle } from '../../core/orderBook/TradeDepthStyle';

/**
 * Spread into the paths of both drawings, so that their strokes stay alike.
 */
const line = { strokeLinecap: 'round', strokeWidth: 2 } as const;
const UPPER = 'M13 5h8M13 9h5';
const LOWER = 'M13 15h5M13 19h8';

/**
 * Grey-like parts take the accent colour; the upper pair of bars and the lower pair are coloured
 * apart, as two sides.
 */
function SvgDepthBoth({ accentColor, mainColor, tertiaryColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d="M3 5h6M3 9h6M3 15h6M3 19h6" stroke={accentColor} {...line} />
      <Path d={UPPER} stroke={mainColor} {...line} />
      <Path d={LOWER} stroke={tertiaryColor} {...line} />
    </Drawing>
  );
}

/**
 * Four evenly spaced rows whose bars grow downwards: 3, 5, 6 and 8 units long.
 */
function SvgDepthOneSide({ accentColor, mainColor, quaternaryColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d="M3 5h6M3 9.7h6M3 14.3h6M3 19h6" stroke={accentColor} {...line} />
      <Path d="M13 5h3M13 9.7h5" stroke={mainColor} {...line} />
      <Path d="M13 14.3h6M13 19h8" stroke={quaternaryColor} {...line} />
    </Drawing>
  );
}

/**
 * As a Record, it won't compile until a newly added layout has a picture too.
 */
const drawings: Record<TradeDepthStyle, IconDrawing> = {
  [TradeDepthStyle.Both]: SvgDepthBoth,
  [TradeDepthStyle.BuyOnly]: SvgDepthOneSide,
  [TradeDepthStyle.SellOnly]: SvgDepthOneSide,
};

type DepthStyleIconProps = {
  depthStyle?: TradeDepthStyle;
  size?: number;
  style?: StyleProp<ViewStyle>;
};

/** The picture of a layout of the order book. */
export function DepthStyleIcon({
  depthStyle = TradeDepthStyle.Both,
  size = ICON_SIZE_DEFAULT,
  style,
}: DepthStyleIconProps) {
  const { color } = useTheme();
  const Picture = drawings[depthStyle];
  // For both sides this is the sell colour of the upper bars; the lower ones take `tertiaryColor`.
  // A single side gets it twice, as `mainColor` and `quaternaryColor`, so its four bars match.
  const main = depthStyle === TradeDepthStyle.BuyOnly ? color.buttonBuy : color.buttonSell;
  return (
    <Picture
      accentColor={color.border}
      height={size}
      mainColor={main}
      quaternaryColor={main}
      style={style}
      tertiaryColor={color.accentGreen}
      width={size}
    />
  );
}
