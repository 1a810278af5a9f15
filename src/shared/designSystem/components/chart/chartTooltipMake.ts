import type { TooltipComponentOption } from 'echarts';
import type { Theme } from '../../core/theme/theme';
import type { ChartDims } from './chartMake';

/** What the chart's right end keeps for the labels of its value axis. */
const MARGIN_RIGHT = 25;
const WIDTH_DEFAULT = 130;

type Options = { dims: ChartDims; theme: Theme };

/** The box with the values under the finger. Callers add the `formatter` of its text. */
export function chartTooltipMake({ dims, theme: { color } }: Options): TooltipComponentOption {
  return {
    trigger: 'axis',
    // Drawn as text: names that people chose can't become part of the page.
    renderMode: 'richText',
    axisPointer: { type: 'line', lineStyle: { color: color.border, type: [2, 2] } },
    backgroundColor: color.bgLayer2,
    borderColor: color.border,
    borderRadius: 8,
    padding: [4, 12],
    textStyle: { color: color.text },
    position: ([x], _params, _element, _rect, { contentSize: [width] }) => [
      Math.min(x, dims.width - MARGIN_RIGHT - (width || WIDTH_DEFAULT)),
      '0%',
    ],
  };
}
