// What fixed and flexible plans have in common.
import type { EarnSummary } from '#/features/earn/core/api/earnFixedInvestments';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { LedgerRecord } from '../../engine/ledger';
import { Notices } from '../../engine/notices';
import { Records } from '../../engine/records';

type Plan = { min: string; max: string; ticker: string };

type Invested = LedgerRecord & { id: string; account: Account; createdAt: number; plan: Plan };

/** On this type the app shifts the amount between main and earn, so interest never has it. */
const type = 'investment';

/** No plan outlives its currency: once its delisting is announced, nothing is put in any more. */
export function planIsOffered({ currencies }: Exchange, { ticker }: { ticker: string }): boolean {
  return currencies.some((each) => each.ticker === ticker && !each.delistedAt);
}

/** What holds for the money in plans of either kind. */
export abstract class Earn<Investment extends Invested> {
  readonly records = new Records<Investment>();

  constructor(protected readonly exchange: Exchange) {}

  protected boundsCheck(amount: Decimal, { max, min, ticker }: Plan): void {
    if (amount.lt(min)) failField('amount', `The minimum is ${min} ${ticker}`);
    if (amount.gt(max)) failField('amount', `The maximum is ${max} ${ticker}`);
  }

  protected place(record: Investment, amount: Decimal): void {
    const { deposits, ledger } = this.exchange;
    const { account, plan } = record;
    if (!planIsOffered(this.exchange, plan)) fail(409, `${plan.ticker} is about to be delisted`);
    deposits.spendableCheck(account, plan.ticker, amount);
    ledger.move(account, { from: 'main', to: 'earn', ticker: plan.ticker, amount, record, type });
  }

  protected giveBack(record: Investment, amount: Decimal): void {
    const { account, plan } = record;
    const { ticker } = plan;
    this.exchange.ledger.move(account, { from: 'earn', to: 'main', ticker, amount, record, type });
  }

  protected isDelisted({ plan }: Investment): boolean {
    const { clock, currencies } = this.exchange;
    const { delistedAt } = currencies.find(({ ticker }) => ticker === plan.ticker)!;
    return delistedAt !== null && clock.seconds() >= delistedAt;
  }

  /** A plan has ended with its currency, and all that was in it is back. */
  protected delistingTell({ account, plan: { ticker } }: Investment): void {
    this.exchange.product(Notices).send(account, {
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
