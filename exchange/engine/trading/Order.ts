import type { TradeApiMode } from '#/features/markets/core/market/TradeMode';
import type { TradeFormBboType } from '#/features/trade/core/order/tradeOrderEnums';
import type { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import type { Account } from '../accounts';
import type { Decimal } from '../decimal';
import type { Wallet } from '../ledger';
import type { Resting } from '../market/OrderBook';
import type { Market } from '../markets';
import type { Lock } from './Lock';

export type OrderKind = 'limit' | 'market' | 'stop_limit' | 'stop_market';

/**
 * A product that trades spot for an account, out of a wallet of its own. Only it hears of its
 * orders: they are in none of the user's lists. It answers for their sizes, and pays every fee in
 * the money currency, so that what it has bought can be sold to the last step.
 */
type OrderOwner = {
  wallet: Wallet;
  /** Meets everybody's orders but its own, also those that the account has placed itself. */
  trader: object;
  /** Both come in the middle of a deal: what follows from them goes through `Trading.later`. */
  dealt: (execution: Execution) => void;
  finished: (order: Order) => void;
};

/** What somebody wants to trade. Prices are counted in ticks, amounts in steps. */
export type OrderDraft = {
  account: Account;
  market: Market;
  mode: TradeApiMode;
  kind: OrderKind;
  isBuy: boolean;
  /** Steps to trade; 0 when money is to be spent instead. */
  amount: number;
  /** Money to spend, of a spot market buy. */
  budget?: Decimal;
  /** Of limit kinds. */
  price?: number;
  /** Of stop kinds: the price that sets the order off. */
  activation?: number;
  positionSide?: TradePositionSide;
  postOnly?: boolean;
  ioc?: boolean;
  reduceOnly?: boolean;
  bboRole?: TradeFormBboType;
  /** Prices of the guards that each part of a position gets which the order brings. */
  takeProfit?: number;
  stopLoss?: number;
  /** Whether the order guards a position: takes its profit, or stops its loss. */
  tpsl?: 'tp' | 'sl';
  /** Of a guard: whether it keeps its size when the position grows. */
  isPart?: boolean;
  /** What the order is known by outside the engine, such as its place in a grid. */
  clientOrderId?: string;
  /** Closes a position that its margin no longer covers. */
  isForced?: boolean;
  owner?: OrderOwner;
};

/** Who never trades with their own orders. */
export function traderOf({ account, owner }: Pick<OrderDraft, 'account' | 'owner'>): object {
  return owner?.trader ?? account;
}

/** Whether the order waits for a price that sets it off. */
export function isStop({ kind }: Pick<OrderDraft, 'kind'>): boolean {
  return kind === 'stop_limit' || kind === 'stop_market';
}

/** Whether the order names the worst price that it takes. */
export function hasLimit({ kind }: Pick<OrderDraft, 'kind'>): boolean {
  return kind === 'limit' || kind === 'stop_limit';
}

/** Two orders of which the first that fires ends the other. */
export type OrderPair = {
  id: number;
  takeProfit: Order;
  stopLoss: Order;
};

export type Order = OrderDraft &
  Resting & {
    id: number;
    price: number;
    activation: number;
    /** Whether the price has to rise to the activation price, or to fall. */
    isRising: boolean;
    isActivated: boolean;
    /** It went off and found too few offers: it goes on with the next ones, wherever the price is. */
    isStarved: boolean;
    positionSide: TradePositionSide;
    /** Steps that are traded. */
    filled: number;
    /** Money that was paid for them. */
    filledMoney: Decimal;
    fee: Decimal;
    lock: Lock | null;
    pair: OrderPair | null;
    isPart: boolean;
    /** Of a guard: whether it covers all of the position at present. */
    tpslScope: 'position' | 'partial' | null;
    isFinished: boolean;
    trader: object;
    /** Milliseconds since 1970. */
    createdAt: number;
    changedAt: number;
  };

/** One deal as its participant sees it. */
export type Execution = {
  order: Order;
  dealId: number;
  at: number;
  price: number;
  amount: number;
  isMaker: boolean;
  /** In what the order has brought: the bought currency, or money. An owner pays money. */
  fee: Decimal;
  /** Profit or loss of the closed part of a position. */
  profit: Decimal | null;
};

/** The other order of a pair. */
export function pairOther(order: Order): Order | undefined {
  const { pair } = order;
  return pair?.takeProfit === order ? pair.stopLoss : pair?.takeProfit;
}
