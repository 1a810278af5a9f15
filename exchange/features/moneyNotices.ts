/*
 * Listens to deposits, withdrawals and the ledger, and sends users a notice in three languages.
 * Deposits and withdrawals are told one by one, as soon as their status says the money has moved.
 * Earnings are gathered per account for a minute and told together. The map of gathered sums is
 * the one state kept here: an entry means that a notice is already scheduled.
 */
import type { Account } from '../engine/accounts';
import { MINUTE } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { Notices } from '../engine/notices';

/** Interest, as fixed and flexible plans pay it. */
const PAYOUTS = new Set(['interest_payment', 'periodic_payout']);

/** Users hear of money that came from outside or has left, and of what their plans earned. */
export function moneyNoticesSeed(exchange: Exchange): void {
  const { deposits, ledger, product, scheduler, withdrawals } = exchange;
  const notices = product(Notices);

  deposits.changed.listen(({ account, amount, fee, id, network, status, ticker, type }) => {
    // Records with a `type` or without a network did not cross a network, so they are passed over.
    if (type || !network || (status !== 'success' && status !== 'partially')) return;
    // What reached the balance, after the fee: 250 with a fee of 1 reads as 249.
    const money = `${amount.minus(fee).toFixed()} ${ticker}`;
    notices.send(account, {
      kind: 'deposit',
      title: { en: 'Deposit received', uk: 'Поповнення зараховано', zh: '充值已到账' },
      text: {
        en: `${money} is in your main balance.`,
        uk: `${money} — на вашому основному балансі.`,
        zh: `${money} 已存入您的主余额。`,
      },
      route: `korvex://history/deposit/${id}`,
    });
  });

  withdrawals.changed.listen(({ account, amount, fee, id, network, status, ticker, type }) => {
    if (type || !network || (status !== 'success' && status !== 'partially')) return;
    // The amount without the fee, so it tells what the receiver gets and not what left the
    // balance.
    const money = `${amount.minus(fee).toFixed()} ${ticker}`;
    notices.send(account, {
      kind: 'withdrawal',
      title: { en: 'Withdrawal sent', uk: 'Виведення надіслано', zh: '提现已发出' },
      text: {
        en: `${money} is on its way.`,
        uk: `${money} вже в дорозі.`,
        zh: `${money} 正在转出。`,
      },
      route: `korvex://history/withdraw/${id}`,
    });
  });

  /** Plans pay at the same hour: their owner hears of all of them at once. */
  const earned = new Map<Account, string[]>();
  // The entry is there because the listener fills it right after scheduling this call. Deleting it
  // lets the next payout start a new minute.
  const earnedTell = (account: Account) => {
    const money = earned.get(account)!.join(', ');
    earned.delete(account);
    notices.send(account, {
      kind: 'earn',
      title: { en: 'Earn payout', uk: 'Виплата Заробітку', zh: '理财收益已发放' },
      text: {
        en: `You earned ${money}.`,
        uk: `Ви заробили ${money}.`,
        zh: `您获得了 ${money}。`,
      },
      route: 'korvex://lending?type=active',
    });
  };
  ledger.changed.listen(({ account, amount, record, ticker, type }) => {
    // Entries booked before the exchange has opened are history, and nobody is told of them.
    if (ledger.isPastOpen || !record.kind.startsWith('earn-') || !PAYOUTS.has(type)) return;
    // Has to come before the entry is set: the missing entry marks the first payout, and later
    // ones join it without a second timer. Three payouts within the minute give one notice with
    // three sums; equal currencies are listed, not added up.
    if (!earned.has(account)) scheduler.after(MINUTE, () => earnedTell(account));
    earned.set(account, [...(earned.get(account) ?? []), `${amount.toFixed()} ${ticker}`]);
  });
}
