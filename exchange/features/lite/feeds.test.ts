/** @jest-environment node */
import type { LiteHistoryEarnRecord } from '#/features/lite/history/core/liteHistoryEarn';
import type { LiteHistoryMoneyRecord } from '#/features/lite/history/core/liteHistoryMoney';
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';

/** What a step does to the main balance; interest that goes back into its plan does nothing. */
const EFFECTS: Record<string, number> = {
  bonus: 1,
  closed: 1,
  closedEarly: 1,
  earlyUnlockFee: -1,
  opened: -1,
  partialRedeem: 1,
  periodicPayout: 1,
  reinvestedReward: 0,
  reward: 1,
  topUp: -1,
};

test('the steps of earn plans, list by list, add up to what the ledger knows of them', async () => {
  const { control, exchange, me } = await testExchangeStart();
  await control('clock', { advance: 2 * DAY });
  const sums = new Map<string, Decimal>();
  const add = (ticker: string, amount: Decimal) =>
    sums.set(ticker, amount.plus(sums.get(ticker) ?? 0));
  for (const { change, record, ticker, wallet } of exchange.ledger.entries(me.account)) {
    if (wallet === 'main' && record.kind.startsWith('earn-')) add(ticker, change.available.neg());
  }
  const ids: string[] = [];
  for (const direction of ['bonus', 'movedToPlan', 'receivedFromPlan', 'reward']) {
    const { data } = await me.get(`/v2/history/lite/earn?limit=100&direction=${direction}`);
    expect(data).not.toHaveLength(0);
    for (const { amount, id, kind, ticker } of data as LiteHistoryEarnRecord[]) {
      ids.push(id);
      add(ticker, new Decimal(amount).times(EFFECTS[kind]!));
    }
  }
  expect([...sums].filter(([, sum]) => !sum.isZero())).toEqual([]);
  expect(new Set(ids).size).toBe(ids.length);
});

test('money is listed once, follows its record, and names what its details need', async () => {
  const { control, exchange, me, signIn } = await testExchangeStart();
  const rowsOf = async (query = '', browser = me): Promise<LiteHistoryMoneyRecord[]> =>
    (await browser.get(`/v2/history/lite/money?limit=100${query}`)).data;
  const rowOf = async (id: unknown) => (await rowsOf()).filter((row) => row.details.id === id);

  const { id } = await control('deposit', { amount: '40', hold: 'aml_wait', ticker: 'USDT' });
  await control('clock', { advance: 10_000 });
  expect(await rowOf(id)).toMatchObject([
    { amount: '40', kind: 'cryptoDeposit', status: 'pending' },
  ]);
  await control('deposit-status', { id, status: 'success' });
  expect(await rowOf(id)).toMatchObject([{ sign: 'plus', status: 'completed' }]);

  const unsent = exchange.withdrawals.open({ account: me.account, amount: '5', ticker: 'USDT' });
  expect(await rowOf(unsent.id)).toEqual([]);
  exchange.withdrawals.freeze(unsent);
  expect(await rowOf(unsent.id)).toMatchObject([{ sign: 'minus', status: 'pending' }]);

  const bot = (await rowsOf('&direction=transferred')).find(({ kind }) => kind === 'toBot');
  expect(bot).toMatchObject({ details: { botType: expect.any(String) }, sign: 'none' });
  const sent = (await rowsOf()).find(({ kind }) => kind === 'quicksendOut')!;
  const receiver = exchange.accounts
    .all()
    .find(({ nickname }) => nickname === sent.counterparty!.nickname)!;
  const received = await rowsOf('', await signIn(receiver.email));
  expect(received).toContainEqual(
    expect.objectContaining({ amount: sent.amount, kind: 'quicksendIn', sign: 'plus' }),
  );
});
