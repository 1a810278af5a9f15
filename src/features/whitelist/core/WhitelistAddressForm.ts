/*
 * Builds the zod schema that checks a new whitelist address before it is sent. Both cross-field
 * checks report on `address`, though they also depend on `ticker`.
 */
import { z } from 'zod';
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import type { WhitelistAddress } from './api/whitelist';

const required = z.string().superRefine(validationNotEmpty);

export type WhitelistAddressForm = { address: string; description: string; ticker: string };

/** The address has to be new, and look like one on a network of the currency; the exchange knows its checksum. */
export function whitelistAddressSchema(
  currencies?: CurrencyCache,
  known: Pick<WhitelistAddress, 'address' | 'ticker'>[] = [],
) {
  // Address and ticker are compared as a pair and exactly: an address known for one ticker is
  // still new for another.
  const isNew = ({ address, ticker }: WhitelistAddressForm) => {
    return !known.some((each) => each.address === address && each.ticker === ticker);
  };
  // One matching network is enough. An empty address passes, being left to `required`, and so does
  // a currency whose networks aren't known, since there is no pattern to compare with.
  const isAlike = ({ address, ticker }: WhitelistAddressForm) => {
    const networks = Object.values(currencyCacheGetMeta(currencies, ticker)?.networks ?? {});
    return (
      !address ||
      networks.length === 0 ||
      networks.some(({ addressPattern }) => new RegExp(addressPattern).test(address))
    );
  };
  return z
    .object({ address: required, description: z.string(), ticker: required })
    .refine(isNew, { path: ['address'], error: () => t('whitelist.add.known') })
    .refine(isAlike, {
      path: ['address'],
      // The message names the ticker that was submitted, read from the checked input.
      error: ({ input }) =>
        t('whitelist.add.otherNetwork', { ticker: (input as WhitelistAddressForm).ticker }),
    });
}
