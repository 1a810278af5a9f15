import { abbreviateChartNumber } from './abbreviateChartNumber';

/** The text of a value at a chart's y axis. */
export function formatYValue(value: number | string, isHidden = false): string {
  return abbreviateChartNumber(value, isHidden, { prec: 1 });
}
