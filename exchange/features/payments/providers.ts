/*
 * Keeps the table of fiat payment methods with their limits and fees, and the rules for using
 * them. Each row joins a currency with a kind of payment, and its id is built from both. Providers
 * finds rows by id or currency and decides whether an account may use one, from the restrictions
 * set on it and its identity checks. The separate functions then narrow the terms to a card
 * scheme, test an amount against the limits and work out the fee.
 */
import type {
  BuyCryptoMethod,
  BuyCryptoSettings,
} from '#/features/buyCrypto/core/buyCryptoSettings';
import type { DepositProvider } from '#/features/deposit/core/depositSettings';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { Verifications } from '../verification/Verifications';

type ProviderKind = 'wallet' | 'card' | 'sepa' | 'bank' | 'zen' | 'p2p';

/** One way in for one fiat currency. */
export type Provider = {
  id: string;
  ticker: string;
  kind: ProviderKind;
  name: string;
  terms: DepositProvider;
};

/**
 * The first item ends the provider's id, so EUR and CHECKOUT give EUR_CHECKOUT. Such ids are also
 * written out elsewhere, as for SEPA, and must change together with these endings.
 */
const KINDS: Record<ProviderKind, [idEnd: string, name: string]> = {
  wallet: ['GOOGLE_PAY', 'Google Pay'],
  card: ['CHECKOUT', 'Bank card'],
  sepa: ['SEPA_CLEAR_JUNCTION', 'SEPA transfer'],
  bank: ['IVY_OPEN_BANKING', 'Instant bank transfer'],
  zen: ['ZEN', 'Zen'],
  p2p: ['P2P_EXPRESS_WEPAY', 'P2P express'],
};

/** What each is called where crypto is bought. */
const PURCHASE_METHODS: Partial<Record<ProviderKind, BuyCryptoMethod>> = {
  wallet: 'GOOGLE_PAY',
  card: 'CHECKOUT',
  bank: 'IVY_OPEN_BANKING',
  zen: 'ZEN',
  p2p: 'P2P_EXPRESS',
};

function provider(ticker: string, kind: ProviderKind, terms: DepositProvider): Provider {
  const [idEnd, name] = KINDS[kind];
  return { id: `${ticker}_${idEnd}`, ticker, kind, name, terms };
}

/**
 * Visa's terms also stand at the top level, where they serve when the scheme is unknown.
 * Mastercard starts from them, then replaces the limits and the percentage and adds a fixed fee.
 */
function cardTerms(): DepositProvider {
  const priority = 80;
  const Visa = { priority, minAmount: '10', maxAmount: '10000', flexPercent: '1.8' };
  const Mastercard = {
    ...Visa,
    minAmount: '15',
    maxAmount: '8000',
    flexPercent: '2',
    fixedFee: '0.25',
  };
  return { ...Visa, options: { additional: { Visa, Mastercard }, isNeedBillingInfo: true } };
}

function providersMake(): Provider[] {
  const limits = (priority: number, minAmount: string, maxAmount: string) => ({
    priority,
    minAmount,
    maxAmount,
  });
  return [
    provider('EUR', 'wallet', {
      ...limits(100, '10', '5000'),
      flexPercent: '1.5',
      fixedFee: '0.25',
    }),
    provider('EUR', 'card', cardTerms()),
    provider('EUR', 'sepa', { ...limits(60, '10', '100000'), flexPercent: '0' }),
    provider('EUR', 'bank', {
      ...limits(90, '10', '20000'),
      flexPercent: '0.5',
      flexMinFee: '0.5',
    }),
    provider('EUR', 'zen', { ...limits(40, '5', '10000'), flexPercent: '1' }),
    provider('USD', 'card', cardTerms()),
    provider('UAH', 'p2p', limits(20, '500', '50000')),
    provider('GEL', 'p2p', limits(20, '30', '5000')),
    provider('TRY', 'p2p', limits(20, '500', '100000')),
  ];
}

/** The percentage within its bounds and the fixed part, rounded up to a cent. */
export function providerFee(terms: DepositProvider, amount: Decimal): Decimal {
  // A wallet payment of 10.10 costs 1.5%, or 0.1515, plus 0.25, which makes 0.4015 and is rounded
  // up to 0.41. A bank payment of 40 would cost 0.20 but is lifted to the minimum of 0.50. Missing
  // bounds count as zero and infinity, so they change nothing.
  const flexible = amount.times(terms.flexPercent ?? 0).div(100);
  const bounded = Decimal.min(
    Decimal.max(flexible, terms.flexMinFee ?? 0),
    terms.flexMaxFee ?? Number.POSITIVE_INFINITY,
  );
  return bounded.plus(terms.fixedFee ?? 0).toDecimalPlaces(2, Decimal.ROUND_UP);
}

export function providerLimitsCheck(
  { minAmount, maxAmount }: DepositProvider,
  amount: Decimal,
  ticker: string,
) {
  // Both limits are themselves allowed: with a minimum of 15, 15 passes and 14.99 fails. A limit
  // that is not set is not checked.
  if (minAmount && amount.lt(minAmount))
    failField('amount', `The minimum is ${minAmount} ${ticker}`);
  if (maxAmount && amount.gt(maxAmount))
    failField('amount', `The maximum is ${maxAmount} ${ticker}`);
}

/** The terms that hold for cards of one scheme. */
export function providerTermsFor({ terms }: Provider, scheme: string | undefined): DepositProvider {
  // The schedules are taken out, so the result describes one scheme only, while other options such
  // as the need for billing details are kept. Mastercard gets its minimum of 15 here; an unknown
  // scheme, or a provider without schedules, gets the general terms.
  const { additional, ...options } = terms.options ?? {};
  return { ...((scheme && additional?.[scheme]) || terms), options };
}

/** The one table behind the settings, the fees and the checks of fiat payments. */
export class Providers {
  readonly list = providersMake();
  /** The ids that an account may not use. */
  readonly restricted = new Map<Account, string[]>();

  constructor(private readonly exchange: Exchange) {}

  of(ticker: unknown): Provider[] {
    // A currency without providers, or a value that is no ticker, gives an empty list.
    return this.list.filter((each) => each.ticker === ticker);
  }

  /** By which each fiat currency buys crypto. */
  purchaseMethods(except?: ProviderKind): BuyCryptoSettings['fiat'] {
    const fiat: BuyCryptoSettings['fiat'] = {};
    for (const { id, kind, ticker } of this.list) {
      // Kinds without a purchase method, such as SEPA, are skipped along with the excepted kind.
      // The rest are grouped by currency, so UAH becomes an entry with P2P_EXPRESS leading to
      // UAH_P2P_EXPRESS_WEPAY.
      const method = kind !== except && PURCHASE_METHODS[kind];
      if (method) fiat[ticker] = { ...fiat[ticker], [method]: id };
    }
    return fiat;
  }

  get(id: unknown): Provider {
    return this.list.find((each) => each.id === id) ?? fail(404, 'Unknown payment method');
  }

  /** Banks want to know more of a customer than blockchains do. */
  termsOf(account: Account | null, { kind, terms }: Provider): DepositProvider {
    // Only bank and SEPA payments depend on the fiat verification. Without an account there is
    // nothing to check, so the plain terms are given.
    const isOpen =
      !account ||
      !(kind === 'bank' || kind === 'sepa') ||
      this.exchange.product(Verifications).opens(account, 'fiat');
    // The flag goes on a copy, because the table's terms are shared and a change in place would
    // mark the method for every account.
    return isOpen
      ? terms
      : { ...terms, options: { ...terms.options, isNeedAdditinalKYCVerification: true } };
  }

  /** The same, but only when this account may use it. */
  usable(account: Account, id: unknown): Provider {
    // An unknown id fails with 404 before the account is looked at. The restriction comes next and
    // the identity check last, which decides the message a user sees when both apply.
    const found = this.get(id);
    if (this.restricted.get(account)?.includes(found.id)) {
      fail(403, 'This payment method isn’t available to you');
    }
    if (this.termsOf(account, found).options?.isNeedAdditinalKYCVerification) {
      fail(403, 'This payment method needs a further identity check');
    }
    return found;
  }
}
