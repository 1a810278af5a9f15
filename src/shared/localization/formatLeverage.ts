import { type FormatValue, formatNumber } from './formatNumber';

/** "5x" */
export function formatLeverage(leverage: FormatValue): string {
  return `${formatNumber(leverage)}x`;
}
