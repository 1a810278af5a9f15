// What fixed and flexible plans have in common.
import type { EarnSummary } from '#/features/earn/core/api/earnFixedInvestments';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { LedgerRecord } from '../../engine/ledger';
import { Notices } from '../../engine/notices';

type Investment = LedgerRecord & { account: Account; plan: { ticker: string } };

/** On this type the app shifts the amount between main and earn, so interest never has it. */
const type = 'investment';

/** No plan outlives its currency: once its delisting is announced, nothing is put in any more. */
export function planIsOffered({ currencies }: Exchange, { ticker }: { ticker: string }): boolean {
  return currencies.some((each) => each.ticker === ticker && !each.delistedAt);
}

export function planIsDelisted({ clock, currencies }: Exchange, { ticker }: { ticker: string }) {
  const { delistedAt } = currencies.find((each) => each.ticker === ticker)!;
  return delistedAt !== null && clock.seconds() >= delistedAt;
}

/** A plan has ended with its currency, and all that was in it is back. */
export function delistingTell({ product }: Exchange, { account, plan: { ticker } }: Investment) {
  product(Notices).send(account, {
    kind: 'earn',
    title: { en: 'Your plan has ended', uk: 'Ваш план завершено', zh: '您的计划已结束' },
    text: {
      en: `${ticker} has been delisted. Your deposit and its interest are in your main balance.`,
      uk: `${ticker} вилучено з лістингу. Ваш депозит і відсотки вже на основному балансі.`,
      zh: `${ticker} 已下架。您的本金和利息已转入主账户余额。`,
    },
    route: 'korvex://lending?type=active',
  });
}

export function principalPlace(exchange: Exchange, record: Investment, amount: Decimal) {
  const { deposits, ledger } = exchange;
  const { account, plan } = record;
  if (!planIsOffered(exchange, plan)) fail(409, `${plan.ticker} is about to be delisted`);
  deposits.spendableCheck(account, plan.ticker, amount);
  ledger.move(account, { from: 'main', to: 'earn', ticker: plan.ticker, amount, record, type });
}

export function principalReturn({ ledger }: Exchange, record: Investment, amount: Decimal) {
  const { account, plan } = record;
  ledger.move(account, { from: 'earn', to: 'main', ticker: plan.ticker, amount, record, type });
}

export function boundsCheck(amount: Decimal, plan: { min: string; max: string; ticker: string }) {
  if (amount.lt(plan.min)) failField('amount', `The minimum is ${plan.min} ${plan.ticker}`);
  if (amount.gt(plan.max)) failField('amount', `The maximum is ${plan.max} ${plan.ticker}`);
}

/** While earning is switched off, money can still be taken out, but not put in. */
export function earnEnabledCheck({ permissions }: Exchange): void {
  if ((permissions.earn ?? 'enabled') !== 'enabled') fail(403, 'Earn is not available right now');
}

type Summed = { ticker: string; isActive: boolean; amount: Decimal; earned: Decimal };

export function summaryMake({ markets }: Exchange, rows: Summed[]): EarnSummary {
  const worth = (of: Summed[], field: 'amount' | 'earned') =>
    Decimal.sum(0, ...of.map((row) => row[field].times(markets.rate(row.ticker))))
      .toDecimalPlaces(8)
      .toFixed();
  const active = rows.filter(({ isActive }) => isActive);
  return {
    ticker: 'USDT',
    count: active.length,
    invested: worth(active, 'amount'),
    earned: worth(rows, 'earned'),
  };
}
