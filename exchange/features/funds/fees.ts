/*
 * Builds the public list of fees from the exchange's networks and payment providers, currency by
 * currency. Each network gives one entry, and each provider then either completes the entry of its
 * bank network or adds its own. The list is put together anew on every request, so it shows the
 * current terms.
 */
import type { FeesEntry } from '#/features/fees/core/feesList';
import type { Exchange } from '../../engine/Exchange';
import type { Network } from '../../engine/money/networks';
import type { Routes } from '../../server/routes';
import { type Provider, Providers } from '../payments/providers';

/** Providers only bring money in. */
function providerEntryOf({ id, name, terms, ticker }: Provider): FeesEntry {
  const { fixedFee, flexMaxFee, flexMinFee, flexPercent, maxAmount, minAmount } = terms;
  return {
    ticker,
    code: id,
    name: `${ticker} ${name}`,
    network: null,
    isFiat: true,
    isStable: false,
    isDepositable: true,
    isWithdrawal: false,
    depositFee: {
      fixed: fixedFee,
      percentFlex: flexPercent,
      minFlex: flexMinFee,
      maxFlex: flexMaxFee,
    },
    depositLimit: { minAmount, maxAmount },
    withdrawFee: {},
    withdrawLimit: {},
  };
}

export function feesRoutes({ get }: Routes, { currencies, networks, product }: Exchange) {
  const entryOf = (network: Network, isStable: boolean): FeesEntry => {
    // The fields named here are kept out of the spread, so address patterns, confirmations and
    // memo rules don't reach the answer.
    const { addressPattern, confirmations, isBank, memo, name, ...terms } = network;
    return {
      ...terms,
      name: `${network.ticker} ${name}`,
      network: isBank ? null : name,
      isFiat: isBank,
      isStable,
    };
  };

  get('/v2/fees', (): { data: FeesEntry[] } => ({
    data: currencies.flatMap(({ kind, ticker }) => {
      const entries = networks.of(ticker).map((network) => entryOf(network, kind === 'stable'));
      for (const provider of product(Providers).list.filter((each) => each.ticker === ticker)) {
        const entry = providerEntryOf(provider);
        const { code: id, depositFee, depositLimit } = entry;
        // Money comes in by a bank network through that network's provider: they are one entry.
        const bank = entries.find(({ code }) => provider.id.startsWith(`${ticker}_${code}_`));
        // Keeps the bank's withdrawal terms and takes the provider's deposit terms and id. With
        // ticker EUR and code SEPA, an id that starts with EUR_SEPA_ matches. The code is then the
        // provider's id, so a second provider of that network no longer matches and gets its own
        // entry.
        if (bank) Object.assign(bank, { code: id, depositFee, depositLimit });
        else entries.push(entry);
      }
      return entries;
    }),
  }));
}
