/*
 * Draws prices as a curve over a fading fill, with a dot at the latest one and, if asked, a dashed
 * reference line. The drawing is 100 units wide and stretched to fit, while heights are real
 * points. `yOf` turns a price into a height for the curve, the dots and the reference alike, so
 * they always agree. With a listener, a layer on top follows the finger, marks the nearest price
 * and reports it.
 */
import { useId, useState } from 'react';
import { View } from 'react-native';
import { Defs, LinearGradient, Path, Stop, Svg } from 'react-native-svg';
import { hapticPlaySliderMove, Styles, useSlide, useTheme } from '#/shared/designSystem';

type HomeMarketChartProps = {
  /** Prices at even steps, the latest last. */
  data: number[];
  height: number;
  isFalling: boolean;
  /** Drawn as a dashed line. */
  reference?: number;
  size?: 'm' | 's';
  /** Lets a finger slide over the chart: hears the price below it, and nothing once it has left. */
  onActivePriceChange?: (price: number | undefined) => void;
};

const VIEW_WIDTH = 100;

type FingerProps = Required<Pick<HomeMarketChartProps, 'data' | 'onActivePriceChange'>> & {
  dot: { backgroundColor: string; width: number };
  /**
   * The chart's own scale, passed in so that the finger's dot sits exactly on the curve.
   */
  yOf: (price: number) => number;
};

/** Follows a finger from price to price. */
function Finger({ data, dot, onActivePriceChange, yOf }: FingerProps) {
  const { color } = useTheme();
  const [index, setIndex] = useState<number>();
  const last = data.length - 1;
  // Acts only when the finger reaches another price; otherwise each small movement would play a
  // haptic and call the listener again.
  const follow = (next: number | undefined) => {
    if (next === index) return;
    if (next !== undefined) hapticPlaySliderMove();
    setIndex(next);
    onActivePriceChange(next === undefined ? undefined : data[next]);
  };
  // Clamps the finger to the chart, then rounds to the nearest price. With 5 prices, 65 of 100
  // points gives 0.65 * 4 = 2.6, so index 3; beyond the right edge it stays at 4.
  const area = useSlide({
    onMove: ({ width, x }) => follow(Math.round(Math.min(Math.max(x / width, 0), 1) * last)),
    onEnd: () => follow(undefined),
  });
  // May be undefined even with an index, if the data has become shorter under a resting finger.
  // The guide is then left out.
  const price = index === undefined ? undefined : data[index];
  const half = dot.width / 2;
  return (
    <View ref={area} style={[Styles.absoluteFill, { right: half }]}>
      {index != null && price != null && (
        <View
          style={[styles.guide, { borderColor: color.border, left: `${(100 * index) / last}%` }]}
        >
          <View style={[dot, { left: -half, position: 'absolute', top: yOf(price) - half }]} />
        </View>
      )}
    </View>
  );
}

/** A market's recent prices. It stretches to its width, so it needs no measuring. */
export function HomeMarketChart({
  data,
  height,
  isFalling,
  reference,
  size = 's',
  onActivePriceChange,
}: HomeMarketChartProps) {
  const { color } = useTheme();
  // Keeps the gradients of several charts apart, as each fill finds its gradient by this id.
  const id = useId();
  const latest = data.at(-1);
  // A curve needs two points, and the divisions by `data.length - 1` rely on this check. The empty
  // view keeps the height.
  if (latest === undefined || data.length < 2) return <View style={{ height }} />;

  const marker = size === 'm' ? 7 : 5;
  const line = isFalling ? color.candleSell : color.candleBuy;
  const min = Math.min(...data, reference ?? latest);
  const range = Math.max(...data, reference ?? latest) - min;
  // Leaves a marker's size free above and below. With height 100 and marker 5, the lowest price
  // lands at 95, the highest at 5, and a flat series at 50, where dividing by a range of 0 would
  // fail.
  const yOf = (price: number) =>
    height - marker - (range ? (price - min) / range : 0.5) * (height - 2 * marker);
  const curve = `M${data.map((price, index) => `${(index / (data.length - 1)) * VIEW_WIDTH} ${yOf(price)}`).join('L')}`;
  // Without the non-scaling stroke, the sideways stretch would distort the line's thickness too.
  const stroke = { fill: 'none', stroke: line, vectorEffect: 'non-scaling-stroke' } as const;
  // A plain view and not part of the drawing, which would stretch it into an oval. Half a marker
  // of padding on the right centres it on the curve's end.
  const dot = {
    backgroundColor: line,
    borderRadius: marker,
    height: marker,
    width: marker,
  };
  return (
    <View aria-hidden style={{ height, paddingRight: marker / 2 }}>
      <Svg
        height={height}
        preserveAspectRatio="none"
        viewBox={`0 0 ${VIEW_WIDTH} ${height}`}
        width="100%"
      >
        <Defs>
          <LinearGradient id={id} x1={0} x2={0} y1={0} y2={1}>
            <Stop offset={0} stopColor={line} stopOpacity={0.3} />
            <Stop offset={1} stopColor={line} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Path d={`${curve}V${height}H0z`} fill={`url(#${id})`} />
        {reference !== undefined && (
          <Path
            {...stroke}
            d={`M0 ${yOf(reference)}H${VIEW_WIDTH}`}
            opacity={0.5}
            strokeDasharray="2 3"
          />
        )}
        <Path {...stroke} d={curve} strokeLinejoin="round" strokeWidth={1.5} />
      </Svg>
      <View style={[dot, { position: 'absolute', right: 0, top: yOf(latest) - marker / 2 }]} />
      {onActivePriceChange && <Finger {...{ data, dot, onActivePriceChange, yOf }} />}
    </View>
  );
}

const styles = Styles.create({
  guide: { borderLeftWidth: 1, borderStyle: 'dashed', bottom: 0, position: 'absolute', top: 0 },
});
