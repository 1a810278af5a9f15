import { View, type ViewStyle } from 'react-native';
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
  const fill = colorResolve(color, useTheme());
  const { count, height } = rowConfig;
  const steps = depthBars(rows, rowsLength, rowConfig).map((share, row) => {
    const end = Math.round(translateX + rowWidth * share);
    return `${end}px ${row * height}px,${end}px ${(row + 1) * height}px`;
  });
  const outline = `${translateX}px 0,${steps.join()},${translateX}px ${count * height}px`;
  return (
    <View
      pointerEvents="none"
      style={[
        styles.bars,
        {
          backgroundImage: `repeating-linear-gradient(transparent 0 1px,${fill} 1px ${height}px)`,
          clipPath: `polygon(${outline})`,
        } as ViewStyle,
      ]}
    />
  );
}

const styles = Styles.create({
  bars: {
    ...Styles.absoluteFill,
    ...motion({
      transitionDuration: '100ms',
      transitionProperty: 'none',
      transitionTimingFunction: 'linear',
    }),
  },
});
