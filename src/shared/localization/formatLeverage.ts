/*
 * Puts "x" behind a formatted number, but leaves "–" bare.
 */
import { FORMAT_MISSING, type FormatValue, formatNumber } from './formatNumber';

/** "5x" */
export function formatLeverage(leverage: FormatValue): string {
  const text = formatNumber(leverage);
  return text === FORMAT_MISSING ? text : `${text}x`;
}
