import { isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { t } from '#/shared/localization/t';
import { Side } from '../Side';
import { TradeErrorCode } from './tradeOrderEnums';

const GUARDS = {
  [TradeErrorCode.StopLossSide]: 'sl',
  [TradeErrorCode.TakeProfitSide]: 'tp',
} as const;

/**
 * The refusal of a guard that is on the wrong side of a long or short position, said by the form's
 * field for it. Any other error stays as it is.
 */
export function tradeTpslRefusal(
  error: unknown,
  side: Side,
  fields: Record<'sl' | 'tp', string>,
): unknown {
  if (!isApiError(error)) return error;
  const guard = GUARDS[Number(error.data.code) as keyof typeof GUARDS];
  if (!guard) return error;
  const text = t(`modal.tpsl.errors.${guard}${side === Side.Sell ? 'Short' : 'Long'}`);
  return new HttpError({ ...error.data, errors: { [fields[guard]]: [text] }, message: undefined });
}
