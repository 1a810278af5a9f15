import { balanceEquivalent } from '#/features/balance/core/balanceEquivalentTotal';
import { wordFind } from '#/shared/api/core/answers/names';
import { isZeroBalance } from '#/shared/currency/balance/balanceAmount';
import type { BalanceMain } from '#/shared/currency/balance/balanceMain';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { CurrencyRates } from '#/shared/currency/core/currencyRatesGet';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { SortDirection } from '#/shared/other/core/sortDirection';
import type { KxCardBalance, KxCardPlan, KxCardPlans, KxCardUserPlan } from './kxCardApi';

export const KX_CARD_NAME_LENGTH_MAX = 24;

export function kxCardMainBalance(balances: KxCardBalance[]): KxCardBalance | undefined {
  return balances.find(({ isMain }) => isMain) ?? balances[0];
}

/** What can go to the card. One that has never held anything may not say: then it is what the user has. */
export function kxCardTopUpTickers(balances: KxCardBalance[], main: BalanceMain): string[] {
  const tickers = balances.map(({ ticker }) => ticker);
  if (tickers.length > 0) return tickers;
  const held = Object.keys(main).filter((ticker) => !isZeroBalance(main[ticker]?.amount));
  const place = (ticker: string) => Number(ticker !== CURRENCY_STABLE);
  return held.length > 0 ? held.sort((a, b) => place(a) - place(b)) : [CURRENCY_STABLE];
}

/** The user's plan among those on offer: by its id, or by its number of cards, if no other has that. */
export function kxCardOwnPlan(plans: KxCardPlans, own: KxCardUserPlan): KxCardPlan | undefined {
  if (own.id) return plans.find(({ id }) => id === own.id);
  const alike = plans.filter(({ cardCount }) => Number(cardCount) === Number(own.cardCount));
  return alike.length === 1 ? alike[0] : undefined;
}

/** `follows` is the number of cards before the upgrade: it tells apart plans of which nothing is known. */
type NextPlan = KxCardPlan & { follows?: number | string };

/**
 * Where an upgrade leads; nothing from the top plan, or from one that is no longer offered. The request
 * names no plan, so an upgrade is there even if nobody can tell which one comes next: that has no id.
 */
export function kxCardNextPlan(plans: KxCardPlans, own: KxCardUserPlan): NextPlan | undefined {
  const listed = kxCardOwnPlan(plans, own);
  if (listed) return plans[plans.indexOf(listed) + 1];
  return own.id || plans.length === 0 ? undefined : { id: '', follows: own.cardCount };
}

export function kxCardUpgradeTitle({ name }: KxCardPlan): string {
  return name ? t('kxCard.plan.upgradeTo', { name }) : t('kxCard.plan.upgrade');
}

const CODE_SOURCES = [
  [/mail/i, 'email'],
  [/sms|phone/i, 'sms'],
] as const;

/** The way that a code took, however the exchange writes it; nothing for one that nobody knows. */
export function kxCardCodeSource(type: string | undefined): 'email' | 'sms' | undefined {
  return wordFind(CODE_SOURCES, type);
}

/** The key of what is wrong with a transfer's amount. */
export function kxCardAmountError(amount: string, maxAmount: string | undefined) {
  const value = convertDecimal(amount);
  if (!value?.gt(0)) return 'validation.required';
  return maxAmount != null && value.gt(maxAmount) ? 'validation.notEnoughBalance' : undefined;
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
