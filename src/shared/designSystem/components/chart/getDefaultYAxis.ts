import type { YAXisComponentOption } from 'echarts';
import type { Theme } from '../../core/theme/theme';
import { formatYValue } from './formatYValue';

type Options = {
  isBalanceHidden: boolean;
  theme: Theme;
  yInterval?: number;
  yMax?: number;
  yMin?: number;
};

/** The value axis at a chart's right side. */
export function getDefaultYAxis({
  isBalanceHidden,
  theme: { color },
  yInterval,
  yMax = 0,
  yMin,
}: Options): YAXisComponentOption[] {
  return [
    {
      type: 'value',
      position: 'right',
      interval: yInterval,
      min: yMin,
      max: yMax * 1.05,
      axisLabel: {
        color: color.textHead,
        fontSize: 10,
        formatter: (value: number) => formatYValue(value, isBalanceHidden),
        showMaxLabel: false,
        showMinLabel: false,
      },
      axisLine: { show: true, lineStyle: { color: color.bgLayer3 } },
      splitLine: {
        lineStyle: {
          // The eighth is the upper end, which lies a little above the last step.
          color: [...Array<string>(7).fill(color.bgLayer3), 'transparent'],
          type: [2, 2],
          width: 1,
        },
      },
    },
  ];
}
