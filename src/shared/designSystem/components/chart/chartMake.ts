import type { EChartsOption, EChartsType } from 'echarts';
import { hapticPlaySliderMove } from '../../core/haptic/haptic';
import { FONT_INTER_REGULAR } from '../../core/theme/font';
import { fontFamilyWithFallback } from '../../core/theme/fontFamilyWithFallback';

/** The measured size of a chart's view. */
export type ChartDims = { width: number; height: number };
export type ChartOption = EChartsOption;
export type ChartInstance = EChartsType;
export type ChartKind = 'line' | 'pie';

// The library is big: each chart loads what it is drawn with, when the first of its kind is shown.
const libraries = {
  line: () => import('./chartLibraryLine'),
  pie: () => import('./chartLibraryPie'),
};

const theme = { textStyle: { fontFamily: fontFamilyWithFallback(FONT_INTER_REGULAR) } };

/**
 * Makes a chart on a drawn element. Whoever makes it gives it an option record and disposes of it;
 * `Chart` does both for a component.
 */
export async function chartMake(
  element: unknown,
  { width, height }: ChartDims,
  kind: ChartKind = 'line',
): Promise<ChartInstance> {
  const { init } = await libraries[kind]();
  const chart = init(element as HTMLElement, theme, { renderer: 'svg', width, height });
  chart.on('highlight', hapticPlaySliderMove);
  return chart;
}
