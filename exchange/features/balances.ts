/*
 * Tells accounts what they hold, in three ways: routes that read the ledger when asked, streams
 * that push changes, and `balanceUpdate` events. All sums of a holding go through `countedAmount`,
 * so that they agree wherever they are shown. The collateral stream differs from the others,
 * because prices move its figures too: it listens to the market's beat besides the ledger, and
 * remembers what it told last so as not to repeat itself. The limits it sends are those that the
 * transfer route enforces.
 */
import type { Account } from '../engine/accounts';
import { SECOND } from '../engine/clock';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import type { Holding, Wallet } from '../engine/ledger';
import { removersJoin } from '../engine/signal';
import type { Routes } from '../server/routes';
import type { Topics } from '../server/topics';
import { collateralLimits } from './balanceTransfer';

/**
 * What counts of a holding, or of a change to one, wherever sums are told: balances, analytics and
 * the VIP programme. What is locked in the main balance is on its way out, and told apart.
 */
export function countedAmount(
  wallet: Wallet,
  { available, frozen, borrowed }: Pick<Holding, 'available' | 'borrowed' | 'frozen'>,
): Decimal {
  // In the margin balance 100 available, 20 frozen and 40 borrowed count as 80. Debt is taken off
  // because a loan adds the same sum to `available`; the result may fall below zero.
  return wallet === 'main' ? available : available.plus(frozen).minus(borrowed);
}

/** Empty when everything can be spent. */
function pendingText(account: Account, ticker: string, { deposits }: Exchange): string {
  const amount = deposits.pendingAmount(account, ticker);
  return amount.isZero() ? '' : amount.toFixed();
}

function totalRecord(account: Account, ticker: string, exchange: Exchange) {
  const { ledger } = exchange;
  const of = (wallet: Wallet) => countedAmount(wallet, ledger.holding(account, wallet, ticker));
  const parts = {
    main: of('main'),
    spot: of('spot'),
    margin: of('margin'),
    staking: of('earn'),
    bots: of('bots'),
    hold: of('hold'),
  };
  // Summed before `locked` and the pending deposit join the record, so neither counts in the
  // total. A field added to `parts` would.
  const total = Object.values(parts).reduce((sum, part) => sum.plus(part), new Decimal(0));
  const pendingDepositAmount = pendingText(account, ticker, exchange);
  const locked = ledger.holding(account, 'main', ticker).frozen;
  return { ...parts, locked, pendingDepositAmount, total };
}

/** Prices and orders change what may leave the collateral without an entry in the ledger. */
const COLLATERAL_PUSH_EVERY = 2 * SECOND;

/** The account's whole collateral state, as its stream sends it: what it has or could borrow. */
function collateralRecords(account: Account, exchange: Exchange) {
  const { currencies, ledger } = exchange;
  const held = new Map(ledger.wallet(account, 'margin'));
  // The spare worth is read once, here, for all currencies. Make new limits for each reading: old
  // ones don't follow the ledger or the prices.
  const limitsOf = collateralLimits(account, exchange);
  return currencies.flatMap((currency) => {
    const { own, withBorrow } = limitsOf(currency);
    // Drops a currency that the account neither holds nor could borrow.
    if (!held.has(currency.ticker) && !currency.isBorrowEnabled) return [];
    const { available, frozen, borrowed } = ledger.holding(account, 'margin', currency.ticker);
    // A debt of 400 goes out as -400. Taking it from 0 keeps no debt a plain 0, where `neg()`
    // would make it -0.
    const b = new Decimal(0).minus(borrowed);
    return [{ a: currency.tradeTicker, B: available.plus(frozen), b, av: own, ab: withBorrow }];
  });
}

/** Tells an account of its main balance and its hold when the ledger changes them. */
function balanceEventsSend({ events, ledger }: Exchange): void {
  // Listens for all accounts at once and is never removed, so it must be set up once for an
  // exchange; a second call would send each event twice.
  ledger.changed.listen(({ account, wallet, ticker, amount, holding, type }) => {
    if (wallet !== 'main' && wallet !== 'hold') return;
    const payload = {
      ticker: wallet === 'hold' ? `${ticker}-HOLD` : ticker,
      balance: holding.available,
      type,
      locked: type === 'freezeUpdate' ? holding.frozen : undefined,
      amount: type === 'investment' ? amount.abs() : undefined,
    };
    events.emit({ account, name: 'balanceUpdate', payload });
  });
}

export function balancesRoutes({ get }: Routes, exchange: Exchange, { stream }: Topics) {
  const { clock, currencies, ledger, markets } = exchange;
  balanceEventsSend(exchange);

  // Sends nothing at the start: the first message comes with the first change of the spot balance.
  // What `listen` returns ends the subscription.
  stream('asset', ({ account, push }) =>
    ledger.changed.listen((entry) => {
      // The signal carries the entries of every account and wallet.
      if (entry.account === account && entry.wallet === 'spot') {
        const { tradeTicker } = currencies.find(({ ticker }) => ticker === entry.ticker)!;
        const { available, frozen } = entry.holding;
        push([{ [tradeTicker]: { available, freeze: frozen } }]);
      }
    }),
  );

  stream('margin_asset', ({ account, push }) => {
    let told = '';
    let toldAt = 0;
    const tell = () => {
      const records = collateralRecords(account, exchange);
      const content = JSON.stringify(records);
      // Compared as text, so a beat that changes no figure sends nothing. `told` starts empty,
      // which no JSON text equals, so the first call always pushes.
      if (content !== told) push(records);
      told = content;
      // Set even when nothing was pushed, since it spaces out the reckoning and not just the
      // messages.
      toldAt = clock.now();
    };
    tell();
    return removersJoin([
      ledger.changed.listen((entry) => {
        // A change in the ledger is told at once, without waiting for the interval.
        if (entry.account === account && entry.wallet === 'margin') tell();
      }),
      markets.beat.listen(() => {
        // The clock can be moved. Without `abs`, setting it back would silence the beat until it
        // had caught up with `toldAt`.
        if (Math.abs(clock.now() - toldAt) >= COLLATERAL_PUSH_EVERY) tell();
      }),
    ]);
  });

  // Lists every currency, held or not, while the spot route below lists only what the ledger has
  // for that wallet.
  get('/v2/balances', ({ account }) => ({
    data: Object.fromEntries(
      currencies.map(({ ticker }) => [ticker, totalRecord(account, ticker, exchange)]),
    ),
  }));

  get('/v2/balances/main', ({ account }) => ({
    data: Object.fromEntries(
      currencies.map(({ ticker }) => {
        const { available, frozen } = ledger.holding(account, 'main', ticker);
        const pendingDepositAmount = pendingText(account, ticker, exchange);
        return [ticker, { amount: available, locked: frozen, pendingDepositAmount }];
      }),
    ),
  }));

  get('/v2/balances/spot', ({ account }) => ({
    data: Object.fromEntries(
      ledger.wallet(account, 'spot').map(([ticker, holding]) => [
        ticker,
        {
          availableAmount: holding.available,
          inOrderAmount: holding.frozen,
          totalAmount: countedAmount('spot', holding),
        },
      ]),
    ),
  }));
}
