/*
 * Holds the two ladders of KXT levels as compact rows, turns them into the records that the API
 * shows, and finds the level that an amount reaches. A row's place gives its level number, and
 * levelReached relies on the same order, so rows must rise by equivalent.
 */
import type { KxtHoldingLevel, KxtOwningLevel } from '#/features/boost/core/api/kxtToken';
import type { Decimal } from '../../engine/decimal';

type HoldingRow = [
  equivalent: string,
  referralRate: string,
  makerFeeDiscount: string,
  freeWithdrawals: string,
  freeAmlChecks: string,
  depositAddresses: number,
  fundingDiscount: number,
  cryptoLendingBenefit: string,
];

/**
 * Launchpad's ALLOCATIONS is indexed by these level numbers, so a new row here needs an entry
 * there.
 */
const HOLDING_ROWS: HoldingRow[] = [
  ['50', '40', '0', '0', '0', 1, 0.05, '0.05'],
  ['200', '42', '20', '1', '2', 3, 0.1, '0.1'],
  ['1000', '45', '50', '3', '5', 5, 0.15, '0.15'],
  ['5000', '50', '80', '5', '10', 10, 0.25, '0.25'],
];

const OWNING_ROWS: [equivalent: string, maker: string, taker: string][] = [
  ['250', '5', '5'],
  ['1000', '15', '10'],
  ['5000', '30', '20'],
  ['20000', '45', '35'],
  ['100000', '60', '50'],
];

export const HOLDING_LEVELS = HOLDING_ROWS.map(
  (
    [equivalent, referralRate, maker, withdrawals, checks, addresses, funding, lending],
    index,
  ): Required<KxtHoldingLevel> => ({
    level: index + 1,
    equivalent,
    referralRate,
    makerFeeDiscount: maker,
    freeWithdrawals: withdrawals,
    freeAmlChecks: checks,
    depositAddresses: addresses,
    fundingDiscount: funding,
    cryptoLendingBenefit: lending,
  }),
);

export const OWNING_LEVELS = OWNING_ROWS.map(
  ([equivalent, makerFeeDiscount, takerFeeDiscount], index): KxtOwningLevel => ({
    level: index + 1,
    equivalent,
    makerFeeDiscount,
    takerFeeDiscount,
  }),
);

export function levelReached<Level extends { equivalent: string }>(
  levels: Level[],
  amount: Decimal,
): Level | undefined {
  // The threshold itself counts. On the holding ladder 1000 reaches level 3, 999.99 only level 2,
  // and 49 gives undefined.
  return levels.findLast(({ equivalent }) => amount.gte(equivalent));
}
