import { Decimal } from '#/shared/other/decimal';
import type { TradePosition } from './TradePosition';

/** The return on equity in percent; null for a position without margin. */
export function getRoe({ margin, pnl }: Pick<TradePosition, 'margin' | 'pnl'>): number | null {
  return Number(margin) > 0 ? new Decimal(pnl || 0).div(margin).times(100).toNumber() : null;
}
