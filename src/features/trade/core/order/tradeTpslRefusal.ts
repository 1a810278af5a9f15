import { isApiError } from '#/shared/api/core/error/apiError';
import { t } from '#/shared/localization/t';
import { Side } from '../Side';
import { TradeErrorCode } from './tradeOrderEnums';

/** Which guard of a long or short position the exchange found on the wrong side, and how to say it. */
export function tradeTpslRefusal(
  error: unknown,
  side: Side,
): { field: 'stopLoss' | 'takeProfit'; text: string } | undefined {
  const code = isApiError(error) ? Number(error.data.code) : undefined;
  const direction = side === Side.Sell ? 'Short' : 'Long';
  if (code === TradeErrorCode.TakeProfitSide) {
    return { field: 'takeProfit', text: t(`modal.tpsl.errors.tp${direction}`) };
  }
  return code === TradeErrorCode.StopLossSide
    ? { field: 'stopLoss', text: t(`modal.tpsl.errors.sl${direction}`) }
    : undefined;
}
