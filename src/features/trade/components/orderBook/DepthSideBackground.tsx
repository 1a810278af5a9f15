import { View } from 'react-native';
import { type Color, colorResolve, motion, Styles, useTheme } from '#/shared/designSystem';
import { depthBars } from './depthBars';
import type { DepthRowConfig } from './depthRowConfig';

type DepthSideBackgroundProps = {
  color: Color;
  rowConfig: DepthRowConfig;
  /** The side's running totals. */
  rows: ArrayLike<number>;
  rowsLength: number;
  /** The width of a full bar; negative for bars that grow leftwards. */
  rowWidth: number;
  /** Where the bars start. */
  translateX: number;
};

/** Shows behind each row how much the book holds up to its price. */
export function DepthSideBackground({
  color,
  rowConfig,
  rows,
  rowsLength,
  rowWidth,
  translateX,
}: DepthSideBackgroundProps) {
  const theme = useTheme();
  const bar = {
    backgroundColor: colorResolve(color, theme),
    height: rowConfig.height - 1,
    left: Math.min(translateX, translateX + rowWidth),
    transformOrigin: rowWidth < 0 ? 'right' : 'left',
    width: Math.abs(rowWidth),
  };
  return (
    <View pointerEvents="none" style={Styles.absoluteFill}>
      {depthBars(rows, rowsLength, rowConfig).map((share, row) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a bar belongs to a place, not to a price
          key={row}
          style={[
            styles.bar,
            bar,
            { top: row * rowConfig.height + 1, transform: [{ scaleX: share }] },
          ]}
        />
      ))}
    </View>
  );
}

const styles = Styles.create({
  bar: motion({
    position: 'absolute',
    transitionDuration: '100ms',
    transitionProperty: 'transform',
    transitionTimingFunction: 'linear',
  }),
});
