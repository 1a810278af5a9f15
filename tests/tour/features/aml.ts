/*
 * Opens the AML screens on the account's checks. The details stop takes the last record, so the
 * account needs at least one.
 */
import { addressMake } from '../../../exchange/engine/money/networkTable';
import { AmlChecks } from '../../../exchange/features/aml';
import type { Stops } from '../Stop';

export const stops: Stops = {
  AmlCheckHistory: {
    later: ({ account, exchange }) =>
      exchange.product(AmlChecks).create(account, 'BTC', addressMake('BTC', 'checked elsewhere')),
  },
  AmlCheckDetails: {
    params: ({ account, exchange }) => ({
      id: exchange.product(AmlChecks).records.of(account).at(-1)!.id,
    }),
  },
};
