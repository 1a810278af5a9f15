/*
 * Gives each account its deposit addresses, one list per chain, and serves them over three routes.
 * Reading an address returns the newest one on the chain and issues the first if there is none.
 * Asking for a new one spends a daily allowance, and the history lists what was issued. Both
 * address routes pass the same checks on the customer and the network before a record is made. The
 * seed fills the demo account through the same issuing method.
 */
import type {
  DepositAddress,
  DepositAddressHistoryRow,
} from '#/features/deposit/core/api/depositAddresses';
import type { Account } from '../../engine/accounts';
import { DAY, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { depositDestination, type Network } from '../../engine/money/networks';
import type { ChainCode } from '../../engine/money/networkTable';
import { Records } from '../../engine/records';
import type { Seeding } from '../../engine/seeding';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { Verifications } from '../verification/Verifications';
import { Allowances } from './allowances';
import { Restrictions } from './restrictions';

type IssuedAddress = {
  id: string;
  account: Account;
  code: ChainCode;
  address: string;
  memo: string | null;
  /** Milliseconds since 1970. */
  createdAt: number;
};

/** An address serves every currency of its chain, and goes on working after a newer one. */
class DepositAddresses {
  readonly records = new Records<IssuedAddress>();

  constructor(private readonly exchange: Exchange) {}

  /**
   * The first read on a chain stores an address but uses no allowance. Index 0 is the newest
   * because the records come newest first.
   */
  current(account: Account, network: Network): IssuedAddress {
    return this.onChain(account, network)[0] ?? this.issue(account, network);
  }

  issue(account: Account, network: Network): IssuedAddress {
    // The number of addresses that the account has on this chain goes in as the position of the
    // next: 0 for the first, 1 for the second. It has to be counted before the new record is
    // added.
    const destination = depositDestination(network, account, this.onChain(account, network).length);
    const createdAt = this.exchange.clock.now();
    const { code } = network;
    return this.records.add({ id: destination.address, account, code, createdAt, ...destination });
  }

  /**
   * Matches by chain code and not by ticker, so that two currencies on one chain share their
   * addresses.
   */
  private onChain(account: Account, { code }: Network): IssuedAddress[] {
    return this.records.of(account).filter((each) => each.code === code);
  }
}

export function depositAddressesRoutes({ get, post }: Routes, { networks, product }: Exchange) {
  const addresses = product(DepositAddresses);
  const allowances = product(Allowances);

  // Takes the query of a read or the body of a request. The network is looked up before the
  // restriction check, which needs its ticker.
  const openNetworkRead = (account: Account, asked: Record<string, unknown>) => {
    product(Verifications).require(account);
    const network = networks.get(asked.ticker, asked.network);
    product(Restrictions).check(account, 'deposit', network.ticker);
    if (network.isBank) failField('network', 'Bank transfers have no deposit address');
    if (!network.isDepositable) failField('network', 'Deposits on this network are paused');
    return network;
  };
  const answerOf = ({ account, address, memo }: IssuedAddress): { data: DepositAddress } => ({
    data: { address, memo, newAddressesLeft: allowances.left(account, 'depositAddresses') },
  });

  get('/v2/deposit/address', ({ account, query }) =>
    answerOf(addresses.current(account, openNetworkRead(account, query))),
  );

  post('/v2/deposit/address', ({ account, body }) => {
    const network = openNetworkRead(account, body);
    if (allowances.left(account, 'depositAddresses') === 0) {
      fail(403, 'You have no new addresses left today. Holding KXT gives you more');
    }
    // Used before the answer is built, because answerOf reads what is left: with one allowance the
    // answer says 0.
    allowances.use(account, 'depositAddresses');
    return answerOf(addresses.issue(account, network));
  });

  get('/v2/history/addresses', (call) => {
    // Both bounds are in seconds and inclusive; without them the range is open. They can arrive as
    // text, hence the Number() below.
    const { from = 0, network, to = Number.POSITIVE_INFINITY } = call.query;
    const rows = addresses.records
      .of(call.account)
      .map(
        ({ address, code, createdAt, memo }): DepositAddressHistoryRow => ({
          address,
          date: secondsOf(createdAt),
          memo,
          network: code,
        }),
      )
      .filter(({ date }) => date >= Number(from) && date <= Number(to))
      .filter((row) => !network || row.network === network);
    return pageMake(call, rows);
  });
}

/**
 * Repeats matter, as each entry issues one more address: with its first one, TRC20 ends up with
 * four.
 */
const FURTHER = ['TRC20', 'BTC', 'ERC20', 'TRC20', 'SOL', 'BTC', 'ERC20', 'TRC20'];

/** The demo account's first address on every chain, and further ones on those that it uses most. */
export function depositAddressesSeed({ demo, networks, product }: Exchange, seed: Seeding) {
  // Keyed by code, so a chain that carries several currencies gets one first address and not one
  // per currency.
  const chains = new Map<string, Network>(
    networks.list.filter(({ isBank }) => !isBank).map((network) => [network.code, network]),
  );
  const issue = (code: string, days: number) =>
    seed.ago(days * DAY, () => product(DepositAddresses).issue(demo.main, chains.get(code)!));

  for (const [index, code] of [...chains.keys()].entries()) issue(code, 368 - index * 0.93);
  // The ages fall from 290 days in steps of 39.7, so the last of the eight is 12.1 days old.
  for (const [index, code] of FURTHER.entries()) issue(code, 290 - index * 39.7);
}
