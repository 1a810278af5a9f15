import { captureException } from '#/shared/capture/core/captureRuntime';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { HistoryPosition } from './historyPositions';

/** How far the price went between coming in and going out; it isn't turned for a short position. */
export function historyPositionPriceDelta({
  basePrice,
  price,
}: Pick<HistoryPosition, 'basePrice' | 'price'>): { value: Decimal; percent: Decimal } {
  const [entry, exit] = [convertDecimal(basePrice), convertDecimal(price)];
  if (!entry || !exit || entry.isZero()) {
    captureException('Invalid position price', { basePrice, price });
    return { value: new Decimal(0), percent: new Decimal(0) };
  }
  const value = exit.minus(entry);
  return { value, percent: value.div(entry).times(100) };
}
