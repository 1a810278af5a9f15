/*
 * Draws the icons for the chart styles as vector paths on a 24 by 24 canvas. Three of them share
 * `Candles` and differ just in which bodies are filled; the line and area icons share one curve.
 */
import { Path, Rect } from 'react-native-svg';
import { Drawing, type DrawingProps } from '#/shared/designSystem';

const line = { strokeLinecap: 'round', strokeLinejoin: 'round', strokeWidth: 1.75 } as const;
/**
 * Relative steps from (3, 16) through (8, 10) and (13, 14) to (21, 5).
 */
const CURVE = 'm3 16 5-6 5 4 8-9';

function Candles({
  isFilled,
  mainColor,
  ...props
}: DrawingProps & { isFilled: readonly [left: boolean, right: boolean] }) {
  // A body 5 wide at x 4.5 has its centre at 7, right on its wick; the other, at 14.5, has it at
  // 17. The wicks stop at the bodies' edges, so none shows through a hollow one.
  const body = { ...line, height: 9, rx: 1, stroke: mainColor, width: 5 };
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d="M7 3.5V7m0 9v3.5M17 4.5V8m0 9v3.5" stroke={mainColor} {...line} />
      <Rect {...body} fill={isFilled[0] ? mainColor : 'none'} x={4.5} y={7} />
      <Rect {...body} fill={isFilled[1] ? mainColor : 'none'} x={14.5} y={8} />
    </Drawing>
  );
}

export function SvgChartCandles(props: DrawingProps) {
  return <Candles isFilled={[true, true]} {...props} />;
}

export function SvgChartHollowCandles(props: DrawingProps) {
  return <Candles isFilled={[false, false]} {...props} />;
}

/**
 * One hollow and one filled body tell this icon from the other two.
 */
export function SvgChartHeikenAshi(props: DrawingProps) {
  return <Candles isFilled={[false, true]} {...props} />;
}

export function SvgChartBars({ mainColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d="M8 4v16M4.5 16H8M8 8h3.5M17 4v16m-3.5-5H17m0-7h3.5" stroke={mainColor} {...line} />
    </Drawing>
  );
}

export function SvgChartLine({ mainColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d={CURVE} stroke={mainColor} {...line} />
    </Drawing>
  );
}

/**
 * The fill continues the curve from its end at (21, 5) down 15 to y 20, back to x 3 and up to the
 * start. The curve is drawn again on top, as the fill has no stroke.
 */
export function SvgChartArea({ mainColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d={`${CURVE}v15H3Z`} fill={mainColor} fillOpacity={0.3} />
      <Path d={CURVE} stroke={mainColor} {...line} />
    </Drawing>
  );
}

/**
 * The first path is a dashed level at y 12, which the zigzag of the second crosses three times.
 */
export function SvgChartBaseline({ mainColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d="M3 12h1m4 0h1m4 0h1m4 0h1" stroke={mainColor} {...line} />
      <Path d="m3 18 6-11 6 10 6-12" stroke={mainColor} {...line} />
    </Drawing>
  );
}
