/*
 * Gives the demo account a dated history of deposits, withdrawals and transfers, and offers
 * controls that create such records or change their state on demand. The tables hold plain rows,
 * and the seed walks them one after another, replaying each row through the engine at a moment
 * counted back in days. The seed and the deposit control share one sending function, so both fill
 * in a missing network or address alike. The status controls share one generic function that works
 * on deposits and withdrawals. The calls run table by table and not by date, so the deposits are
 * in place before the first withdrawal is opened.
 */
import type { Whose } from '../controlClient';
import type { Account } from '../engine/accounts';
import { DAY } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import type { Wallet } from '../engine/ledger';
import type { Deposit, DepositHold } from '../engine/money/Deposits';
import { type HeldStatus, moneyRead } from '../engine/money/Movements';
import { depositDestination, feeCharge, outsideDestination } from '../engine/money/networks';
import type { ChainCode } from '../engine/money/networkTable';
import type { Withdrawal } from '../engine/money/Withdrawals';
import type { Seeding } from '../engine/seeding';
import { DepositRefunds } from './history/moneyRefunds';

/**
 * What a caller may say about an incoming deposit. Apart from the ticker and the network, the
 * fields are handed on to the engine as they are.
 */
type Arrival = {
  ticker: string;
  /** The currency's first network when absent. */
  network?: ChainCode;
  /**
   * Decimal text in whole units of the currency, such as "0.04" for BTC.
   */
  amount: string;
  /** The account's first address, with its memo, when absent. */
  address?: string;
  memo?: string | null;
  hold?: DepositHold;
  id?: string;
};

/** Somebody sends money to an account. */
function depositSend({ deposits, networks }: Exchange, account: Account, arrival: Arrival) {
  // The network code is taken out of the draft on purpose: the draft is spread last below, and a
  // code left in it would replace the network object.
  const { ticker, network: code = networks.of(ticker)[0]?.code, ...draft } = arrival;
  const network = networks.get(ticker, code);
  // The order of the spreads matters. The account's own address and memo come first and the draft
  // after them, so whatever the caller gave wins. A memo of null therefore replaces the account's
  // memo, while a memo left out keeps it.
  return deposits.receive({ account, network, ...depositDestination(network, account), ...draft });
}

/**
 * Days may be fractions: 1 / 24 is an hour ago and 52 / 24 is 52 hours ago.
 */
type Passage = [daysAgo: number, amount: string, ticker: string, network: ChainCode];

const DEPOSITS: Passage[] = [
  [350.2, '2500', 'USDT', 'TRC20'],
  [320.6, '0.04', 'BTC', 'BTC'],
  [281.3, '1200', 'USDT', 'ERC20'],
  [262.8, '0.75', 'ETH', 'ERC20'],
  [240.1, '900', 'EUR', 'SEPA'],
  [210.4, '10', 'SOL', 'SOL'],
  [196.9, '800', 'USDT', 'TRC20'],
  [180.2, '120', 'KXT', 'ERC20'],
  [170.7, '0.03', 'BTC', 'BTC'],
  [135.3, '1000', 'XRP', 'XRP'],
  [122.1, '1500', 'USDT', 'TRC20'],
  [84.8, '18500000', 'PEPE', 'ERC20'],
  [75.2, '0.4', 'ETH', 'ERC20'],
  // Below the minimum: it stays uncredited.
  [70.9, '2.5', 'USDT', 'TRC20'],
  [64.3, '600', 'USDT', 'ERC20'],
  [19.1, '450', 'USDT', 'TRC20'],
  [15.8, '3500', 'DOGE', 'DOGE'],
  [9.2, '95.4', 'TON', 'TON'],
  [6.9, '300', 'USDT', 'TRC20'],
  [3.3, '300', 'USDC', 'SOL'],
  [1 / 24, '0.05', 'BTC', 'BTC'],
];

/**
 * The last element is left out for a withdrawal that is sent; true makes the seed cancel it
 * instead.
 */
const WITHDRAWALS: [...Passage, isCanceled?: boolean][] = [
  [305.1, '400', 'USDT', 'TRC20'],
  [228.8, '650', 'USDT', 'ERC20'],
  [150.2, '1000', 'USDT', 'TRC20'],
  [102.3, '500', 'EUR', 'SEPA'],
  [97.9, '0.015', 'BTC', 'BTC'],
  [88.1, '320', 'USDT', 'TRC20'],
  [58.7, '140', 'XRP', 'XRP'],
  [45.2, '0.2', 'ETH', 'ERC20'],
  [33.9, '500', 'USDT', 'ERC20', true],
  [27.3, '2.5', 'SOL', 'SOL'],
  [52 / 24, '250', 'USDT', 'TRC20'],
];

/**
 * Read as a whole, the USDT rows put 800 + 500 + 250 into spot and take 300 back, a net 1,250.
 * Margin gets 600 and returns 150, a net 450.
 */
const TRANSFERS: [daysAgo: number, amount: string, ticker: string, from: Wallet, to: Wallet][] = [
  [340.1, '800', 'USDT', 'main', 'spot'],
  [255.9, '0.5', 'ETH', 'main', 'spot'],
  [205.2, '4', 'SOL', 'main', 'spot'],
  [190.8, '500', 'USDT', 'main', 'spot'],
  [165.1, '0.02', 'BTC', 'main', 'spot'],
  [140.3, '300', 'USDT', 'spot', 'main'],
  [110.9, '600', 'USDT', 'main', 'margin'],
  [41.2, '150', 'USDT', 'margin', 'main'],
  [12.1, '250', 'USDT', 'main', 'spot'],
];

/** Deposits that stopped on their way. */
const HELD_DEPOSITS: [...Passage, hold: DepositHold][] = [
  [5.4, '0.12', 'ETH', 'ERC20', 'aml_frozen'],
  [3.1, '35', 'XRP', 'XRP', 'travel_rule_processing'],
  [0.9, '60', 'DOGE', 'DOGE', 'credited_pending'],
  [0.4, '1.5', 'SOL', 'SOL', 'aml_wait'],
];

/**
 * "pending" is not one of the held statuses, so the type adds it; the row still goes through the
 * same hold call as the others.
 */
const HELD_WITHDRAWALS: [...Passage, status: HeldStatus | 'pending'][] = [
  [6.2, '30', 'XRP', 'XRP', 'aml_frozen'],
  [4.6, '120', 'DOGE', 'DOGE', 'travel_rule_frozen'],
  [2.8, '2.5', 'TON', 'TON', 'travel_rule_processing'],
  [0.7, '25', 'ADA', 'ADA', 'aml_wait'],
  [0.3, '80', 'DOGE', 'DOGE', 'pending'],
];

/** The demo account's deposit that waits for the travel rule's questions. */
export const HELD_DEPOSIT_ID = '7c1f5a52-3b0e-4d86-9a41-e25d08c6b713';

/** A year in the life of the demo account. */
export function moneyRecordsSeed(exchange: Exchange, seed: Seeding) {
  const { currencies, deposits, networks, product, transfers, withdrawals } = exchange;
  const account = exchange.demo.main;
  // Opens a withdrawal and returns it unfinished, so that each caller decides how it goes on:
  // sent, canceled, frozen and held, settled in part, or left as it is. It must be called inside
  // the callback given to seed.ago, or the record would be opened outside the seeded moment.
  const withdrawalOpen = (text: string, ticker: string, code: ChainCode) => {
    const network = networks.get(ticker, code);
    // The text becomes an amount here, and the currency found along with it supplies the precision
    // for the fee.
    const { amount, currency } = moneyRead(currencies, ticker, text);
    const fee = feeCharge(network.withdrawFee, amount, currency.precision);
    return withdrawals.open({
      account,
      ticker,
      amount,
      fee,
      network,
      ...outsideDestination(network),
    });
  };

  for (const [days, amount, ticker, network] of DEPOSITS) {
    seed.ago(days * DAY, () => depositSend(exchange, account, { ticker, network, amount }));
  }
  // The fixed id travels through the draft into the record, so it can be looked up later by the
  // exported constant. No network is named, so the first one listed for USDT is used.
  const held = { id: HELD_DEPOSIT_ID, ticker: 'USDT', amount: '1800' };
  seed.ago(1.2 * DAY, () =>
    depositSend(exchange, account, { ...held, hold: 'travel_rule_frozen' }),
  );

  for (const [days, text, ticker, code, isCanceled] of WITHDRAWALS) {
    // Picking the method by name directly on the object keeps its "this". A row without the flag
    // gives undefined and is sent.
    seed.ago(days * DAY, () =>
      withdrawals[isCanceled ? 'cancel' : 'send'](withdrawalOpen(text, ticker, code)),
    );
  }

  for (const [days, amount, ticker, network, hold] of HELD_DEPOSITS) {
    seed.ago(days * DAY, () => depositSend(exchange, account, { ticker, network, amount, hold }));
  }
  for (const [days, amount, ticker, network, status] of HELD_WITHDRAWALS) {
    // The withdrawal is frozen first, and what freeze returns is then put into the status of the
    // row.
    seed.ago(days * DAY, () =>
      withdrawals.hold(withdrawals.freeze(withdrawalOpen(amount, ticker, network)), status),
    );
  }
  // A withdrawal of 240 ADA of which only 150 goes through.
  seed.ago(50.3 * DAY, () =>
    withdrawals.settle(withdrawals.freeze(withdrawalOpen('240', 'ADA', 'ADA')), '150'),
  );
  // Nothing follows the opening, so this one stays just as it was opened 2.4 hours ago.
  seed.ago(0.1 * DAY, () => withdrawalOpen('45', 'USDT', 'TRC20'));

  // Without "as const" the hold would widen to a plain string and no longer fit the deposit's
  // type.
  const halved = { ticker: 'ADA', amount: '300', hold: 'aml_wait' } as const;
  // seed.ago returns what its callback returned, so the deposit made here can be settled by a
  // second call. That happens 0.3 days later, with 180 of the 300 ADA.
  const partial = seed.ago(30.2 * DAY, () => depositSend(exchange, account, halved));
  seed.ago(29.9 * DAY, () => deposits.settle(partial, '180'));
  // It came without its memo, and went back.
  const lost = { ticker: 'XRP', amount: '55', memo: null };
  // The null memo overrides the one from the account's own destination. The record is kept because
  // the refund, asked for half a day later, needs it.
  const uncredited = seed.ago(24.6 * DAY, () => depositSend(exchange, account, lost));
  seed.ago(24.1 * DAY, () =>
    product(DepositRefunds).request(uncredited, outsideDestination(networks.get('XRP', 'XRP'))),
  );

  for (const [days, amount, ticker, from, to] of TRANSFERS) {
    seed.ago(days * DAY, () => transfers.make({ account, from, to, ticker, amount }));
  }
}

/**
 * Held stands for the statuses in which a record can wait; deposits and withdrawals have different
 * sets.
 */
type StatusChange<Held> = {
  /** The account's latest record when absent. */
  id?: string;
  status: Held | 'pending' | 'success' | 'canceled';
  /** With "success": only so much goes through. */
  amount?: string;
};

/**
 * The part of the deposit and withdrawal engines that a status change needs. Either one fits by
 * its shape alone, so a changed signature there shows up as a type error where the controls are
 * built.
 */
type Advanced<Item, Held> = {
  of(account: Account): Item[];
  get(account: Account, id: string): Item;
  settle(item: Item, part?: string): Item;
  hold(item: Item, status: Held | 'pending'): Item;
  cancel(item: Item): Item;
};

/**
 * Builds a control for one kind of record. "success" settles and "canceled" cancels; any other
 * status, "pending" included, is passed to hold.
 */
function statusControl<Item, Held>(records: Advanced<Item, Held>) {
  return ({ id, status, amount }: StatusChange<Held>, { account }: Whose) => {
    // An empty id counts as absent. The first record is then taken as the latest, which relies on
    // the list running from newest to oldest; an account with no records gets a 404.
    const item = id ? records.get(account, id) : (records.of(account)[0] ?? fail(404, 'No record'));
    // Without an amount, settle gets undefined for the part. An amount sent with another status is
    // ignored.
    if (status === 'success') records.settle(item, amount);
    else if (status === 'canceled') records.cancel(item);
    else records.hold(item, status as Held);
  };
}

type Opening = {
  ticker: string;
  network: ChainCode;
  isDepositable?: boolean;
  isWithdrawal?: boolean;
};

/**
 * The keys of the returned object are the names of the controls, and their parameter types are
 * what callers must send.
 */
export function moneyRecordsControls(exchange: Exchange) {
  const { deposits, networks, withdrawals } = exchange;
  return {
    /** Sends a deposit, which is credited after its confirmations unless it is to be held. */
    deposit: (arrival: Arrival, { account }: Whose) => ({
      id: depositSend(exchange, account, arrival).id,
    }),
    /** These two settle, cancel or hold a record now. */
    'deposit-status': statusControl<Deposit, DepositHold>(deposits),
    'withdrawal-status': statusControl<Withdrawal, HeldStatus>(withdrawals),
    /** Closes or opens a currency's network. */
    network: ({ ticker, network: code, isDepositable, isWithdrawal }: Opening) => {
      const network = networks.get(ticker, code);
      // A flag that is left out keeps its value, while false is a real answer and closes that
      // direction. Sending only isDepositable: false stops deposits and leaves withdrawals as they
      // were.
      network.isDepositable = isDepositable ?? network.isDepositable;
      network.isWithdrawal = isWithdrawal ?? network.isWithdrawal;
      // The network object is changed in place, so listeners are told only after both flags are
      // set.
      networks.changed.emit(network);
    },
  };
}

/**
 * Merges these controls into the shared interface, so a control added above gets its type without
 * another declaration.
 */
declare module '../controlClient' {
  interface Controls extends ReturnType<typeof moneyRecordsControls> {}
}
