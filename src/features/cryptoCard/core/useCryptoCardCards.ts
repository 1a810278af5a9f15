/*
 * Reads the account's cards and narrows them in stages. The raw query feeds the account list,
 * which may gain a placeholder for a disposable card; the dashboard list filters that by the same
 * feature flag, and the active card is picked from what remains. Undefined passes through the
 * lists as "not known yet", which differs from an empty list.
 */
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { cryptoCardBenefitsQuery } from './api/cryptoCardService';
import { type CryptoCardRecord, cryptoCardsQuery } from './api/cryptoCards';
import { cryptoCardFeatureIsEnabled, cryptoCardFeatureIsVisible } from './cryptoCardProviders';
import {
  cryptoCardDashboardSelectCard,
  cryptoCardDisposablePlaceholder,
  cryptoCardIsDisposable,
} from './cryptoCardRules';
import { useCryptoCardAccount, useCryptoCardFeatureFlag } from './useCryptoCardAccount';

/** The query of the account's own cards, for its loading and failed states. */
export function useCryptoCardsQuery(currency?: string) {
  // A missing account id skips the query, so cards are asked for only once the account is known.
  const accountId = useCryptoCardAccount(currency).account?.accountId;
  return useQuery(accountId ? cryptoCardsQuery({ accountId }) : queryConfigSkip());
}

/** The account's cards, then the placeholder where a disposable one can be had; nothing while unknown. */
export function useCryptoCardAccountCards(currency?: string): CryptoCardRecord[] | undefined {
  const { provider } = useCryptoCardAccount(currency);
  const isWallester = provider === CryptoCardAccountProvider.Wallester;
  const { data: cards } = useCryptoCardsQuery(currency);
  // Only a Wallester account can get the placeholder, so the benefits that hold its picture are
  // asked for there alone.
  const { data: benefits } = useQuery(
    isWallester ? cryptoCardBenefitsQuery({ provider }) : queryConfigSkip(),
  );
  const flag = useCryptoCardFeatureFlag(provider);

  // An empty list goes back as it is, so the placeholder never stands without a real card before
  // it.
  if (!cards?.length || !isWallester) return cards;
  // Waiting here keeps a list without the placeholder from showing first and then growing by one.
  if (flag.isPending) return undefined;
  const isOffered =
    cryptoCardFeatureIsVisible(flag.data?.disposable_card) && !cards.some(cryptoCardIsDisposable);
  // The benefits are not waited for: until they arrive the placeholder gets an empty picture
  // address.
  return isOffered
    ? [...cards, cryptoCardDisposablePlaceholder(benefits?.disposableCardImage ?? '')]
    : cards;
}

/** The cards that the dashboard shows: disposable ones only while they are switched on. */
export function useCryptoCardDashboardCards(): CryptoCardRecord[] | undefined {
  const cards = useCryptoCardAccountCards();
  const flag = useCryptoCardFeatureFlag(useCryptoCardAccount().provider).data?.disposable_card;
  // The two tests are separate: the account list needs only a visible feature, while the dashboard
  // needs it enabled as well.
  const hasDisposable = cryptoCardFeatureIsVisible(flag) && cryptoCardFeatureIsEnabled(flag);
  return hasDisposable ? cards : cards?.filter((card) => !cryptoCardIsDisposable(card));
}

export function useCryptoCardSelectActive({
  cardId,
}: {
  cardId?: string;
}): CryptoCardRecord | undefined {
  // The choice is made from the dashboard's list, so a disposable card filtered out there is not
  // among the candidates, even if `cardId` names it.
  return cryptoCardDashboardSelectCard(useCryptoCardDashboardCards(), cardId);
}
