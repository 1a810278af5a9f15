/*
 * Gives statuses their words and colours. The tables for orders are keyed by the whole enum, so a
 * status added to it doesn't compile until both have an entry.
 */
import type { Color } from '#/shared/designSystem';
import { HistoryOrderStatus, HistoryPositionStatus } from './historyTradingEnums';

const WORDS: Record<HistoryOrderStatus, string> = {
  [HistoryOrderStatus.Filled]: 'orderFilled',
  [HistoryOrderStatus.PartlyFilled]: 'orderPartlyFilled',
  [HistoryOrderStatus.Canceled]: 'orderCanceled',
};

/** The end of the keys "filter.row.…" that name the status. */
export function historySpotOrderStatusHumanize(status: HistoryOrderStatus): string {
  return WORDS[status];
}

const COLORS: Record<HistoryOrderStatus, Color> = {
  [HistoryOrderStatus.Filled]: 'buttonBuy',
  [HistoryOrderStatus.PartlyFilled]: 'accentOrange',
  [HistoryOrderStatus.Canceled]: 'textHint',
};

export function historyOrderStatusColor(status: HistoryOrderStatus): Color {
  return COLORS[status];
}

/**
 * Takes any string, unlike the order functions: a status that is neither closed nor liquidated
 * gets the neutral colour.
 */
export function getPositionStatusColor(status: string): Color {
  if (status === HistoryPositionStatus.Closed) return 'textHead';
  return status === HistoryPositionStatus.Liquidation ? 'buttonSell' : 'iconSecondary';
}
