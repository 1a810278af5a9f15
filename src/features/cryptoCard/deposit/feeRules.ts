import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { isZeroBalance } from '#/shared/currency/balance/balanceAmount';
import { type BalanceMain, balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import {
  CURRENCY_BTC,
  CURRENCY_ETH,
  CURRENCY_EUR,
  CURRENCY_KXT,
  CURRENCY_STABLE,
  CURRENCY_USDC,
} from '#/shared/currency/core/currencyConstants';
import { formatMoney } from '#/shared/localization/formatAmount';
import { Decimal } from '#/shared/other/decimal';

type Payer = Pick<ApiUser, 'restrictedAssets'> | null | undefined;
type Holdings = BalanceMain | undefined;

export type CryptoCardCost = { cost?: string; costCurrency?: string };

/** "10 €", but "0.50 €". */
export function cryptoCardPriceFormat(
  amount: string | undefined,
  currency: string | undefined,
): string {
  const prec = new Decimal(amount).isInteger() ? 0 : 2;
  return formatMoney(amount, currency, { exact: true, prec });
}

/** How many euros are missing; unknown for a cost in other money. */
function eurosMissing(balance: Holdings, { cost, costCurrency }: CryptoCardCost): Decimal {
  const euros = costCurrency === CURRENCY_EUR ? cost : undefined;
  return new Decimal(euros).minus(balanceMainSpendable(balance?.[CURRENCY_EUR]));
}

export function cryptoCardEurosCover(balance: Holdings, cost: CryptoCardCost): boolean {
  return eurosMissing(balance, cost).lte(0);
}

/** Whether the cost may be brought in by the phone's wallet; `ticker` is what that would credit. */
export function cryptoCardOrderShouldShowPlatformPay(
  user: Payer,
  balance: Holdings,
  cost: CryptoCardCost,
  ticker: string | undefined,
): boolean {
  if (!user || !balance || !ticker) return false;
  return eurosMissing(balance, cost).gt(0) && !user.restrictedAssets?.deposit?.includes(ticker);
}

/**
 * What a fee can be paid with, held currencies first. Euros join them when they cover `cost`: no
 * top-up is offered then, and one that has arrived must be of use.
 */
export function cryptoCardOrderCurrencyList(user: Payer, balance: Holdings, cost?: CryptoCardCost) {
  const euros = cost && cryptoCardEurosCover(balance, cost) ? [CURRENCY_EUR] : [];
  const coins = new Set([CURRENCY_STABLE, CURRENCY_USDC, CURRENCY_KXT, CURRENCY_BTC, CURRENCY_ETH]);
  const place = (ticker: string) => Number(isZeroBalance(balanceMainSpendable(balance?.[ticker])));
  return [...euros, ...coins]
    .filter((ticker) => !user?.restrictedAssets?.withdraw?.includes(ticker))
    .sort((a, b) => place(a) - place(b));
}
