import type { FormHandle } from '#/shared/designSystem';
import type { TradeFormBboType, TradeFormLimitFlag } from '../../core/order/tradeOrderEnums';

/** What the user enters in an order form; each kind of order uses a part. Numbers are decimal texts. */
export type TradeFormValues = {
  /** The price that sets a stop order off. */
  activationPrice?: string;
  /** In base currency, unless a spot market buy says what to spend. */
  amount?: string;
  /** `amount` as a share of the most that can be traded. */
  amountPercent?: number;
  bboType?: TradeFormBboType;
  flag?: TradeFormLimitFlag;
  /** Whether a spot market buy counts its amount in base currency. */
  isStock?: boolean;
  price?: string;
  reduceOnly?: boolean;
  /** The limit price of a pair's stop order. */
  stopLimitPrice?: string;
  stopLoss?: string;
  takeProfit?: string;
  total?: string;
};

export type TradeFormHandle = FormHandle<TradeFormValues>;
