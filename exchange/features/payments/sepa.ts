/*
 * Gives users a bank account for sending euros and credits the transfers that reach it. The only
 * state is the moment at which each user's account opens, and its status is worked out from the
 * clock at every reading, so nothing has to be scheduled. A request sets that moment a little
 * ahead, the page reads the status, and a control plays the incoming transfer once the account is
 * open.
 */
import type { ClearJunctionAccount } from '#/features/deposit/core/api/fiatDeposits';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { moneyRead } from '../../engine/money/Movements';
import { depositDestination } from '../../engine/money/networks';
import type { Routes } from '../../server/routes';
import { Verifications } from '../verification/Verifications';
import { Providers, providerFee, providerLimitsCheck } from './providers';

const PATH = '/v2/deposits/sepa-account';
const PROVIDER_ID = 'EUR_SEPA_CLEAR_JUNCTION';
const OPENING_TIME = 10 * SECOND;

/** The bank accounts to which users send euros. */
class SepaAccounts {
  /**
   * No entry means that the user never asked, a moment still to come means pending, and one that
   * has passed means open.
   */
  readonly opensAt = new Map<Account, number>();

  constructor(private readonly exchange: Exchange) {}

  of(account: Account): ClearJunctionAccount {
    const { clock, networks } = this.exchange;
    const opensAt = this.opensAt.get(account);
    if (opensAt === undefined) return { status: null };
    if (clock.now() < opensAt) return { status: 'pending' };
    return {
      status: 'open',
      recipient: 'Korvex Payments UAB',
      iban: depositDestination(networks.get('EUR', 'SEPA'), account).address,
      bic: 'KRVXLT21XXX',
      bankName: 'Baltic Clearing Bank, Vilnius',
    };
  }
}

/**
 * The demo's main user counts as having opened the account on registration, so there is no wait
 * for it.
 */
export function sepaSeed({ demo, product }: Exchange) {
  product(SepaAccounts).opensAt.set(demo.main, demo.main.createdAt);
}

export function sepaRoutes({ get, post }: Routes, { clock, product }: Exchange) {
  const accounts = product(SepaAccounts);

  get(PATH, ({ account }) => ({ data: accounts.of(account) }));

  post(PATH, ({ account }) => {
    // Both checks come before the map is touched, so a refused user is left without an account and
    // still reads a null status.
    product(Verifications).require(account);
    product(Providers).usable(account, PROVIDER_ID);
    // A repeated request keeps the first moment. Setting it again would send an open account back
    // to pending for ten seconds.
    if (!accounts.opensAt.has(account)) accounts.opensAt.set(account, clock.now() + OPENING_TIME);
  });
}

export function sepaControls({ currencies, deposits, networks, product }: Exchange) {
  return {
    /** A transfer reaches the user's open account. */
    'sepa-transfer': (transfer: { amount: string }, { account }: Whose) => {
      // Only an open account has an IBAN, so its absence covers both a user who never asked and
      // one who is still waiting.
      const address = product(SepaAccounts).of(account).iban ?? fail(409, 'No account is open');
      const { id, name, terms, ticker } = product(Providers).get(PROVIDER_ID);
      const { amount } = moneyRead(currencies, ticker, transfer.amount);
      // The limits apply to the whole transfer, before the fee is taken: 9.99 EUR is refused by
      // the minimum of 10.
      providerLimitsCheck(terms, amount, ticker);
      const network = networks.get(ticker, 'SEPA');
      const fee = providerFee(terms, amount);
      // These are stored with the deposit, naming the provider and its method.
      const details = { provider: id, method: name };
      return {
        id: deposits.credit({ account, ticker, amount, fee, network, address, details }).id,
      };
    },
  };
}

declare module '../../controlClient' {
  // Adds the controls to the client's type from what the function returns, so a new control there
  // is typed without being declared twice.
  interface Controls extends ReturnType<typeof sepaControls> {}
}
