/*
 * Holds the terms of P2P trade for each fiat currency and joins them with the payment providers,
 * which supply limits and access. One function lists the markets open to an account, for the pages
 * and settings; the other finds the single market for an order, or refuses it. Both trade
 * directions use the same markets and rates.
 */
import type { P2pSetting } from '#/features/p2p/core/p2pSettings';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { Providers } from '../payments/providers';

/** Sellers and buyers deal in nothing else. */
export const P2P_CRYPTO = 'USDT';

/** How P2P express works in one fiat currency. Its limits are its provider's. */
export type P2pMarket = {
  /** For one USDT. */
  rate: string;
  /**
   * Decides how the user's own side is read: a card token, an IBAN or a number of 15 to 34 digits.
   */
  destination: 'card' | 'iban' | 'account';
  country: string;
  seller: { requisite: string; name: string };
};

/**
 * The keys are of unknown type so that raw request values can be looked up; one that isn't a
 * listed ticker finds nothing.
 */
const MARKETS = new Map<unknown, P2pMarket>([
  [
    'UAH',
    {
      rate: '41.87',
      destination: 'card',
      country: 'UA',
      seller: { requisite: '4000056655665556', name: 'Olena Koval' },
    },
  ],
  [
    'GEL',
    {
      rate: '2.82',
      destination: 'iban',
      country: 'GE',
      seller: { requisite: 'GE29NB0000000101904917', name: 'Giorgi Beridze' },
    },
  ],
  [
    'TRY',
    {
      rate: '35.4',
      destination: 'account',
      country: 'TR',
      seller: { requisite: '0006100519786457841326', name: 'Deniz Kaya' },
    },
  ],
]);

const FLOWS = { card: 'card', iban: 'tbc_iban', account: 'numeric_account' };

/** Those that are open to an account. */
export function p2pMarkets({ product }: Exchange, account: Account) {
  // Every P2P provider needs an entry in MARKETS for its ticker; without one the result would lack
  // a rate and a destination.
  const { list, restricted } = product(Providers);
  return list
    .filter(({ id, kind }) => kind === 'p2p' && !restricted.get(account)?.includes(id))
    .map((provider) => ({ ...MARKETS.get(provider.ticker)!, provider }));
}

/** Refuses what the account may not use. */
export function p2pMarketGet(
  { product }: Exchange,
  account: Account,
  fiat: unknown,
  crypto: unknown,
) {
  // Unsupported currencies get 422 first. A provider that exists but is closed to the account is
  // refused by `usable`.
  const providers = product(Providers);
  const market = MARKETS.get(fiat);
  const provider = providers.of(fiat).find(({ kind }) => kind === 'p2p');
  if (!market || !provider || crypto !== P2P_CRYPTO) {
    return fail(422, 'P2P express doesn’t deal in these currencies');
  }
  return { ...market, provider: providers.usable(account, provider.id) };
}

export function p2pSettingsRoutes({ get }: Routes, exchange: Exchange) {
  // Only `from` and `to` swap with the direction. The rate stays fiat for one USDT, and the limits
  // stay in fiat.
  const settings = (account: Account, type: P2pSetting['type']): { data: P2pSetting[] } => ({
    data: p2pMarkets(exchange, account).map(({ country, destination, provider, rate }) => ({
      type,
      from: type === 'deposit' ? provider.ticker : P2P_CRYPTO,
      to: type === 'deposit' ? P2P_CRYPTO : provider.ticker,
      paymentMethod: destination === 'card' ? 'card' : 'bank_transfer',
      validationFlow: [FLOWS[destination]],
      rate,
      minAmount: provider.terms.minAmount!,
      maxAmount: provider.terms.maxAmount!,
      countries: [country],
    })),
  });

  get('/v2/p2p/deposits/settings/deposit', ({ account }) => settings(account, 'deposit'));
  get('/v2/p2p/withdraws/settings', ({ account }) => settings(account, 'withdraw'));
}
