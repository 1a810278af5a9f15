import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The product that the user tops up for. */
export const ConvertTopUpSource = {
  AutoInvest: 'auto_invest',
  Bundles: 'bundles',
  Convert: 'convert',
  EarnFix: 'earn_fix',
  EarnFlex: 'earn_flex',
  Terminal: 'terminal',
  TradeChartOrder: 'trade_quick_order',
  TradingBot: 'trading_bot',
  KxCheck: 'kx_check',
  Cognara: 'cognara',
} as const;
export type ConvertTopUpSource = EnumValue<typeof ConvertTopUpSource>;

/** The ways of topping up a balance. */
export const ConvertTopUpMethod = {
  Borrow: 'borrow',
  Convert: 'convert',
  Deposit: 'deposit',
  Transfer: 'transfer',
} as const;
export type ConvertTopUpMethod = EnumValue<typeof ConvertTopUpMethod>;
