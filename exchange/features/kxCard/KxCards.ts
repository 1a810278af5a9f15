/*
 * Keeps the holders of KX cards with their plans, and moves money between the card wallet and the
 * rest of the exchange. An account needs a first card from `issue` before it can transfer or
 * upgrade. A transfer takes two calls: `transferOpen` checks and stores it, and `transferMake`
 * checks it again and moves the money. Both rely on `transferCheck`, since balances and
 * restrictions may change in between. Nothing here asks for codes; the callers do that before
 * `transferMake` or `upgrade`.
 */
import { randomInt, randomUUID } from 'node:crypto';
import type { KxCardPlan, KxCardRecord } from '#/features/kxCard/core/kxCardApi';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { failShortBalance } from '../../engine/ledger';
import { moneyRead } from '../../engine/money/Movements';
import { Records } from '../../engine/records';
import { Restrictions } from '../funds/restrictions';
import { Verifications } from '../verification/Verifications';

/** The first is the card's main currency. */
export const KX_CARD_TICKERS = ['USDT', 'BTC', 'ETH'];
/**
 * Marks the movements of transfers and of plan sales alike.
 */
const TYPE = 'kx_card';

/**
 * The order is the order of upgrades, from the lowest plan to the highest. The id is the name in
 * lower case, so "Plus" becomes "plus".
 */
export const KX_CARD_PLANS: Required<KxCardPlan>[] = (
  [
    ['Basic', '0', 2, '0.5', '5000', '200'],
    ['Plus', '15', 3, '1', '20000', '500'],
    ['Premium', '49', 5, '2', '100000', '1500'],
  ] as const
).map(([name, price, cardCount, cashbackPercent, monthlySpendLimit, monthlyFreeCash]) => ({
  id: name.toLowerCase(),
  name,
  ticker: 'USDT',
  price,
  cardCount,
  cashbackPercent,
  monthlySpendLimit,
  monthlyFreeCash,
}));

/**
 * `plan` must be the very object from `KX_CARD_PLANS`, not a copy, because `upgrade` finds its
 * place by identity.
 */
type Holder = { cards: KxCardRecord[]; plan: Required<KxCardPlan> };

/** Named from the exchange's side: a withdrawal goes to the card. */
export type KxCardWay = 'deposit' | 'withdraw';

type Transfer = {
  kind: 'kxCardTransfer';
  id: string;
  account: Account;
  way: KxCardWay;
  ticker: string;
  amount: Decimal;
  /**
   * Set once the money has moved; from then on `transferCheck` answers 409.
   */
  isDone: boolean;
  createdAt: number;
};

/** The partner bank's cards. Their money lies in the wallet "kxCard". */
export class KxCards {
  readonly transfers = new Records<Transfer>();
  /**
   * An entry here is what makes an account a card holder.
   */
  private readonly holders = new Map<Account, Holder>();

  constructor(private readonly exchange: Exchange) {}

  has(account: Account): boolean {
    return this.holders.has(account);
  }

  /**
   * Also called for its refusal alone, with the result dropped, where an account without a card
   * must go no further.
   */
  holder(account: Account): Holder {
    return this.holders.get(account) ?? fail(403, 'You have no KX card');
  }

  /** The bank issues a card; the first one opens the account. */
  issue(account: Account, name: string): KxCardRecord {
    const holder = this.holders.get(account) ?? { cards: [], plan: KX_CARD_PLANS[0]! };
    // Stored before the limit is checked, which is harmless for a new holder: with no cards yet,
    // the first one fits. For a known holder it stores the same object again.
    this.holders.set(account, holder);
    // Locked cards count too. On Basic, with room for 2, the third call finds 2 cards and fails.
    if (holder.cards.length >= Number(holder.plan.cardCount)) {
      fail(422, 'Your plan allows no further card');
    }
    // The upper bound is exclusive, so this gives 1000 to 9999, four digits without padding. Two
    // cards may share them; the id tells cards apart.
    const lastDigits = String(randomInt(1000, 10_000));
    const card = { id: randomUUID(), lastDigits, name, status: 'active' };
    holder.cards.push(card);
    return card;
  }

  /**
   * Searches the account's own cards only, so another customer's id gives 404. It returns the
   * stored record, and changes made to it last.
   */
  card(account: Account, id: string): KxCardRecord {
    return this.holder(account).cards.find((card) => card.id === id) ?? fail(404, 'Not found');
  }

  /** Checks a transfer and keeps it for its confirmation; nothing moves. */
  transferOpen(account: Account, way: KxCardWay, ticker: unknown, value: unknown): Transfer {
    const { clock, currencies } = this.exchange;
    this.holder(account);
    const { amount, currency } = moneyRead(currencies, ticker, value);
    if (!KX_CARD_TICKERS.includes(currency.ticker)) {
      failField('ticker', 'The card doesn’t hold this currency');
    }
    const transfer: Transfer = {
      kind: 'kxCardTransfer',
      id: randomUUID(),
      account,
      way,
      ticker: currency.ticker,
      amount,
      isDone: false,
      createdAt: clock.now(),
    };
    // Checked before it is added, so a refused transfer leaves no record.
    this.transferCheck(transfer);
    return this.transfers.add(transfer);
  }

  transferCheck({ account, amount, isDone, ticker, way }: Transfer): void {
    const { deposits, ledger, product } = this.exchange;
    if (isDone) fail(409, 'This transfer is made already');
    if (!ledger.isPastOpen) product(Verifications).require(account);
    product(Restrictions).check(account, way, ticker);
    // A withdrawal must be covered by what is spendable, which leaves out deposits still held. A
    // deposit needs only the card's available money, and the exact balance passes: of 30, a
    // transfer of 30 is allowed and one of 70 is not.
    if (way === 'withdraw') deposits.spendableCheck(account, ticker, amount);
    else if (amount.gt(ledger.holding(account, 'kxCard', ticker).available)) failShortBalance();
  }

  transferMake(transfer: Transfer): void {
    const { deposits, ledger, withdrawals } = this.exchange;
    const { account, amount, id, ticker, way } = transfer;
    // The caller may have waited for a second factor since its own check, and another confirmation
    // may have finished meanwhile. From here to `isDone` nothing is awaited, so none can slip in
    // between.
    this.transferCheck(transfer);
    const movement = { account, amount, id, ticker, type: TYPE };
    // Both sides of the move belong together in one `whole`. The inner call runs first, as an
    // argument, and its result becomes the record of the card wallet's entry.
    ledger.whole(() => {
      if (way === 'withdraw') {
        ledger.credit(account, 'kxCard', ticker, amount, withdrawals.debit(movement));
      } else {
        ledger.debit(account, 'kxCard', ticker, amount, deposits.credit(movement));
      }
    });
    // Set last: if the movement throws, the transfer stays open and can be confirmed again.
    transfer.isDone = true;
  }

  /** Sells the plan after the holder's own. */
  upgrade(account: Account): KxCardPlan {
    const holder = this.holder(account);
    // Basic is at 0 and gets the plan at 1; Premium is at 2, finds nothing at 3, and fails before
    // any money is touched.
    const next =
      KX_CARD_PLANS[KX_CARD_PLANS.indexOf(holder.plan) + 1] ??
      fail(409, 'You have the highest plan already');
    const { name, price, ticker } = next;
    const { deposits, withdrawals } = this.exchange;
    // The full price of the next plan, without credit for the one before: 15 for Plus, then 49 for
    // Premium.
    const amount = new Decimal(price);
    deposits.spendableCheck(account, ticker, amount);
    withdrawals.debit({ account, amount, details: { plan: name }, ticker, type: TYPE });
    // Changed after the debit, so a failed payment leaves the old plan.
    holder.plan = next;
    return next;
  }
}
