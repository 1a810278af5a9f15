import { useStore } from '#/shared/designSystem';
import { cryptoCardDashboardSelectCard } from '../core/cryptoCardRules';
import { cryptoCardStore } from '../core/cryptoCardStore';
import { useCryptoCardsQuery } from '../core/useCryptoCardCards';

/** The issued card that a screen is about: the named one, else the one that the dashboard showed last. */
export function useShownCard(cardId: string | undefined) {
  const lastCardId = useStore(cryptoCardStore, (state) => state.lastCardId);
  const query = useCryptoCardsQuery();
  return { card: cryptoCardDashboardSelectCard(query.data, cardId ?? lastCardId), query };
}
