import { cryptoCardAccountStatusIsKnown } from '#/features/cryptoCard/core/cryptoCardAccountRules';
import {
  type CryptoCardAccountStatus,
  CryptoCardType,
  CryptoCardAccountStatus as Status,
} from '#/shared/api/core/enums/cryptoCardEnums';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What the card page is about. */
export const LiteCryptoCardState = {
  Dashboard: 'dashboard',
  Error: 'error',
  Inactive: 'inactive',
  Landing: 'landing',
  Loading: 'loading',
  Maintenance: 'maintenance',
  Pending: 'pending',
  Rejected: 'rejected',
  /** Of a newer service: whether to order a card is right, nobody knows here. */
  Unknown: 'unknown',
  WaitList: 'waitList',
} as const;
export type LiteCryptoCardState = EnumValue<typeof LiteCryptoCardState>;

export type LiteCryptoCardFacts = {
  serviceInMaintenance: boolean;
  cryptoCardDisabled: boolean;
  /** An account is known, if only from the last visit. */
  hasAccount: boolean;
  hasLiveAccount: boolean;
  isOpened: boolean;
  status: CryptoCardAccountStatus | undefined;
  isCardsFetched: boolean;
  cardCount: number;
  firstCardType: CryptoCardType | undefined;
  cardIsInactive: boolean;
};

const BY_STATUS: Partial<Record<CryptoCardAccountStatus, LiteCryptoCardState>> = {
  [Status.Pending]: LiteCryptoCardState.Pending,
  [Status.WaitList]: LiteCryptoCardState.WaitList,
  [Status.Error]: LiteCryptoCardState.Error,
  [Status.Rejected]: LiteCryptoCardState.Rejected,
};

export function liteCryptoCardResolveState(facts: LiteCryptoCardFacts): LiteCryptoCardState {
  const { cardCount, cardIsInactive, status } = facts;
  if (facts.serviceInMaintenance) return LiteCryptoCardState.Maintenance;
  if (facts.cryptoCardDisabled) return LiteCryptoCardState.Landing;
  if (!facts.hasAccount) return LiteCryptoCardState.Loading;
  if (!facts.isOpened) return LiteCryptoCardState.Landing;
  const unsettled = status && BY_STATUS[status];
  if (unsettled) return unsettled;
  // The last visit's account says nothing about today's cards.
  if (!facts.hasLiveAccount || !facts.isCardsFetched) return LiteCryptoCardState.Loading;
  if (status && !cryptoCardAccountStatusIsKnown(status)) {
    return cardCount > 0 ? LiteCryptoCardState.Dashboard : LiteCryptoCardState.Unknown;
  }
  const hasOnlyDisposable = cardCount === 1 && facts.firstCardType === CryptoCardType.Disposable;
  if (hasOnlyDisposable || (cardCount === 0 && !cardIsInactive)) return LiteCryptoCardState.Landing;
  return cardIsInactive ? LiteCryptoCardState.Inactive : LiteCryptoCardState.Dashboard;
}

const STABLE: LiteCryptoCardState[] = [
  LiteCryptoCardState.Dashboard,
  LiteCryptoCardState.Landing,
  LiteCryptoCardState.Inactive,
];

/** Whether the state is likely to be the same at the next start. */
export function liteCryptoCardStateIsStable(state: LiteCryptoCardState): boolean {
  return STABLE.includes(state);
}
