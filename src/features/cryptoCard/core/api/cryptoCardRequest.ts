import { type HttpContract, httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import type { HttpReadContext } from '#/shared/api/core/http/httpRead';
import type { QueryEnabledContext } from '#/shared/api/core/query/queryConfig';
import { featureIsVisible } from '#/shared/other/features/featureStatus';

export type CryptoCardAccountRef = { accountId: string };
export type CryptoCardRef = { accountId: string; cardId: string };
export type CryptoCardProviderRef = { provider: CryptoCardAccountProvider };

export type CryptoCardAmount = { amount: string; currency: string };

/** What the card service answers. Given a query's context, it is aborted with the query. */
export function cryptoCardRequest<Data = void>(
  contract: HttpContract,
  context?: HttpReadContext,
): Promise<Data> {
  const scope = context && apiScopeFromQuery(context);
  return httpContractExecute<Data>(contract, { scope });
}

/** For a signed-in user to whom the card isn't hidden. */
export function whenCardIsOffered({ features, isLoggedIn }: QueryEnabledContext): boolean {
  return isLoggedIn && featureIsVisible(features.cryptoCard);
}
