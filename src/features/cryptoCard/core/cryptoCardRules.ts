import {
  type CryptoCardAccountProvider,
  CryptoCardStatus,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { t } from '#/shared/localization/t';
import type { CryptoCardRecord } from './api/cryptoCards';
import { CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID } from './cryptoCardConstants';
import { cryptoCardOrderableTypes } from './cryptoCardProviders';

export function cryptoCardIsDisposable(card: CryptoCardRecord): boolean {
  return card.type === CryptoCardType.Disposable;
}

export function cryptoCardIsUnusable(card: CryptoCardRecord): boolean {
  return card.status !== CryptoCardStatus.Active;
}

const NOT_PAYING: CryptoCardStatus[] = [
  CryptoCardStatus.Closed,
  CryptoCardStatus.DisposableNotActivated,
  CryptoCardStatus.Ordered,
];

/** Has a number and a PIN to ask for. So may a card in a state that the app doesn't know. */
export function cryptoCardMayPay({ status }: CryptoCardRecord): boolean {
  return !NOT_PAYING.includes(status);
}

/** Waits for its holder, whatever a service calls that. */
export function cryptoCardCanActivate(card: CryptoCardRecord): boolean {
  const isClosed = card.status === CryptoCardStatus.Closed;
  return cryptoCardIsUnusable(card) && !isClosed && !cryptoCardIsDisposable(card);
}

export function cryptoCardIsPlaceholder(card: CryptoCardRecord): boolean {
  return card.id === CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID;
}

export function cryptoCardTypeLabel(type: CryptoCardType): string {
  return t(`cryptoCard.dashboard.type.${type}`);
}

/** Stands for a disposable card that isn't issued yet. */
export function cryptoCardDisposablePlaceholder(imageUrlFront: string): CryptoCardRecord {
  return {
    id: CRYPTO_CARD_DISPOSABLE_PLACEHOLDER_ID,
    type: CryptoCardType.Disposable,
    status: CryptoCardStatus.DisposableNotActivated,
    maskedCardNumber: '',
    holder: { firstName: '', lastName: '', middleName: '' },
    skin: { id: 'disposable', imageUrlFront, imageUrlBack: '', theme: 'dark' },
  };
}

/** The wished card, else the first that can pay, else the first. */
export function cryptoCardDashboardSelectCard(
  cards: CryptoCardRecord[] | undefined,
  cardId: string | undefined,
): CryptoCardRecord | undefined {
  return (
    cards?.find(({ id }) => id === cardId) ??
    cards?.find((card) => !cryptoCardIsUnusable(card)) ??
    cards?.[0]
  );
}

/** Whether the provider issues this type and the account has no such card yet. */
export function cryptoCardCanOrder(
  provider: CryptoCardAccountProvider | undefined,
  cards: CryptoCardRecord[] | undefined,
  type: CryptoCardType,
): boolean {
  return (
    cryptoCardOrderableTypes(provider).includes(type) && !cards?.some((card) => card.type === type)
  );
}

// Not used yet: for screens that say how many more cards can be ordered.
export function cryptoCardCanOrderCount(
  cards: CryptoCardRecord[] | undefined,
  provider: CryptoCardAccountProvider | undefined,
): number {
  return cryptoCardOrderableTypes(provider).filter((type) =>
    cryptoCardCanOrder(provider, cards, type),
  ).length;
}

/** The type to offer next; nothing while the cards are unknown, or when none is left. */
export function cryptoCardCanOrderType(
  cards: CryptoCardRecord[] | undefined,
  provider?: CryptoCardAccountProvider,
): CryptoCardType | undefined {
  return (
    cards &&
    cryptoCardOrderableTypes(provider).find((type) => cryptoCardCanOrder(provider, cards, type))
  );
}
