/** @jest-environment node */
import { testExchangeStart } from '../testExchange';
import { Decimal } from './decimal';
import { exchangeMake } from './Exchange';

const CREDENTIALS = { email: 'a@b.test', password: 'Secret-1' };

test('a balance has only the digits of its currency, and what is smaller is carried over', () => {
  const { demo, deposits, ledger, transfers } = exchangeMake(CREDENTIALS);
  const account = demo.main;
  const record = { kind: 'test', id: 1 };
  const held = (wallet: 'main' | 'bots', part: 'available' | 'frozen' = 'available') =>
    ledger.holding(account, wallet, 'EUR')[part].toFixed();
  const before = new Decimal(held('main'));
  const earned = () => new Decimal(held('main')).minus(before).toFixed();

  const share = { account, ticker: 'EUR', amount: new Decimal('0.467') };
  // Rounded down, each share leaves a rest for the next: 0.467 pays 0.46, then 0.474 pays 0.47,
  // then 0.471 pays 0.47 and leaves 0.001.
  const paid = [1, 2, 3].map(() => deposits.creditShare(share)!.amount.toFixed());
  expect([...paid, earned()]).toEqual(['0.46', '0.47', '0.47', '1.4']);
  // With the 0.001 left over this makes 0.009, still short of a cent, so nothing is paid.
  expect(deposits.creditShare({ ...share, amount: new Decimal('0.008') })).toBeNull();

  // A product's wallet counts on in full, whoever takes money out of it.
  ledger.credit(account, 'bots', 'EUR', '10.00076561', record);
  // The credit left 0.00076561 over. Free money rounds down, -3.00433439 to -3.01, and frozen
  // money up, 3.0051 to 3.01, so the two still add up to 10.
  ledger.freeze(account, 'bots', 'EUR', '3.0051', record);
  expect([held('bots'), held('bots', 'frozen')]).toEqual(['6.99', '3.01']);
  ledger.unfreeze(account, 'bots', 'EUR', '3.0051', record);
  const product = { kind: 'bot', id: 1 };
  const draft = { account, from: 'bots', to: 'main', ticker: 'EUR', product } as const;
  // Unfreezing brought the rest back to 0.00076561, which cancels the tail of this amount, so
  // exactly 10 leaves. Without that rest the debit would round to -10.01 and be refused.
  const { amount } = transfers.make({ ...draft, amount: new Decimal('10.00076561') });
  expect([amount.toFixed(), held('bots'), earned()]).toEqual(['10', '0', '11.4']);
});

test('a payment is made whole or not at all, and nobody hears of one that failed', () => {
  const { demo, ledger, withdrawals } = exchangeMake(CREDENTIALS);
  const account = demo.main;
  const stateOf = () =>
    JSON.stringify([
      ['BTC', 'USDT'].map((ticker) => ledger.holding(account, 'main', ticker)),
      ledger.entries(account).length,
      withdrawals.of(account).length,
    ]);
  const before = stateOf();
  const heard = jest.fn();
  ledger.changed.listen(heard);
  withdrawals.changed.listen(heard);

  const pay = (amount: string) =>
    ledger.whole(() => {
      withdrawals.debit({ account, ticker: 'USDT', amount: '1' });
      // What a part catches of its own goes back alone.
      const part = () => withdrawals.debit({ account, ticker: 'BTC', amount: '1000' });
      // The inner call undoes only its own steps, and since its error is caught here, the outer
      // payment goes on with the first debit intact.
      expect(() => ledger.whole(part)).toThrow();
      withdrawals.debit({ account, ticker: 'USDT', amount });
    });
  expect(() => pay('1000000')).toThrow('Not enough balance');
  // Listeners wait until the outermost payment ends, so the first debit, undone when the last one
  // failed, was never announced.
  expect([stateOf(), heard.mock.calls.length]).toEqual([before, 0]);
  pay('2');
  // One mock listens to both signals: the two USDT debits make two calls each, the refused BTC one
  // none.
  expect(heard).toHaveBeenCalledTimes(4);
});

test("each product's payouts are told as they came", async () => {
  const { exchange } = await testExchangeStart();
  const { accounts, deposits, ledger, transfers, withdrawals } = exchange;
  const isDone = ({ status }: { status: string }) =>
    ['credited_pending', 'partially', 'success'].includes(status);
  const wrong = accounts.all().flatMap((account) => {
    // Keyed by the record's id alone, so deposits, withdrawals and transfers of one account must
    // not share ids.
    const moved = new Map<unknown, Decimal>();
    for (const { change, record, wallet } of ledger.entries(account)) {
      if (wallet !== 'main') continue;
      // Freezing only shifts money between these two parts and sums to zero; a withdrawal counts
      // once its money has left both.
      const sum = change.available.plus(change.frozen);
      moved.set(record.id, sum.plus(moved.get(record.id) ?? 0));
    }
    const came = deposits.of(account).filter(isDone);
    const went = withdrawals.of(account).filter(isDone);
    const told = [
      ...came.map((each) => ({ ...each, sum: each.amount.minus(each.fee) })),
      ...went.map((each) => ({ ...each, sum: each.amount.neg() })),
      ...transfers.of(account).map((each) => {
        // An arrival in this account's main wallet counts as 1 and a departure as -1; both or
        // neither give 0.
        const isIn = each.to === 'main' && each.toAccount === account;
        const isOut = each.from === 'main' && each.account === account;
        return { ...each, sum: each.amount.times(Number(isIn) - Number(isOut)) };
      }),
    ];
    return told.filter(({ id, sum }) => !sum.eq(moved.get(id) ?? 0));
  });
  expect(wrong.map(({ kind, sum, ticker }) => `${kind}: ${sum} ${ticker}`)).toEqual([]);
});
