/*
 * Serves the mining pool accounts of the calling user, from creation to payout and alerts.
 * Handlers find the account through `own`, which fails for names that are not the caller's, check
 * the body and then change the object that `Pool` holds. `Pool` reads scheme, currency and address
 * when it creates or pays rewards, so a change needs no further step. Currency and address depend
 * on each other: an outside address goes with BTC only, and the routes of both check this.
 */
import type {
  MiningPoolAccount,
  MiningPoolPayout,
  MiningPoolSettings,
} from '#/features/miningPool/core/api/miningPoolAccounts';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { addressRead } from '../../engine/money/networks';
import { currencyImage } from '../../server/currencyImage';
import type { Call, Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { siteOf } from '../../server/visitor';
import { Whitelists } from '../whitelist';
import { hashrateAt, hashrateFromHashes, hashrateMean, hashrateText } from './hashrates';
import { LINKS_LIMIT } from './linkEndpoints';
import {
  ACCOUNTS_LIMIT,
  CURRENCY_FEES,
  FPPS_RATE,
  Pool,
  type PoolAccount,
  SCHEME_FEES,
} from './Pool';

const ACCOUNTS = '/v2/mining-pool/accounts';
const ONE = `${ACCOUNTS}/:name` as const;

const STRATUM = {
  address1: 'stratum+tcp://pool.korvex.test:3333',
  address2: 'stratum+tcp://pool.korvex.test:443',
  addressLowDiff: 'stratum+tcp://eu.pool.korvex.test:3333',
  addressSolo: 'stratum+tcp://solo.korvex.test:3333',
};

const currencyOf = (ticker: string, { request }: Call) => ({
  logo: currencyImage(ticker, siteOf(request).origin),
  ticker,
});

function payoutRecord({ address }: PoolAccount): MiningPoolPayout {
  return address === null
    ? { payoutDestination: 'main_balance' }
    : { externalAddress: address, payoutDestination: 'external_address' };
}

/**
 * Checks the text before any conversion: `1e5`, `-3` and `0.00` are refused, as are more than two
 * decimals. The Decimal is made from the text too, as a long number would lose digits on the way
 * through Number.
 */
function valueRead(value: unknown): Decimal {
  const isGood = /^\d{1,30}(\.\d{1,2})?$/.test(String(value)) && Number(value) > 0;
  return isGood ? new Decimal(String(value)) : failField('value', 'Enter a limit above zero');
}

/**
 * Fractions are fine within the range: 12.5 passes, 0.5 does not.
 */
function percentRead(value: unknown): number {
  const percent = valueRead(value).toNumber();
  return percent >= 1 && percent <= 100 ? percent : failField('value', 'Enter 1 to 100');
}

export function miningPoolAccountRoutes(routes: Routes, exchange: Exchange) {
  const { get, post } = routes;
  const { clock } = exchange;
  const pool = exchange.product(Pool);
  const own = ({ account, params }: { account: Account; params: { name: string } }) =>
    pool.get(account, params.name);

  // A mean from now to now covers just the running slot, so the hashrate is what the workers do
  // together at this moment, and 0 without workers.
  const recordOf = (
    { isFppsAllowed, name, note, scheme, ticker, workers }: PoolAccount,
    call: Call,
  ): MiningPoolAccount => ({
    name,
    note,
    payoutScheme: scheme,
    isFppsAllowed,
    workersCount: workers.length,
    hashrate: hashrateText(hashrateMean(workers, clock.now(), clock.now())),
    rewardCurrency: currencyOf(ticker, call),
  });

  // `apply` either fails or changes the account, and the answer is read afterwards, so it shows
  // the new state. It is not awaited: a change that has to wait, such as for a confirmation, needs
  // a route of its own.
  const change = (rest: string, apply: (account: PoolAccount, body: Call['body']) => void) =>
    post(`${ONE}/${rest}`, (call) => {
      apply(own(call), call.body);
      return { data: recordOf(own(call), call) };
    });

  get('/v2/mining-pool/settings', (call): { data: MiningPoolSettings } => ({
    data: {
      ...STRATUM,
      accountsLimit: ACCOUNTS_LIMIT,
      watcherLinksLimit: LINKS_LIMIT,
      fppsHashRate: FPPS_RATE,
      fees: SCHEME_FEES,
      rewardCurrencies: Object.entries(CURRENCY_FEES).map(([ticker, feeRate]) => ({
        ...currencyOf(ticker, call),
        feeRate,
      })),
      businessDepId: 'mining-pool',
    },
  }));

  get(ACCOUNTS, (call) => ({ data: pool.of(call.account).map((each) => recordOf(each, call)) }));
  post(ACCOUNTS, (call) => ({
    data: recordOf(pool.create(call.account, call.body.name, call.body.referralCode), call),
  }));
  routes.delete(ONE, (call) => pool.delete(own(call)));

  get(`${ONE}/settings`, (call) => {
    // Counts only workers that are hashing now, unlike `workersCount`, which includes those
    // offline. All of them are reported under the first address.
    const connected = own(call).workers.filter((each) => hashrateAt(each, clock.now()) > 0).length;
    return {
      data: Object.values(STRATUM).map((url) => ({
        url,
        workers: url === STRATUM.address1 ? connected : 0,
      })),
    };
  });

  change('note', (account, { note }) => {
    account.note =
      typeof note === 'string' && note.length <= 100
        ? note
        : failField('note', 'Use 100 characters at most');
  });

  change('scheme', (account, { payoutScheme }) => {
    if (payoutScheme !== 'fpps' && payoutScheme !== 'pplns')
      return failField('payoutScheme', 'Unknown scheme');
    // Only FPPS needs permission; the way back to PPLNS is always open.
    if (payoutScheme === 'fpps' && !account.isFppsAllowed) fail(403, 'Ask us for FPPS first');
    account.scheme = payoutScheme;
  });

  change('reward-currency', (account, { currency }) => {
    if (currency !== 'BTC' && currency !== 'USDT') return failField('currency', 'Unknown currency');
    if (account.address !== null) fail(409, 'An outside address receives BTC only');
    // Rewards still pending will be paid in this currency too, because `pay` reads it at payment.
    account.ticker = currency;
  });

  get(`${ONE}/payout-destination`, (call) => ({ data: payoutRecord(own(call)) }));

  post(`${ONE}/payout-destination`, async (call) => {
    const account = own(call);
    const { address: typed, destination } = call.body;
    if (destination === 'main_balance') {
      // Awaited before the change, so a failed confirmation leaves the old address in place.
      await twoFaConfirm(call, exchange, 'factorOrEmail', {
        type: 'mining-pool-payout',
        typeId: account.name,
      });
      account.address = null;
    } else {
      if (typeof typed !== 'string') return failField('address', 'Enter an address');
      // The address as read, not as typed, is what the whitelist is asked about and what is
      // stored.
      const address = addressRead(exchange.networks.get('BTC', 'BTC'), typed);
      // This and the whitelist check come before the confirmation, so a request that is bound to
      // fail never gets that far.
      if (account.ticker !== 'BTC') fail(409, 'An outside address receives BTC only');
      if (!exchange.product(Whitelists).allows(account.owner, 'BTC', address))
        failField('address', 'This address is not on your whitelist');
      await twoFaConfirm(call, exchange, 'factor');
      account.address = address;
    }
    return { data: payoutRecord(account) };
  });

  post(`${ONE}/alerts`, (call) => {
    const account = own(call);
    // Kept for workers to come, while `alertSet` gives it to the present ones, replacing any
    // limits of their own.
    account.alertPercent = percentRead(call.body.value);
    pool.alertSet(account, account.workers, { percent: account.alertPercent });
  });

  post(`${ONE}/alerts/workers/:worker`, (call) => {
    const account = own(call);
    const { type, value } = call.body;
    const worker =
      account.workers.find(({ name }) => name === call.params.worker) ??
      fail(404, 'No such worker');
    // Concerns this worker alone; the account's default stays. An absolute value arrives in hashes
    // a second and is stored in GH/s: 95000000000000 becomes 95,000. Any other type is read as a
    // percentage.
    pool.alertSet(
      account,
      [worker],
      type === 'absolute'
        ? { limit: hashrateFromHashes(valueRead(value)) }
        : { percent: percentRead(value) },
    );
  });
}
