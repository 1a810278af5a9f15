// What fixed and flexible plans have in common.
import type { EarnSummary } from '#/features/earn/core/api/earnFixedInvestments';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { LedgerRecord } from '../../engine/ledger';

type Investment = LedgerRecord & { account: Account; plan: { ticker: string } };

/** On this type the app shifts the amount between main and earn, so interest never has it. */
const type = 'investment';

export function principalPlace(
  { deposits, ledger }: Exchange,
  record: Investment,
  amount: Decimal,
) {
  const { account, plan } = record;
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
