import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { Decimal } from '#/shared/other/decimal';
import { tradeSideExtendedIsClosing } from '../../core/position/TradeSideExtended';
import type { TradeOrderTicket } from './tradeOrderTicket';

type Fitted<Ticket> = {
  ticket: Ticket;
  /** What the order means for the position, where its figures don't tell. */
  positionNote?: string;
};

/**
 * An order as it will be traded beside a position of which it can close so much: one that only
 * reduces is no larger than that, and has nothing to guard. Any other keeps its guards: by the time
 * it trades, the position may be gone.
 */
export function tradeOrderTicketFit<
  Ticket extends TradeOrderTicket & { market: Pick<MarketMeta, 'stockTicker'> },
>(ticket: Ticket, closable: Decimal | undefined): Fitted<Ticket> {
  const { market, side, values } = ticket;
  const typed = convertDecimal(values.amount);
  if (!typed || !closable?.greaterThan(0)) return { ticket };

  const isReducing = values.reduceOnly || tradeSideExtendedIsClosing(side);
  if (isReducing) {
    const isWhole = typed.gte(closable);
    const amount = isWhole ? closable.toString() : values.amount;
    const reducing = { ...values, amount, stopLoss: undefined, takeProfit: undefined };
    return {
      ticket: { ...ticket, values: reducing },
      positionNote: isWhole ? t('trade.form.confirm.whole') : undefined,
    };
  }
  if (isFieldEmpty(values.takeProfit) && isFieldEmpty(values.stopLoss)) return { ticket };
  const opened = typed.minus(closable);
  if (!opened.gt(0)) return { ticket, positionNote: t('trade.form.confirm.guards.none') };
  const part = formatMoney(opened, market.stockTicker, { exact: true });
  return { ticket, positionNote: t('trade.form.confirm.guards.part', { amount: part }) };
}
