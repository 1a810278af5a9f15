/*
 * Names the references and amounts that card requests share, and holds the one rule for when a
 * card query may run. `whenCardIsOffered` takes the query's own context, so a query config can use
 * it directly as `enabled`.
 */
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import type { QueryEnabledContext } from '#/shared/api/core/query/queryConfig';
import { featureIsVisible } from '#/shared/other/features/featureStatus';

export type CryptoCardAccountRef = { accountId: string };
export type CryptoCardRef = { accountId: string; cardId: string };
export type CryptoCardProviderRef = { provider: CryptoCardAccountProvider };

export type CryptoCardAmount = { amount: string; currency: string };

/** For a signed-in user to whom the card isn't hidden. */
export function whenCardIsOffered({ features, isLoggedIn }: QueryEnabledContext): boolean {
  return isLoggedIn && featureIsVisible(features.cryptoCard);
}
