import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { DrawingSurface, type DrawingSurfaceHandle } from '#/platform/DrawingSurface';
import { type Color, colorResolve, Styles, useTheme } from '#/shared/designSystem';
import { depthBars, depthBarsBetween } from './depthBars';
import type { DepthRowConfig } from './depthRowConfig';

const DURATION = 100;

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

/**
 * Shows behind each row how much the book holds up to its price. The bars move all the time, so
 * they are drawn by hand as one shape.
 */
export function DepthSideBackground({
  color,
  rowConfig: { count, height },
  rows,
  rowsLength,
  rowWidth,
  translateX,
}: DepthSideBackgroundProps) {
  const fillStyle = colorResolve(color, useTheme());
  const surface = useRef<DrawingSurfaceHandle>(null);
  const shown = useRef<number[]>([]);

  useEffect(() => {
    const from = shown.current;
    const to = depthBars(rows, rowsLength, { count });
    const startedAt = performance.now();
    const draw = () => {
      const progress = Math.min(1, (performance.now() - startedAt) / DURATION);
      const bars = depthBarsBetween(from, to, progress);
      shown.current = bars;
      surface.current?.draw((context) => {
        context.fillStyle = fillStyle;
        context.beginPath();
        for (const [row, share] of bars.entries()) {
          context.rect(translateX, row * height + 1, rowWidth * share, height - 1);
        }
        context.fill();
      });
      if (progress < 1) request = requestAnimationFrame(draw);
    };
    let request = requestAnimationFrame(draw);
    return () => cancelAnimationFrame(request);
  }, [count, fillStyle, height, rows, rowsLength, rowWidth, translateX]);

  return (
    <View pointerEvents="none" style={Styles.absoluteFill}>
      <DrawingSurface height={count * height} ref={surface} width={Math.abs(rowWidth)} />
    </View>
  );
}
