import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import { Styles } from '../../core/style/Styles';
import {
  type ChartDims,
  type ChartInstance,
  type ChartKind,
  type ChartOption,
  chartMake,
} from './chartMake';

type ChartProps = {
  /** Chosen once. */
  kind?: ChartKind;
  /** Everything that the chart draws, for its measured size. */
  option: (dims: ChartDims) => ChartOption;
  /** Called with a new chart, to listen to its events. */
  onMake?: (chart: ChartInstance) => void;
  style?: StyleProp<ViewStyle>;
  /** Without one the chart is an ornament: what it shows stands beside it as text. */
  accessibilityLabel?: string;
  testID?: string;
};

/** Draws an option record into a view, and again whenever the record or the view's size changes. */
export function Chart({ kind, option, onMake, style, ...props }: ChartProps) {
  const viewRef = useRef<View>(null);
  const [dims, setDims] = useState<ChartDims>();
  const [chart, setChart] = useState<ChartInstance>();
  const isMeasured = dims !== undefined;

  const make = useEffectEvent(() => chartMake(viewRef.current, dims!, kind));
  const listen = useEffectEvent((made: ChartInstance) => onMake?.(made));

  useEffect(() => {
    if (!isMeasured) return undefined;
    let hasEnded = false;
    let end = () => {
      hasEnded = true;
    };
    void make().then((made) => {
      if (hasEnded) {
        made.dispose();
        return;
      }
      listen(made);
      end = () => {
        made.dispose();
        setChart(undefined);
      };
      setChart(made);
    });
    return () => end();
  }, [isMeasured]);

  useEffect(() => {
    if (chart && dims) chart.resize(dims);
  }, [chart, dims]);
  useEffect(() => {
    if (chart && dims) chart.setOption(option(dims), { notMerge: true });
  }, [chart, dims, option]);

  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    setDims(width > 0 && height > 0 ? { width, height } : undefined);
  };
  // The library doesn't hear that a touch became a scroll.
  const handleTouchCancel = () => chart?.getZr().trigger('globalout', {});
  return (
    <View
      {...props}
      ref={viewRef}
      aria-hidden={!props.accessibilityLabel}
      onLayout={handleLayout}
      onTouchCancel={handleTouchCancel}
      role="img"
      style={[styles.chart, style]}
    />
  );
}

// The page still scrolls when a finger moves up or down; sideways it reads the chart.
const styles = Styles.create({ chart: { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle });
