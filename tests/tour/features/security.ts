/*
 * Opens the security screens and changes the account behind them directly in the exchange, as if
 * from another phone: a second factor is set, an anti-phishing word added, an address whitelisted.
 */
import { addressMake } from '../../../exchange/engine/money/networkTable';
import { SEED_TOTP_SECRET } from '../../../exchange/engine/seed';
import { Whitelists } from '../../../exchange/features/whitelist';
import type { Lookup, Stops } from '../Stop';

const wordChange = ({ account, exchange }: Lookup) =>
  exchange.antiPhishingCodes.add(account, 'lighthouse');

export const stops: Stops = {
  Account2FA: {
    email: 'factors@korvex.test',
    balances: {},
    // The account starts by its own email and with no balances; the seed's secret then turns its
    // state over while the screen is open.
    later: ({ account, exchange }) => exchange.totps.set(account, SEED_TOTP_SECRET),
  },
  AntiPhishingHistory: { later: wordChange },
  AntiPhishingMain: { later: wordChange },
  Whitelist: {
    // The entry is pushed into the account's own list, without a request. Its time comes from the
    // exchange's clock, in seconds, since the tour moves that clock forward.
    later: ({ account, exchange }) =>
      exchange
        .product(Whitelists)
        .of(account)
        .addresses.push({
          address: addressMake('BTC', 'added elsewhere'),
          createdAt: exchange.clock.seconds(),
          description: 'Cold wallet',
          ticker: 'BTC',
        }),
  },
  PinCode: { params: { mode: 'create', goBack: true } },
};
