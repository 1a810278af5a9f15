/*
 * Lists the offers for buying USDT from other people, one for each p2p provider that isn't
 * restricted for the account, with a fixed rate by currency.
 */
import type { P2pDepositSetting } from '#/features/buyCrypto/core/api/estimate';
import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';
import { Providers } from './providers';

/** What sellers ask for one USDT. */
const RATES: Record<string, string> = { UAH: '41.87', GEL: '2.82', TRY: '35.4' };

export function p2pRatesRoutes({ get }: Routes, { product }: Exchange) {
  get('/v2/p2p/deposits/settings/deposit', ({ account }): { data: P2pDepositSetting[] } => {
    const providers = product(Providers);
    const restricted = providers.restricted.get(account) ?? [];
    // Every p2p provider's currency needs an entry in `RATES`, as the assertion skips the check.
    // Limits that are null become undefined, which JSON leaves out.
    const data = providers.list
      .filter(({ id, kind }) => kind === 'p2p' && !restricted.includes(id))
      .map(({ terms, ticker }) => ({
        from: ticker,
        to: 'USDT',
        rate: RATES[ticker]!,
        minAmount: terms.minAmount ?? undefined,
        maxAmount: terms.maxAmount ?? undefined,
      }));
    return { data };
  });
}
