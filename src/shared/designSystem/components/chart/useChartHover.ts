import { useState } from 'react';
import type { ChartInstance } from './chartMake';

export type ChartHover = {
  /** The finger's place in the chart. */
  x: number;
  y: number;
  /** The same place on the chart's axes. */
  value: [x: number, y: number];
  /** Places a point of the axes in the chart. */
  toPixel: (value: [x: number, y: number]) => [x: number, y: number];
};

const PLOT = { gridIndex: 0 };

/**
 * Where the finger is on a chart, or nothing when it is off the plot: for a tooltip that a feature
 * draws over its chart. `onMake` is for `Chart`.
 */
export function useChartHover() {
  const [hover, setHover] = useState<ChartHover | null>(null);

  const onMake = (chart: ChartInstance) => {
    const surface = chart.getZr();
    const leave = () => setHover(null);
    surface.on('mousemove', ({ offsetX: x, offsetY: y }) => {
      const isOnPlot = chart.containPixel(PLOT, [x, y]);
      setHover(
        isOnPlot
          ? {
              x,
              y,
              value: chart.convertFromPixel(PLOT, [x, y]) as [number, number],
              toPixel: (value) => chart.convertToPixel(PLOT, value) as [number, number],
            }
          : null,
      );
    });
    surface.on('mouseup', leave);
    surface.on('globalout', leave);
  };

  return { hover, onMake };
}
