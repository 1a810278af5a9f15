// How a portfolio is spread. Values are in the stable coin; values and shares have two decimals.
import { isZeroBalance } from '#/shared/currency/balance/balanceAmount';
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';

/**
 * These values travel as plain strings, so a stored or routed tab can be compared with them
 * directly.
 */
export const AnalyticsPortfolioTab = { Assets: 'assets', Groups: 'groups' } as const;
export type AnalyticsPortfolioTab = EnumValue<typeof AnalyticsPortfolioTab>;

/**
 * The order of these keys is the order in which analyticsPortfolioGroupsMake returns the groups.
 */
const AnalyticsPortfolioGroup = {
  Crypto: 'crypto',
  Stable: 'stable',
  Fiat: 'fiat',
} as const;
type AnalyticsPortfolioGroup = EnumValue<typeof AnalyticsPortfolioGroup>;

type PortfolioShare = { equivalent: string; percent: string };
type AllocationRow = PortfolioShare & { ticker: string };

export type PortfolioAllocation = {
  /** The largest holdings, largest first. */
  main: AllocationRow[];
  /** All others, folded into one share. */
  other: (PortfolioShare & { value: AllocationRow[] }) | null;
  /** Debts don't count. */
  totalEquivalent: string;
};

/**
 * The main list ends at whichever limit is met first: six rows, or a share below one percent.
 */
const MAIN_COUNT_MAX = 6;
const MAIN_PERCENT_MIN = 1;

/**
 * Cuts towards zero instead of rounding: 1.999 becomes 1.99, and -1.999 becomes -1.99.
 */
const cut = (value: Decimal) => value.toDecimalPlaces(2, Decimal.ROUND_DOWN);
/**
 * The leading 0 gives an empty list a sum of zero.
 */
const sum = (values: Decimal.Value[]) => Decimal.sum(0, ...values);

/**
 * `total` must not be zero, since it is the divisor. A debt keeps its negative equivalent but gets
 * a share of 0; a worth of 50 out of 200 gives "25".
 */
function shareOf(worth: Decimal, total: Decimal.Value): PortfolioShare {
  const percent = Decimal.max(worth, 0).times(100).div(total);
  return { equivalent: worth.toFixed(), percent: cut(percent).toFixed() };
}

export function balanceAllocationMake(
  amounts: Record<string, string | null | undefined>,
  prices: Record<string, Decimal.Value | undefined>,
  { currencyFilter }: { currencyFilter?: (ticker: string) => boolean } = {},
): PortfolioAllocation {
  const holdings = Object.entries(amounts).flatMap(([ticker, amount]) => {
    const price = prices[ticker];
    const isKept = !isZeroBalance(amount) && (currencyFilter?.(ticker) ?? true);
    // Only a missing price drops the holding. A price of 0 passes and leaves a row that is worth
    // nothing.
    return isKept && amount && price != null ? [{ ticker, worth: Decimal.mul(amount, price) }] : [];
  });
  // The uncut worths are added up and the sum is cut once, so the rows, cut one by one below, can
  // add up to slightly less than this.
  const total = cut(sum(holdings.map(({ worth }) => Decimal.max(worth, 0))));
  // Nothing but debts or dust also ends here, which keeps shareOf from dividing by zero.
  if (total.isZero()) return { main: [], other: null, totalEquivalent: '0' };

  const rows = holdings
    .map(({ ticker, worth }) => ({ ticker, ...shareOf(cut(worth), total) }))
    .sort((a, b) => new Decimal(b.equivalent).comparedTo(a.equivalent));
  // Shares never grow down the sorted rows, so the filter keeps an unbroken run from the top. The
  // slice by `main.length` below relies on that to pick up exactly the rest.
  const main = rows
    .filter(({ percent }) => new Decimal(percent).gte(MAIN_PERCENT_MIN))
    .slice(0, MAIN_COUNT_MAX);
  const value = rows.slice(main.length);
  // Both figures are what the main rows leave over, so main and other together give the full total
  // and 100 percent. With seven holdings of 100 each, every row shows 14.28; six of them make
  // 85.68, and other gets 14.32, although its only row says 14.28.
  const other = {
    equivalent: total.minus(sum(main.map(({ equivalent }) => equivalent))).toFixed(),
    percent: Decimal.sub(100, sum(main.map(({ percent }) => percent))).toFixed(),
    value,
  };
  return { main, other: value.length > 0 ? other : null, totalEquivalent: total.toFixed() };
}

function analyticsPortfolioGroupOf({
  isFiat,
  isStable,
}: Pick<CurrencyMeta, 'isFiat' | 'isStable'>): AnalyticsPortfolioGroup {
  // Fiat is checked first, so a currency flagged as both fiat and stable counts as fiat.
  if (isFiat) return AnalyticsPortfolioGroup.Fiat;
  return isStable ? AnalyticsPortfolioGroup.Stable : AnalyticsPortfolioGroup.Crypto;
}

export function analyticsPortfolioGroupTitle(group: AnalyticsPortfolioGroup) {
  switch (group) {
    case AnalyticsPortfolioGroup.Crypto:
      return t('analytics.total.portfolio.group.crypto');
    case AnalyticsPortfolioGroup.Stable:
      return t('markets.asset.stable');
    case AnalyticsPortfolioGroup.Fiat:
      return t('markets.asset.fiat');
  }
}

/** The groups that hold something, always in the same order. */
export function analyticsPortfolioGroupsMake(
  { main, other, totalEquivalent }: PortfolioAllocation,
  currencyCache: CurrencyCache | undefined,
): (PortfolioShare & { group: AnalyticsPortfolioGroup })[] {
  const rows = [...main, ...(other?.value ?? [])];
  return Object.values(AnalyticsPortfolioGroup).flatMap((group) => {
    const members = rows.filter(({ ticker }) => {
      // A ticker without metadata falls into no group, so the groups can add up to less than the
      // total.
      const meta = currencyCacheGetMeta(currencyCache, ticker);
      return meta && analyticsPortfolioGroupOf(meta) === group;
    });
    const worth = sum(members.map(({ equivalent }) => Decimal.max(equivalent, 0)));
    return worth.isZero() ? [] : [{ group, ...shareOf(worth, totalEquivalent) }];
  });
}
