/** @jest-environment node */
import type { HistoryDeposit } from '#/features/history/money/core/historyDeposits';
import type { HistoryTransfer } from '#/features/history/money/core/historyTransfers';
import { DAY, HOUR, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { CONFIRMING_TIME } from '../../engine/money/Deposits';
import { addressMake } from '../../engine/money/networkTable';
import { testExchangeStart } from '../../testExchange';
import { mainMovements } from './moneyMovements';

/** Where the list of each sub-tab is read. */
const PATHS: Record<string, string> = {
  autoInvest: '/v2/history/auto-invest',
  bonus: '/v2/history/bonus-transactions',
  bundles: '/trading-automation/bundles/history',
  code: '/v2/history/codes',
  convert: '/v2/trade/convert/history',
  deposit: '/v2/history/deposits',
  flexEarn: '/v2/smart/flex-plans/investments/history',
  investment: '/v2/history/investments',
  launchpad: '/v2/history/launchpad',
  miningPool: '/v2/history/mining-pool',
  transfer: '/v2/history/transfers',
  withdraw: '/v2/history/withdrawals',
};

/**
 * Rewards of the mining pool have no id at the top; they are known by the `externalId` of their
 * transaction.
 */
type ListedRow = { id?: string | number; userTransaction?: { externalId: string } };

// Two checks for each account: the movements of its main wallet have to add up to the ledger's
// balances, and a sample of each kind has to be found by its id in the list it names.
test('each change of a main balance belongs to one record, which its list finds once', async () => {
  const { control, exchange, me, signIn } = await testExchangeStart();
  // What no seed does.
  const autoInvest = '/trading-automation/auto-invest';
  // It starts an hour from now, so it falls due within the two days that the clock is moved below.
  const plan = {
    amount: '20',
    balanceDestination: 'main',
    balanceSource: 'main',
    direction: 'from',
    giveCurrency: 'USDT',
    interval: '1d',
    receiveCurrency: 'BTC',
    startDate: secondsOf(exchange.clock.now() + HOUR),
  };
  for (const [path, body] of [
    [`${autoInvest}/terms/accept`, {}],
    [autoInvest, plan],
    ['/v2/kxt/unhold-requests', { amount: '10', instantlyUnhold: true }],
    ['/bots/demo-tokens/top-up', { amount: '100' }],
  ] as const) {
    // The path is compared along with the status, so that a failure names the request.
    expect([path, (await me.post(path, body)).status]).toEqual([path, 200]);
  }
  // Plans fall due: purchases, interest, rewards.
  await control('clock', { advance: 2 * DAY });
  // Shared by all accounts: a kind is looked up only for the first account that has it.
  const seen = new Set<string>();
  // Mismatches are gathered and compared once at the end, so one run shows them all.
  const wrong: unknown[] = [];

  for (const account of exchange.accounts.all()) {
    const movements = mainMovements(exchange, account);
    const sums = new Map<string, Decimal>();
    for (const { change, ticker } of movements) {
      sums.set(ticker, change.plus(sums.get(ticker) ?? 0));
    }
    const held = exchange.ledger.wallet(account, 'main');
    // Keeps only the tickers whose movements don't add up to the available balance.
    expect(
      [...sums].filter(
        ([ticker, sum]) => !sum.eq(exchange.ledger.holding(account, 'main', ticker).available),
      ),
    ).toEqual([]);
    // The other way round: nothing may be held that no movement explains.
    expect(held.filter(([ticker]) => !sums.has(ticker))).toEqual([]);

    // One record of each kind for an account, and every kind of deposit and withdrawal.
    const samples = new Map(
      movements.map((movement) => [
        `${movement.list}/${movement.money?.kind !== 'transfer' && movement.money?.type}`,
        movement,
      ]),
    );
    // A movement of a transfer has a key ending in `/false`, and one without money a key ending in
    // `/undefined`, so neither is split by type. The last movement of a key is its sample.
    const fresh = [...samples].filter(([key]) => !seen.has(key));
    // Signing in is spared for an account with nothing new to show.
    if (fresh.length === 0) continue;
    const browser = await signIn(account.email);
    for (const [key, { change, id, list, money }] of fresh) {
      seen.add(key);
      // An answer without data counts as an empty list, and so lands in `wrong` instead of
      // throwing.
      const { data = [] } = await browser.get(`${PATHS[list]}?value=${id}`);
      const ids = data.map(({ id, userTransaction }: ListedRow) =>
        String(id ?? userTransaction?.externalId),
      );
      // Fails on no record, on several, and on a single one with another id.
      if (ids.length !== 1 || ids[0] !== id) wrong.push([key, id, ids]);
      // It tells what the balance has gained or lost.
      if (!money || money.kind === 'transfer' || change.isZero()) continue;
      const { amount, fee } = data[0];
      // A deposit's amount still holds its fee, so 100 with a fee of 1 raised the balance by 99. A
      // withdrawal's amount already is all that was taken.
      const told = new Decimal(amount).minus(money.kind === 'deposit' ? fee : 0);
      // The change of a withdrawal is negative, while its record tells a positive amount.
      if (!told.eq(change.abs())) wrong.push([key, id, amount, fee, change]);
    }
  }
  expect(wrong).toEqual([]);
  // Proves that no list was passed over: if no account had a movement for one of `PATHS`, the loop
  // above would say nothing.
  expect(new Set([...seen].map((key) => key.split('/')[0]))).toEqual(new Set(Object.keys(PATHS)));
});

test('an uncredited deposit goes back once, after the checks of a withdrawal, and no balance moves', async () => {
  const email = 'totp@korvex.test';
  const { control, exchange, me } = await testExchangeStart(email);
  // Sent without a memo, this deposit isn't credited, and its status is still `uncredited` at the
  // end.
  const { id } = await control('deposit', { email, ticker: 'XRP', amount: '50', memo: null });
  await control('clock', { advance: CONFIRMING_TIME });
  // Counted before any refund, to show at the end that none of the steps wrote to the ledger.
  const entries = exchange.ledger.entries(me.account).length;
  const read = async (): Promise<HistoryDeposit> =>
    (await me.get(`/v2/history/deposits?value=${id}`)).data[0];
  // The clock moves by one step of a time-based code, so each request has fresh ones. `body` is
  // spread last, so that a test can put a wrong code over a right one.
  const request = async (body: object) => {
    await control('clock', { advance: 30_000 });
    const codes = await me.codes({ type: 'deposit_refund', typeId: id });
    return (await me.post(`/v2/history/deposits/${id}/refund`, { ...codes, ...body })).status;
  };
  const wallet = { address: addressMake('XRP', 'wallet'), memo: '77' };

  expect(await request({ ...wallet, memo: '' })).toBe(422);
  expect(await request({ ...wallet, totp: '000000' })).toBe(422);
  // The two refused requests have left no record and still allow a new one.
  expect((await read()).refund).toMatchObject({ canRequest: true, records: [] });
  // The requests run one after the other: the second meets the first still in process, hence the
  // conflict.
  expect([await request(wallet), await request(wallet)]).toEqual([200, 409]);
  expect((await read()).refund).toMatchObject({ canRequest: false, overallStatus: 'in_process' });

  await control('deposit-refund', { email, status: 'canceled' });
  // A canceled refund opens the way for another.
  expect(await request(wallet)).toBe(200);
  await control('deposit-refund', { email, status: 'completed' });
  const { refund, status } = await read();
  expect(status).toBe('uncredited');
  expect(refund).toMatchObject({ canRequest: false, overallStatus: 'funds_returned' });
  // The canceled attempt stays on record before the completed one.
  expect(refund?.records.map((each) => each.status)).toEqual(['canceled', 'completed']);
  expect(exchange.ledger.entries(me.account)).toHaveLength(entries);
});

test('lists are filtered and searched, and tell nobody else’s records', async () => {
  const { me, signIn } = await testExchangeStart();
  const idsOf = async (path: string, browser = me): Promise<string[]> =>
    (await browser.get(`/v2/history/${path}`)).data.map(({ id }: { id: string }) => id);
  // The large limit keeps the frozen deposit from falling off the page of all of them.
  const [all, frozen] = [
    await idsOf('deposits?limit=100'),
    await idsOf('deposits?status=aml_frozen'),
  ];
  expect(frozen).toHaveLength(1);
  expect(all).toContain(frozen[0]);

  const { address, createdAt, id } = (await me.get(`/v2/history/deposits?value=${frozen[0]}`))
    .data[0];
  expect(await idsOf(`deposits?value=${address}&status=aml_frozen`)).toEqual([id]);
  // Both ends of a range are in it.
  expect(await idsOf(`deposits?from=${createdAt}&to=${createdAt}`)).toEqual([id]);
  expect(await idsOf(`deposits?from=${createdAt + 1}&ticker=ETH`)).toEqual([]);
  const stranger = await signIn('family@korvex.test');
  expect(await idsOf(`deposits?value=${id}`, stranger)).toEqual([]);

  const [code] = (await me.get('/v2/history/codes?status=active')).data;
  // The first ten characters are enough: the search takes any part of a code.
  expect(await idsOf(`codes?value=${code.code.slice(0, 10)}`)).toEqual([code.id]);
  const toBots = (await me.get('/v2/history/transfers?direction=main_to_bots')).data;
  // Comparing sets also fails on an empty list, which a check of each row would let through.
  expect(new Set(toBots.map(({ direction }: HistoryTransfer) => direction))).toEqual(
    new Set(['main_to_bots']),
  );
});
