/*
 * Registers, lists, updates and deletes cards at the card service, fetching a new JWT for each
 * request. Two caches hold the known cards: the service's list of saved ones, and a single slot
 * for a card used without saving, which no request can bring back. Lookups by token search both,
 * so a caller needn't know which kind it holds. After a registration or a deletion the caches are
 * changed at once, without waiting for the list to be fetched again.
 */
import { oauthJWTGenerate } from '#/features/oauth/core/api/oauthJWTGenerate';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import { type ApiScope, apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { buyCryptoMaskCardNumber, formatCardNumberDisplay, type SavedCard } from '../savedCard';

export type CardRegistration = {
  cardName: string;
  /** Digits only. */
  cardNumber: string;
  /**
   * Sent and cached as given, so a leading zero is there only if the caller put it in.
   */
  expiryMonth: string;
  /** Four digits. */
  expiryYear: string;
  firstName: string;
  lastName: string;
  /**
   * Also decides where the card is kept here: true puts it in the saved list, false in the
   * one-time slot.
   */
  isSaveCard: boolean;
  targetOperation: 'deposit';
};

/** The pass that names the user to the card service. */
async function getAuthJwt(scope?: ApiScope): Promise<string> {
  return (await httpExecute<{ token: string }>(oauthJWTGenerate(), { scope })).token;
}

/** What leads to the service. Each request has a pass of its own. */
async function cardServiceAddress(path: string, scope?: ApiScope) {
  const headers = { Authorization: await getAuthJwt(scope) };
  return { url: { origin: 'fiatService', path }, headers } as const;
}

async function cardServiceSend(
  path: string,
  request: Pick<HttpRequest, 'acts' | 'body' | 'method'>,
): Promise<void> {
  // The address is spread last, so its url and headers stand; the parameter's type doesn't offer
  // callers those two fields.
  await httpExecute({ ...request, ...(await cardServiceAddress(path)) });
}

export function buyCryptoSavedCardsQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(buyCryptoSavedCardsQuery),
    queryFn: async (context) => {
      // One scope serves both requests, the one for the JWT and the one for the list.
      const scope = apiScopeFromQuery(context);
      const address = await cardServiceAddress('/card/list/chd', scope);
      const asked = { method: 'GET', ...address } as const;
      // A null answer is let through and counts as an empty list.
      const cards = await httpExecute<SavedCard[] | null>(asked, { orNull: true, scope });
      return recordsWhole(cards ?? [], ['token'], () => ({ cardNumber: '', expirationDate: '' }));
    },
  });
}

/** The card last added without saving. It lives in the cache alone. */
export function buyCryptoOneTimeCardQuery() {
  return queryConfigMake<SavedCard | null>({
    queryKey: queryKeyMake(buyCryptoOneTimeCardQuery),
    // There is nothing to fetch: the card is put in by queryUpdate after a registration. The
    // infinite staleTime matters because a refetch would replace the card with null.
    queryFn: async () => null,
    staleTime: Number.POSITIVE_INFINITY,
  });
}

/** For after a payment. True when the token was the one-time card's. */
export function buyCryptoOneTimeCardForget(token: string | undefined): boolean {
  // Without the check for a token, an undefined one would equal the missing token of an empty slot
  // and pass for a one-time card.
  const isOneTime = !!token && queryGet(buyCryptoOneTimeCardQuery())?.token === token;
  if (isOneTime) queryUpdate(buyCryptoOneTimeCardQuery(), null);
  return isOneTime;
}

function cardFind(
  token: string | undefined,
  oneTime: SavedCard | null | undefined,
  saved: SavedCard[] = [],
): SavedCard | undefined {
  // The one-time card is searched first, so it wins if a token is in both places. A cache without
  // data counts as empty.
  return token
    ? [...(oneTime ? [oneTime] : []), ...saved].find((card) => card.token === token)
    : undefined;
}

/**
 * Subscribes to both queries, so the component gets the card when either of them brings it.
 */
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

/** A card that is kept is in the list, whether or not the answer has named it. */
async function cardListedFind(mask: string): Promise<string | undefined> {
  // The card is already registered by now. A failed list therefore counts as empty and costs only
  // the token, instead of making the registration look failed.
  const cards = await queryFetch(buyCryptoSavedCardsQuery()).catch(() => []);
  // Cards are compared by their masked numbers. Two cards can share a mask, and then the last one
  // in the list is taken.
  return cards.findLast(({ cardNumber }) => formatCardNumberDisplay(cardNumber) === mask)?.token;
}

/** Resolves with the card's token, unless that can't be known. */
export function buyCryptoSavedCardMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(buyCryptoSavedCardMutation),
    mutationFn: async (body: CardRegistration) => {
      const address = await cardServiceAddress('/card');
      const request = { ...address, method: 'POST', body } as const;
      // One that isn't kept pays once, and nobody finds it anywhere.
      if (!body.isSaveCard) return httpAsk<{ token: string }>(request, ['token']);
      // The answer may lack the token in spite of its type; then the list is searched for the
      // masked number.
      const { token } = await httpExecute<{ token: string }>(request);
      return { token: token ?? (await cardListedFind(buyCryptoMaskCardNumber(body.cardNumber))) };
    },
    changes: [buyCryptoSavedCardsQuery],
    onSuccess: ({ token }, { cardName, cardNumber, expiryMonth, expiryYear, isSaveCard }) => {
      // No lookup could find a card without a token, so neither cache is touched.
      if (!token) return;
      // Only the masked number goes into the cache. Month `05` and year `2030` become `05/2030`.
      const card = {
        cardName,
        cardNumber: buyCryptoMaskCardNumber(cardNumber),
        expirationDate: `${expiryMonth}/${expiryYear}`,
        token,
      };
      // There is one slot, so this replaces any earlier one-time card.
      if (!isSaveCard) return queryUpdate(buyCryptoOneTimeCardQuery(), card);
      // The screen that is told the token finds the card before the list has come again.
      const others = queryGet(buyCryptoSavedCardsQuery())?.filter((each) => each.token !== token);
      // The card goes first and an older entry with its token is dropped: adding B to [A, B] gives
      // [B, A]. With no list in the cache, the card stands alone.
      queryUpdate(buyCryptoSavedCardsQuery(), [card, ...(others ?? [])]);
    },
  });
}

export function buyCryptoCvvPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(buyCryptoCvvPatchMutation),
    // The CVV travels in the request body, and no query is named as changed by it.
    mutationFn: ({ cvv, token }: { cvv: string; token: string }) =>
      cardServiceSend('/card/cvv', { method: 'PATCH', acts: false, body: { cvv, token } }),
    changes: [],
  });
}

export function savedCardDeleteMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(savedCardDeleteMutation),
    // The token becomes part of the path, so it is encoded to stay a single segment.
    mutationFn: ({ cardToken }: { cardToken: string }) =>
      cardServiceSend(`/card/${pathSegmentEncode(cardToken, 'A card needs its token')}`, {
        method: 'DELETE',
      }),
    changes: [buyCryptoSavedCardsQuery],
    onSuccess: (_answer, { cardToken }) => {
      // Lookups in the saved list stop finding the card at once, before the list is fetched again.
      queryUpdate(buyCryptoSavedCardsQuery(), (cards) =>
        cards.filter(({ token }) => token !== cardToken),
      );
    },
  });
}
