import {
  type TradeApiMode,
  type TradeMode,
  tradeModeIntoApi,
} from '#/features/markets/core/market/TradeMode';
import { TradeFormSide } from '#/features/trade/core/order/TradeFormSide';
import type { TradePositionSide } from '#/features/trade/core/position/TradePositionSide';
import {
  type TradeSideExtended,
  tradeSideExtendedIntoParts,
} from '#/features/trade/core/position/TradeSideExtended';
import type { Side } from '#/features/trade/core/Side';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';

/** How the prices of a grid are spaced: by equal steps, or by equal ratios. */
export const GridMode = { Arithmetic: 'arithmetic', Geometric: 'geometric' } as const;
export type GridMode = EnumValue<typeof GridMode>;

export function humanizeGridMode(mode: GridMode): string {
  return mode === GridMode.Arithmetic ? 'arithmetic' : 'geometric';
}

// Not used yet: for modes that come as text, such as from a link.
export function dehumanizeGridMode(text: string): GridMode | undefined {
  return Object.values(GridMode).find((mode) => humanizeGridMode(mode) === text);
}

export type GridFormValues = {
  /** Of all orders together, in base currency; `total` is its worth in quote currency. */
  amount: string;
  amountPercent: number;
  gridMode: GridMode;
  /** The number of orders. */
  gridSize: string;
  lowerPrice: string;
  postOnly: boolean;
  reduceOnly?: boolean;
  total: string;
  upperPrice: string;
};

export type GridParams = {
  amount: string;
  gridMode: GridMode;
  gridSize: number;
  lowerPrice: string;
  market: string;
  marketType: TradeApiMode;
  positionSide: TradePositionSide;
  postOnly: boolean;
  reduceOnly: boolean;
  side: Side;
  smartGrid: boolean;
  upperPrice: string;
};

export type GridListEntry = GridParams & {
  /** The grid's id, such as "gr_7f". */
  externalId: string;
  /** How many of its orders still wait. */
  openCount?: number;
  /** Unix time in seconds. */
  createdAt: number;
};

export type GridPreviewOrder = { amount: string; price: string; total: string };

export function getGridParamsFromState({
  market,
  mode,
  side: sideExtended,
  state,
}: {
  market: string;
  mode: TradeMode;
  side: TradeSideExtended;
  state: GridFormValues;
}): GridParams {
  const { positionSide, side } = tradeSideExtendedIntoParts(sideExtended);
  return {
    amount: state.amount,
    gridMode: state.gridMode,
    gridSize: Number(state.gridSize),
    lowerPrice: state.lowerPrice,
    market,
    marketType: tradeModeIntoApi(mode),
    positionSide,
    postOnly: state.postOnly,
    reduceOnly: state.reduceOnly ?? false,
    side,
    smartGrid: false,
    upperPrice: state.upperPrice,
  };
}

/**
 * The mean of a grid's prices. Geometric ones start at the lower bound for buys, at the upper for
 * all else, and stop one step short of the other; from a bound of zero the mean is not finite.
 */
export function getGridAvgPrice({
  gridMode,
  gridSize,
  lowerPrice,
  side,
  upperPrice,
}: Pick<GridParams, 'gridMode' | 'gridSize' | 'lowerPrice' | 'upperPrice'> & {
  side: TradeFormSide;
}): Decimal {
  if (gridMode === GridMode.Arithmetic) return Decimal.add(upperPrice, lowerPrice).div(2);
  const isBuy = side === TradeFormSide.Buy;
  const first = new Decimal(isBuy ? lowerPrice : upperPrice);
  const far = isBuy ? upperPrice : lowerPrice;
  if (gridSize <= 1 || first.eq(far)) return first;
  const ratio = Decimal.div(far, first);
  const step = ratio.pow(Decimal.div(1, gridSize));
  return first.times(Decimal.sub(1, ratio)).div(gridSize).div(Decimal.sub(1, step));
}

export function getGridMinAmount(gridSize: Decimal.Value, minAmount: string): Decimal {
  return Decimal.mul(minAmount, gridSize);
}

export function getGridMinTotal(gridSize: Decimal.Value, minTotal: string): Decimal {
  return Decimal.mul(minTotal, gridSize);
}

const GRID_SIZE_MIN = 2;

type GridIssue = { field: keyof GridFormValues; message: string; data?: { min: number } };

/** What isn't a number breaks neither rule: the fields' own rules report it. */
export function validateGridForm({
  gridSize,
  lowerPrice,
  upperPrice,
}: Pick<GridFormValues, 'gridSize' | 'lowerPrice' | 'upperPrice'>): GridIssue[] {
  const issues: GridIssue[] = [];
  // biome-ignore lint/plugin: nothing is counted here
  if (Number.parseFloat(lowerPrice) >= Number.parseFloat(upperPrice)) {
    issues.push({ field: 'lowerPrice', message: 'lowerPrice.moreThanUpper' });
  }
  if (Number.parseInt(gridSize, 10) < GRID_SIZE_MIN) {
    issues.push({ field: 'gridSize', message: 'gridSize.min', data: { min: GRID_SIZE_MIN } });
  }
  return issues;
}
