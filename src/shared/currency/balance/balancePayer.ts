// Which balance pays for what, and what the others could add to it.
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { Decimal } from '#/shared/other/decimal';
import { isZeroBalance } from './balanceAmount';
import type { BalanceCollateral } from './balanceCollateral';
import { type BalanceMain, balanceMainSpendable } from './balanceMain';
import type { BalanceSpot } from './balanceSpot';

/** Where the money of each product comes from; a top-up goes there, too. */
export const BALANCE_PAYERS = {
  // A plan of the card; the others say themselves what they are paid from.
  auto_invest: BalanceType.Main,
  bundles: BalanceType.Main,
  card: BalanceType.Main,
  code: BalanceType.Main,
  cognara: BalanceType.Main,
  convert: BalanceType.Main,
  earn_fix: BalanceType.Main,
  earn_flex: BalanceType.Main,
  gift_card: BalanceType.Main,
  hold: BalanceType.Main,
  kx_check: BalanceType.Main,
  launchpad: BalanceType.Main,
  margin_order: BalanceType.Collateral,
  payment: BalanceType.Main,
  quick_transfer: BalanceType.Main,
  terminal: BalanceType.Spot,
  trade_quick_order: BalanceType.Spot,
  trading_bot: BalanceType.Main,
  withdrawal: BalanceType.Main,
} as const;

/** What each balance can give of one currency; absent while that isn't known. */
export type BalanceHoldings = Partial<Record<BalanceType, string>>;

export function balanceHoldingsMake(
  ticker: string,
  balances: { collateral?: BalanceCollateral; main?: BalanceMain; spot?: BalanceSpot },
): BalanceHoldings {
  const { collateral, main, spot } = balances;
  return {
    [BalanceType.Main]: main && balanceMainSpendable(main[ticker]),
    [BalanceType.Spot]: spot && (spot[ticker]?.available ?? '0'),
    [BalanceType.Collateral]: collateral && (collateral[ticker]?.availableWithoutBorrow ?? '0'),
  };
}

/** Where two balances pay together, both are as good as the first. */
export function balanceHoldingsJoin(
  holdings: BalanceHoldings,
  first: BalanceType,
  second: BalanceType,
): BalanceHoldings {
  const { [first]: one, [second]: two, ...others } = holdings;
  return { ...others, [first]: one && two && Decimal.add(one, two).toFixed() };
}

export type BalanceGap = {
  /** The balance that can add the most useful part, and what it holds. */
  from: BalanceType;
  held: string;
  /** What is missing, and how much of it this balance can give; absent while nothing is needed. */
  lack?: string;
  amount?: string;
};

/** Collateral may back positions, so it comes last. */
const GIVERS = [BalanceType.Main, BalanceType.Spot, BalanceType.Collateral];

/** What a price that moves may be by the time the money has come, as a round sum. */
export function balanceNeedReserve(needed: Decimal): Decimal {
  return needed.times('1.005').toSignificantDigits(4, Decimal.ROUND_UP);
}

/** "more" while nobody can tell how much more. */
export type BalanceNeed = Decimal | 'more' | undefined;

/**
 * What another balance can add to one that lacks `needed`, or that is empty before anything is
 * needed. Nothing when the money is there, when nobody has any, or while that isn't known.
 */
export function balanceGapFind(
  to: BalanceType,
  holdings: BalanceHoldings,
  needed: BalanceNeed,
  decimals: number,
): BalanceGap | undefined {
  const own = holdings[to];
  if (own === undefined) return undefined;
  const lack =
    needed !== 'more' && needed?.gt(0)
      ? needed.minus(own).toDecimalPlaces(decimals, Decimal.ROUND_UP)
      : undefined;
  const isEnough = lack ? lack.lte(0) : needed !== 'more' && !isZeroBalance(own);
  if (isEnough) return undefined;

  const others = GIVERS.filter((type) => type !== to)
    .map((from) => ({
      from,
      held: new Decimal(holdings[from] ?? 0).toDecimalPlaces(decimals, Decimal.ROUND_DOWN),
    }))
    .filter(({ held }) => held.gt(0));
  const most = others.reduce<(typeof others)[number] | undefined>(
    (best, other) => (best?.held.gte(other.held) ? best : other),
    undefined,
  );
  const giver = (lack && others.find(({ held }) => held.gte(lack))) ?? most;
  if (!giver) return undefined;
  return {
    from: giver.from,
    held: giver.held.toFixed(),
    ...(lack && { lack: lack.toFixed(), amount: Decimal.min(lack, giver.held).toFixed() }),
  };
}
