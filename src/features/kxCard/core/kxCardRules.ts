import { balanceEquivalent } from '#/features/balance/core/balanceEquivalentTotal';
import { isZeroBalance } from '#/shared/currency/balance/balanceAmount';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { SortDirection } from '#/shared/other/core/sortDirection';
import type { KxCardBalance, KxCardPlan, KxCardPlans } from './kxCardApi';

export const KX_CARD_NAME_LENGTH_MAX = 24;

export function kxCardMainBalance(balances: KxCardBalance[]): KxCardBalance | undefined {
  return balances.find(({ isMain }) => isMain) ?? balances[0];
}

/** Where an upgrade leads; nothing from the top plan, or from one that is no longer offered. */
export function kxCardNextPlan(plans: KxCardPlans, own: KxCardPlan): KxCardPlan | undefined {
  const index = plans.findIndex(({ id }) => id === own.id);
  return index < 0 ? undefined : plans[index + 1];
}

/** The key of what is wrong with a transfer's amount. */
export function kxCardAmountError(amount: string, maxAmount: string | undefined) {
  const value = convertDecimal(amount);
  if (!value?.gt(0)) return 'validation.required';
  return maxAmount !== undefined && value.gt(maxAmount) ? 'validation.notEnoughBalance' : undefined;
}

export function sortDirectionNext(value: SortDirection | undefined): SortDirection | undefined {
  if (value === undefined) return SortDirection.GreatestFirst;
  return value === SortDirection.GreatestFirst ? SortDirection.GreatestLast : undefined;
}

export type KxCardAssetSort = { column: 'name' | 'worth'; direction?: SortDirection };

/** Without a direction they keep the bank's order. */
export function kxCardAssets(
  balances: KxCardBalance[],
  { column, direction }: KxCardAssetSort,
  { hideZero, rates }: { hideZero: boolean; rates: CurrencyRates | undefined },
): KxCardBalance[] {
  const shown = balances.filter(({ total }) => !hideZero || !isZeroBalance(total));
  if (direction === undefined) return shown;
  const worth = ({ ticker, total }: KxCardBalance) => balanceEquivalent(total, ticker, rates);
  return shown.sort(
    (a, b) =>
      direction * (column === 'name' ? a.ticker.localeCompare(b.ticker) : worth(a).cmp(worth(b))),
  );
}
