import { oauthJWTGenerate } from '#/features/oauth/core/api/oauthJWTGenerate';
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { recordsWhole } from '#/shared/api/core/http/recordsWhole';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { buyCryptoMaskCardNumber, type SavedCard } from '../savedCard';

export type CardRegistration = {
  cardName: string;
  /** Digits only. */
  cardNumber: string;
  expiryMonth: string;
  /** Four digits. */
  expiryYear: string;
  firstName: string;
  lastName: string;
  isSaveCard: boolean;
  targetOperation: 'deposit';
};

/** The pass that names the user to the card service. */
async function getAuthJwt(scope?: ApiScope): Promise<string> {
  return (await httpExecute<{ token: string }>(oauthJWTGenerate(), { scope })).token;
}

type CardRequest = Pick<HttpRequest, 'acts' | 'body' | 'method'> & {
  path: string;
  scope?: ApiScope;
};

/** Each request has a pass of its own. */
async function cardServiceExecute<Data>({ path, scope, ...request }: CardRequest): Promise<Data> {
  const headers = { Authorization: await getAuthJwt(scope) };
  const url = { origin: 'fiatService', path } as const;
  return httpExecute<Data>({ ...request, url, headers }, { scope });
}

export function buyCryptoSavedCardsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(buyCryptoSavedCardsQuery),
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const request = { method: 'GET', path: '/card/list/chd', scope } as const;
      const cards = await cardServiceExecute<SavedCard[]>(request);
      return recordsWhole(cards, ['token'], () => ({ cardNumber: '', expirationDate: '' }));
    },
  });
}

/** The card last added without saving. It lives in the cache alone. */
export function buyCryptoOneTimeCardQuery() {
  return queryConfigMake<SavedCard | null>({
    queryKey: queryKeyMake(buyCryptoOneTimeCardQuery),
    queryFn: async () => null,
    staleTime: Number.POSITIVE_INFINITY,
  });
}

/** For after a payment. True when the token was the one-time card's. */
export function buyCryptoOneTimeCardForget(token: string | undefined): boolean {
  const isOneTime = !!token && queryGet(buyCryptoOneTimeCardQuery())?.token === token;
  if (isOneTime) queryUpdate(buyCryptoOneTimeCardQuery(), null);
  return isOneTime;
}

function cardFind(
  token: string | undefined,
  oneTime: SavedCard | null | undefined,
  saved: SavedCard[] = [],
): SavedCard | undefined {
  return token
    ? [...(oneTime ? [oneTime] : []), ...saved].find((card) => card.token === token)
    : undefined;
}

export function useBuyCryptoCard(token: string | undefined): SavedCard | undefined {
  const oneTime = useQuery(buyCryptoOneTimeCardQuery()).data;
  const saved = useQuery(buyCryptoSavedCardsQuery()).data;
  return cardFind(token, oneTime, saved);
}

/** "buyCryptoCardToken" names new and removed cards alike: its listeners ask here which it is. */
export function buyCryptoCardGet(token: string | undefined): SavedCard | undefined {
  return cardFind(
    token,
    queryGet(buyCryptoOneTimeCardQuery()),
    queryGet(buyCryptoSavedCardsQuery()),
  );
}

export function buyCryptoSavedCardMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(buyCryptoSavedCardMutation),
    mutationFn: (body: CardRegistration) =>
      cardServiceExecute<{ token: string }>({
        method: 'POST',
        // One that isn't kept pays once, and nobody finds it anywhere.
        acts: body.isSaveCard ? undefined : false,
        path: '/card',
        body,
      }),
    changes: [buyCryptoSavedCardsQuery],
    onSuccess: ({ token }, { cardName, cardNumber, expiryMonth, expiryYear, isSaveCard }) => {
      const card = {
        cardName,
        cardNumber: buyCryptoMaskCardNumber(cardNumber),
        expirationDate: `${expiryMonth}/${expiryYear}`,
        token,
      };
      if (!isSaveCard) return queryUpdate(buyCryptoOneTimeCardQuery(), card);
      // The screen that is told the token finds the card before the list has come again.
      queryUpdate(buyCryptoSavedCardsQuery(), [
        card,
        ...(queryGet(buyCryptoSavedCardsQuery()) ?? []),
      ]);
    },
  });
}

export function buyCryptoCvvPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(buyCryptoCvvPatchMutation),
    mutationFn: ({ cvv, token }: { cvv: string; token: string }) =>
      cardServiceExecute({ method: 'PATCH', acts: false, path: '/card/cvv', body: { cvv, token } }),
    changes: [],
  });
}

export function savedCardDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(savedCardDeleteMutation),
    mutationFn: ({ cardToken }: { cardToken: string }) =>
      cardServiceExecute({
        method: 'DELETE',
        path: `/card/${pathSegmentEncode(cardToken, 'A card needs its token')}`,
      }),
    changes: [buyCryptoSavedCardsQuery],
    onSuccess: (_answer, { cardToken }) => {
      queryUpdate(buyCryptoSavedCardsQuery(), (cards) =>
        cards.filter(({ token }) => token !== cardToken),
      );
    },
  });
}
