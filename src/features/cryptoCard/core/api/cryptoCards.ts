/*
 * Reads an account's cards and changes their status or design. The mutations that alter a card
 * don't edit the cached list themselves: they name `cryptoCardsQuery` in `changes`, and the card's
 * new state comes from there. A design that is given away reaches a card in two steps: claiming it
 * adds it to the user's designs, and the skin patch then puts it on a card by its id.
 */
import {
  activateCryptoCard,
  claimCryptoCardSkin,
  getCryptoCardSkin,
  getCryptoCardSkins,
  getCryptoCards,
  updateCryptoCardSkin,
  updateCryptoCardStatus,
} from '#/features/cryptoCard/core/api/cryptoCardContracts';
import { recordsWhole } from '#/shared/api/core/answers/recordsWhole';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import {
  CryptoCardAccountProvider,
  CryptoCardPatchStatusAction,
  type CryptoCardStatus,
  type CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import {
  type CryptoCardAccountRef,
  type CryptoCardProviderRef,
  type CryptoCardRef,
  whenCardIsOffered,
} from './cryptoCardRequest';

export type CryptoCardSkin = {
  id: string;
  name?: string;
  imageUrlFront: string;
  imageUrlBack: string;
  /** A dark face takes light lettering. */
  theme: 'dark' | 'light';
};

/**
 * Describes a card after `cryptoCardsQuery` has filled the gaps. The service itself may leave out
 * `maskedCardNumber` and `skin`, so a record from elsewhere needs the same fallbacks before it is
 * used as this type.
 */
export type CryptoCardRecord = {
  id: string;
  type: CryptoCardType;
  status: CryptoCardStatus;
  maskedCardNumber: string;
  holder: { firstName: string; lastName: string; middleName: string };
  skin: CryptoCardSkin;
};

/** For a card whose design isn't told. */
export const SKIN_PLAIN: CryptoCardSkin = {
  id: '',
  imageUrlBack: '',
  imageUrlFront: '',
  theme: 'dark',
};

export function cryptoCardsQuery({ accountId }: CryptoCardAccountRef) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardsQuery, { accountId }),
    queryFn: async (context) => {
      // The type promises more than the service keeps to, which is why fields that look required
      // get a `??` further down.
      const cards = await httpContractExecute<CryptoCardRecord[]>(
        getCryptoCards(accountId),
        context,
      );
      // One without its number or design may pay all the same.
      return recordsWhole(cards, ['id', 'status', 'type']).map((card) => ({
        ...card,
        maskedCardNumber: card.maskedCardNumber ?? '',
        skin: card.skin ?? SKIN_PLAIN,
      }));
    },
    enabled: whenCardIsOffered,
  });
}

export function cryptoCardPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardPatchMutation),
    // `status` is an action to carry out, not the status that the card will have. What came of it
    // is seen in the card list, which is named in `changes`.
    mutationFn: ({
      accountId,
      cardId,
      status,
    }: CryptoCardRef & { status: CryptoCardPatchStatusAction }) =>
      httpContractExecute(updateCryptoCardStatus(accountId, cardId, { status })),
    changes: [cryptoCardsQuery],
  });
}

export function cryptoCardActivateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardActivateMutation),
    // Activation has two routes: with one provider it is an ordinary status change, with the
    // others a call of its own. `mayWait` comes after the spread, so it is false on both routes,
    // whatever the chosen contract says. It is set on a copy, which leaves status changes made
    // through `cryptoCardPatchMutation` as they were.
    mutationFn: ({ accountId, cardId, provider }: CryptoCardRef & CryptoCardProviderRef) =>
      httpContractExecute({
        ...(provider === CryptoCardAccountProvider.Wallester
          ? updateCryptoCardStatus(accountId, cardId, {
              status: CryptoCardPatchStatusAction.Activate,
            })
          : activateCryptoCard(accountId, cardId)),
        mayWait: false,
      }),
    changes: [cryptoCardsQuery],
    changesAwaited: true,
  });
}

/** The designs that the user may choose from. */
export function cryptoCardSkinListQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardSkinListQuery),
    // The id is all that `cryptoCardSkinPatchMutation` sends, so a design can be chosen by it even
    // if its name is missing.
    queryFn: async (context) =>
      recordsWhole(await httpContractExecute<CryptoCardSkin[]>(getCryptoCardSkins(), context), [
        'id',
      ]),
    refetchInterval: false,
  });
}

/** A design that is given away by a link; the link's `promoToken` is its id. */
export function cryptoCardCustomSkinDetailsQuery({ skinId }: { skinId: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cryptoCardCustomSkinDetailsQuery, { skinId }),
    // The design is passed on as it comes, without the check that the list makes and without
    // `SKIN_PLAIN` as a fallback.
    queryFn: (context) => httpContractExecute<CryptoCardSkin>(getCryptoCardSkin(skinId), context),
  });
}

/** Adds a custom design to the user's own. */
export function cryptoCardSkinClaimMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardSkinClaimMutation),
    // The answer is the claimed design, so its id is at hand for putting it on a card. Only the
    // list of designs is named as changed, because claiming leaves the cards as they are.
    mutationFn: (request: { skinId: string }) =>
      httpContractExecute<CryptoCardSkin>(claimCryptoCardSkin(request)),
    changes: [cryptoCardSkinListQuery],
    changesAwaited: true,
  });
}

export function cryptoCardSkinPatchMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(cryptoCardSkinPatchMutation),
    // Takes no account, as the card's id is enough for the service. The card lists are kept by
    // account, so `changes` names the query as a whole and not the entry of one account.
    mutationFn: ({ cardId, skinId }: { cardId: string; skinId: string }) =>
      httpContractExecute(updateCryptoCardSkin(cardId, { skinId })),
    changes: [cryptoCardsQuery],
  });
}
