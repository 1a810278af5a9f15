// What the exchange tells of a bot. Times are Unix seconds; amounts and prices are decimal texts.
// In a bot's market the base currency is the stock and the quote currency the money.
import { stateIsOver } from '#/shared/api/core/answers/states';
import {
  type BotCreationType,
  type BotDcaActiveOrderType,
  type BotDeactivatedReason,
  type BotDirectionType,
  type BotGridActiveOrderType,
  type BotGridDistribution,
  type BotReinvestType,
  BotStatus,
  type BotType,
  type BotWarningAction,
  type BotWarningType,
} from '#/shared/api/core/enums/botEnums';

/** A bot that is stopping or has run into trouble no longer trades, but still holds its funds. */
export type BotReportedStatus = BotStatus | 'stopping' | 'error';

const IS_STOPPED: Record<BotReportedStatus, boolean> = {
  [BotStatus.Active]: false,
  [BotStatus.Pending]: false,
  stopping: false,
  error: false,
  [BotStatus.Stopped]: true,
};

type BotState = Pick<BotCommon, 'status' | 'stoppedAt'>;

/** Whether it has given all of its funds back. */
export function botIsStopped({ status, stoppedAt }: BotState): boolean {
  return stateIsOver(IS_STOPPED, status, stoppedAt);
}

/** Whether it can be changed; one that can't may still be stopped. */
export function botIsRunning({ status, stoppedAt }: BotState): boolean {
  return !stateIsOver({ ...IS_STOPPED, error: true, stopping: true }, status, stoppedAt);
}

/** The exchange may add reasons. */
export type BotStopReason = BotDeactivatedReason | 'cycles_completed' | 'delisted' | 'stop_loss';

export type BotReinvest = {
  mode: BotReinvestType;
  direction?: BotDirectionType | '' | null;
  /** Of grid bots. */
  distribution?: BotGridDistribution | '' | null;
};

export type BotWarning = { type: BotWarningType; text: string; action?: BotWarningAction };

/** An amount of each of the two currencies of a bot's market. */
export type BotFunds = { money: string; stock: string };

/** `amount` is in the stock currency. Two orders of a grid may share a price. */
export type BotGridActiveOrder = { type: BotGridActiveOrderType; price: string; amount: string };
export type BotDcaActiveOrder = { type: BotDcaActiveOrderType; price: string; amount: string };

/** Each side has the order nearest to the market first. */
export type BotGridOrders = { ask?: BotGridActiveOrder[]; bid?: BotGridActiveOrder[] };

export type BotSpotGridParameters = {
  minPrice: string;
  maxPrice: string;
  ordersQuantity: number;
  startPrice?: string | null;
  stopLoss?: string | null;
  takeProfit?: string | null;
};

type BotSpotDcaParameters = {
  /** In the money currency, as is `safetyOrder`, the first of the safety orders. */
  initialOrder: string;
  safetyOrder: string;
  /** By how much each safety order is larger than the one before. */
  amountMultiplier: string;
  /** By how much each gap between safety orders is wider than the one before. */
  orderMultiplier: string;
  maxSafetyOrders: number;
  /** In percent, as are `takeProfit` and `stopLoss`. */
  priceSteps: string;
  takeProfit: string;
  stopLoss?: string | null;
  stopLossPercent?: string | null;
  startPrice?: string | null;
  /** The number of cycles after which the bot stops. */
  stopExecution?: number | null;
};

type BotCommon = {
  id: string;
  status: BotReportedStatus;
  market: string;
  moneyTicker: string;
  stockTicker: string;
  creationType?: BotCreationType;
  createdAt: number;
  stoppedAt?: number | null;
  deactivatedReason?: BotStopReason | null;
  /** All that was put in. This and the profits are in the money currency. */
  investedAmount: string;
  /** What the bot holds and has paid out, less the investment. */
  totalProfit: string;
  /** As a ratio: 0.05 is 5 %. */
  totalProfitPercent?: string;
  /** The part of the profit that finished trades have made, after fees. */
  realizedProfit?: string;
  /** A grid's sales; a DCA bot's cycles. */
  completedCycles?: number;
  /** What the bot is worth now; a stopped one holds nothing. */
  value?: { amount: string } | null;
  holdings?: BotFunds;
  /** The profit that can be taken out; only `BotReinvestType.Hodl` keeps some in stock. */
  withdrawable?: BotFunds;
  reinvest?: BotReinvest | null;
  warnings?: BotWarning[];
};

export type BotSpotGridDetails = BotCommon & {
  type: typeof BotType.SpotGrid;
  parameters: BotSpotGridParameters;
  /** Missing where the exchange doesn't tell them. */
  openOrders?: Required<BotGridOrders>;
  /** The least that can be added. */
  minInvestAmount?: string;
};

export type BotSpotDcaDetails = BotCommon & {
  type: typeof BotType.SpotDca;
  parameters: BotSpotDcaParameters;
  /** The highest price first. */
  openOrders?: BotDcaActiveOrder[];
  /** Of the running cycle's purchases; null while there are none. */
  averagePrice?: string | null;
  filledSafetyOrders?: number;
};

export type BotDetails = BotSpotGridDetails | BotSpotDcaDetails;

/** A row of the list tells all that the details do, but for the orders. */
export type BotListItem =
  Omit<BotSpotGridDetails, 'openOrders'> | Omit<BotSpotDcaDetails, 'openOrders'>;
