/*
 * Finds out whether a card is already in Google Pay and whether it can still be added. The native
 * module is asked by the card's last digits, and its answer is reduced to an active token, a
 * partial one or null. Two queries cache that answer, for one card or for a list, and
 * cryptoCardCanProvision combines it with the card's own state.
 */
import { GooglePayProvisioningModule } from '#/platform/GooglePayProvisioningModule';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { DURATION_INFINITY } from '#/shared/time/duration';
import type { CryptoCardRecord } from './api/cryptoCards';
import { cryptoCardLastDigits } from './cryptoCardLastDigits';
import { cryptoCardIsDisposable, cryptoCardIsUnusable } from './cryptoCardRules';

export const CryptoCardTokenStatus = { Active: 0, Partial: 1 } as const;
export type CryptoCardTokenStatus = EnumValue<typeof CryptoCardTokenStatus>;

/** A card in the phone's wallet. A partial token still waits for the wallet's identity check. */
type CryptoCardToken = { status: CryptoCardTokenStatus; tag: 'android'; tokenId: string };

async function cryptoCardProvisioningInfo(
  maskedCardNumber: string,
): Promise<CryptoCardToken | null> {
  // The module gets digits only: a masked number such as "**** 1234" is looked up as "1234".
  const token = await GooglePayProvisioningModule.tokenStatusGet(
    cryptoCardLastDigits(maskedCardNumber),
  );
  if (!token.found) return null;
  const found = { tag: 'android', tokenId: token.id } as const;
  if (token.status === 'Active') return { ...found, status: CryptoCardTokenStatus.Active };
  if (token.status === 'NeedsIdentityVerification')
    return { ...found, status: CryptoCardTokenStatus.Partial };
  // A token in some other state counts as no token, so the card can be offered to the wallet
  // again.
  return null;
}

export function cryptoCardCanProvision(
  card: CryptoCardRecord,
  token: CryptoCardToken | null | undefined,
): boolean {
  // Only an active token rules the card out. A partial one doesn't, nor does null or a token that
  // is still undefined while its query loads.
  return (
    !cryptoCardIsDisposable(card) &&
    !cryptoCardIsUnusable(card) &&
    token?.status !== CryptoCardTokenStatus.Active
  );
}

/** Never stale: whoever shows it invalidates it when the user comes back from the wallet. */
export function cryptoCardProvisioningInfoQuery(maskedCardNumber: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardProvisioningInfoQuery, { maskedCardNumber }),
    queryFn: () => cryptoCardProvisioningInfo(maskedCardNumber),
    staleTime: DURATION_INFINITY,
  });
}

/** The same for several cards, by their ids. */
export function cryptoCardAccountProvisioningInfoQuery(cards: CryptoCardRecord[]) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardAccountProvisioningInfoQuery, cards),
    queryFn: async () => {
      const tokens: Record<string, CryptoCardToken | null> = {};
      // One lookup at a time; if one rejects, the whole query fails and no partial record is
      // returned.
      for (const card of cards)
        tokens[card.id] = await cryptoCardProvisioningInfo(card.maskedCardNumber);
      return tokens;
    },
    staleTime: DURATION_INFINITY,
  });
}
