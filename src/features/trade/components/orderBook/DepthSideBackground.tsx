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
  const { height } = rowConfig;
  const corners = depthBars(rows, rowsLength, rowConfig).flatMap((share, row) => {
    const end = `${(translateX + rowWidth * share).toFixed(1)}px`;
    const start = `${translateX}px`;
    const top = `${row * height + 1}px`;
    const bottom = `${(row + 1) * height}px`;
    return [`${start} ${top}`, `${end} ${top}`, `${end} ${bottom}`, `${start} ${bottom}`];
  });
  return (
    <View
      pointerEvents="none"
      style={[
        styles.bars,
        {
          backgroundColor: colorResolve(color, theme),
          clipPath: `polygon(${corners.join()})`,
        } as object,
      ]}
    />
  );
}

const styles = Styles.create({
  bars: {
    ...Styles.absoluteFill,
    ...motion({
      transitionDuration: '100ms',
      transitionProperty: 'clip-path',
      transitionTimingFunction: 'linear',
    }),
  },
});
