import type { EnumValue } from '#/shared/other/core/EnumValue';

/** The indicators that a chart can show. */
export const TradeIndicator = {
  Boll: 'boll',
  Cci: 'cci',
  Dc: 'dc',
  Efi: 'efi',
  Ema: 'ema',
  Macd: 'macd',
  Rsi: 'rsi',
  /** The smoothed moving average, not the simple one. */
  Sma: 'sma',
  Stoch: 'stoch',
  StochRsi: 'stochRsi',
  Volume: 'volume',
} as const;
export type TradeIndicator = EnumValue<typeof TradeIndicator>;
