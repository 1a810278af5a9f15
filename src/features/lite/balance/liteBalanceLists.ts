// The two ways in which the user's funds are broken down: by balance and by currency.
import {
  balanceAllocationMake,
  type PortfolioAllocation,
} from '#/features/analytics/core/portfolioAllocation';
import {
  balanceEquivalent,
  balanceEquivalentConvert,
  balanceEquivalentTotal,
} from '#/features/balance/core/balanceEquivalentTotal';
import type { BalanceViewType } from '#/features/balance/core/balanceView';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { balancesMap } from '#/shared/currency/balance/balancesMap';
import type { BalanceTotal } from '#/shared/currency/balance/balanceTotal';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';
import { type Plot, plotDonut } from './plot';

/**
 * The values are also the ends of translation keys, and their order is that of the tabs on the
 * screen.
 */
export const LiteBalanceTab = { Currency: 'currency', Type: 'type' } as const;
export type LiteBalanceTab = EnumValue<typeof LiteBalanceTab>;

/** `value` is in the display currency. */
export type LiteBalanceShare = { percent: number; value: string };

/**
 * The order is that of the rows. A new type also needs a worth, a place in the plot and a
 * translation under its name.
 */
const TYPES = ['main', 'earnFixed', 'earnFlex', 'spot', 'collateral', 'hold', 'bots'] as const;
export type LiteBalanceTypeName = (typeof TYPES)[number];

export type LiteBalanceTypeList = Record<LiteBalanceTypeName, LiteBalanceShare> & {
  plot: Plot;
  totalEquivalent: string;
};

/** Adds up in the stable coin, and tells the results in `currency`. */
export function liteBalanceTypeListMake(
  balances: BalanceTotal,
  rates: CurrencyRates,
  fixedInvestments: { amount: string; ticker: string }[],
  currency: string,
): LiteBalanceTypeList {
  // Works in the stable coin, so that the shares don't depend on the display currency.
  const of = (field: BalanceViewType) =>
    balanceEquivalentTotal(balances, rates, field, CURRENCY_STABLE);
  const total = of('total');
  // The leading 0 gives the sum an argument when there are no investments, and the result is then
  // zero.
  const earnFixed = Decimal.sum(
    0,
    ...fixedInvestments.map(({ amount, ticker }) => balanceEquivalent(amount, ticker, rates)),
  );
  // The earn balance includes the fixed investments, so they are taken off to leave the flexible
  // part. The two figures come from different inputs and may disagree, hence the floor: 7 in earn
  // against 70 fixed gives 0, not -63. Collateral is read from the field called margin.
  const worths: Record<LiteBalanceTypeName, Decimal> = {
    main: of('main'),
    earnFixed,
    earnFlex: Decimal.max(of('earn').minus(earnFixed), 0),
    spot: of('spot'),
    collateral: of('margin'),
    hold: of('hold'),
    bots: of('bots'),
  };
  const shares = TYPES.map((type) => {
    // Without funds the division would be 0 / 0, so the percentage is set to 0.
    const percent = total.gt(0) ? worths[type].div(total).times(100).toNumber() : 0;
    // Converted from the unrounded worth; toFixed without an argument keeps the digits and avoids
    // exponents, so tiny values stay plain decimals.
    const value = balanceEquivalentConvert(worths[type], rates, currency).toFixed();
    return [type, { percent, value }];
  });
  const { bots, collateral, earnFlex, hold, main, spot } = worths;
  // The first three sectors have no key of their own and go by position, which the row colours
  // rely on: main is '0', fixed '1' and flexible '2'. Reordering them here would give rows the
  // wrong colours.
  return {
    ...(Object.fromEntries(shares) as Record<LiteBalanceTypeName, LiteBalanceShare>),
    plot: plotDonut([
      { value: main.toNumber() },
      { value: earnFixed.toNumber() },
      { value: earnFlex.toNumber() },
      { key: 'other', value: Decimal.sum(spot, collateral, hold, bots).toNumber() },
    ]),
    totalEquivalent: balanceEquivalentTotal(balances, rates, 'total', currency).toFixed(),
  };
}

/** Main is always there; of the others, those that hold something, or may do so. */
export function liteBalanceTypesShown(
  list: LiteBalanceTypeList,
  unknown?: LiteBalanceTypeName,
): LiteBalanceTypeName[] {
  // Filtering keeps the order of TYPES. A type passed as unknown stays even at zero, because its
  // zero may just mean that the value couldn't be had.
  return TYPES.filter(
    (type) => type === 'main' || type === unknown || Number(list[type].value) !== 0,
  );
}

export type LiteBalanceCurrencyRow = {
  ticker: string;
  /** In the currency itself. */
  value: string;
  /**
   * A decimal string here, unlike the number in LiteBalanceShare.
   */
  percent: string;
  /**
   * In the currency itself, and taken from the whole entry, whichever balance the list is for.
   */
  locked?: string;
};

export type LiteBalanceCurrencyList = {
  /** Those with a sector of their own come first. */
  currencies: LiteBalanceCurrencyRow[];
  plot: Plot;
  /** In the stable coin. */
  totalEquivalent: string;
};

export function liteBalanceCurrencyListMake(
  balances: BalanceTotal,
  rates: CurrencyRates,
  field: BalanceViewType,
): LiteBalanceCurrencyList {
  // Reduces each currency's entry to the one balance asked for; the rest of the function works on
  // these amounts.
  const amounts = balancesMap(balances, (entry) => entry[field]);
  const currencyFilter = (ticker: string) => !DEMO_TOKENS.has(ticker);
  const { main, other, totalEquivalent }: PortfolioAllocation = balanceAllocationMake(
    amounts,
    rates,
    { currencyFilter },
  );
  // Rows and sectors are built from the same parts in the same order, so a row's index finds its
  // sector. The grouped currencies follow the main ones and share the 'other' sector, which is
  // left out when there are none.
  return {
    currencies: [...main, ...(other?.value ?? [])].map(({ percent, ticker }) => ({
      ticker,
      value: amounts[ticker] ?? '0',
      percent,
      locked: balances[ticker]?.locked,
    })),
    plot: plotDonut([
      ...main.map(({ percent }) => ({ value: Number(percent) })),
      ...(other ? [{ key: 'other', value: Number(other.percent) }] : []),
    ]),
    totalEquivalent,
  };
}
