import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What the trade screen can show. */
export const TradeTab = {
  Spot: 'spot',
  Margin: 'margin',
  Futures: 'futures',
  TradFi: 'tradFi',
  Bots: 'bots',
  Cognara: 'cognara',
} as const;
export type TradeTab = EnumValue<typeof TradeTab>;

export function tradeTabIsValid(value: unknown): value is TradeTab {
  return Object.values<unknown>(TradeTab).includes(value);
}

/** Whether the order-entry screen itself serves the tab. */
export function tradeTabIsTerminal(tab: TradeTab): boolean {
  return tab !== TradeTab.Bots && tab !== TradeTab.Cognara;
}
