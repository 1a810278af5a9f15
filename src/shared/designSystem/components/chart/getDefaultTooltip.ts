import type { TooltipComponentOption } from 'echarts';
import { chartTooltipMake } from './chartTooltipMake';

/** The shared tooltip with the text that the chart writes itself; callers add a `valueFormatter`. */
export function getDefaultTooltip(
  options: Parameters<typeof chartTooltipMake>[0],
): TooltipComponentOption {
  return chartTooltipMake(options);
}
