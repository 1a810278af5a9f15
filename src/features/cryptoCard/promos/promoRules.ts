import { flagFind } from '#/shared/api/core/answers/fields';
import {
  CryptoCardAccountStatus,
  CryptoCardPromoBehavior,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { t } from '#/shared/localization/t';
import { cryptoCardTransactionCategoryName } from '../components/cryptoCardCategories';
import { cryptoCardAccountPersistedQuery } from '../core/api/cryptoCardAccounts';
import type { CryptoCardPromo, CryptoCardPromoActivation } from '../core/api/cryptoCardPromos';
import { CryptoCardPromoLabel } from '../core/cryptoCardConstants';
import { useCryptoCardAccount, useCryptoCardIsMaintenance } from '../core/useCryptoCardAccount';

const PROMOTED: (CryptoCardAccountStatus | undefined)[] = [
  CryptoCardAccountStatus.NotInitiated,
  CryptoCardAccountStatus.Finished,
  CryptoCardAccountStatus.KycDocumentExpiring,
];

/** Nobody is sold anything while the service, or their account, is in trouble. */
export function useCryptoCardCanShowPromoModal(): boolean {
  const isMaintenance = useCryptoCardIsMaintenance();
  const isLoggedIn = useIsLoggedIn();
  const { account } = useCryptoCardAccount();
  const { data: persisted } = useQuery(cryptoCardAccountPersistedQuery());
  return !isMaintenance && (!isLoggedIn || PROMOTED.includes((account ?? persisted)?.status));
}

export function cryptoCardPromoIsPartner({ behavior }: CryptoCardPromo): boolean {
  return behavior === CryptoCardPromoBehavior.Default;
}

/** A partner that is newer than the app has neither words nor a sheet here. */
export function cryptoCardPromoIsKnown(promo: CryptoCardPromo): boolean {
  return (
    !cryptoCardPromoIsPartner(promo) ||
    Object.values<string>(CryptoCardPromoLabel).includes(promo.label)
  );
}

/** The list may not tell who has joined. The user's own record may, and says so in words of its own. */
export function cryptoCardPromoIsJoined(
  { isJoined }: Pick<CryptoCardPromo, 'isJoined'>,
  details: CryptoCardPromoActivation | null | undefined,
): boolean {
  const isRecorded = flagFind(details ?? {}, 'isJoined', /^(is|has)?_?(joined|activated)$/i);
  return Boolean(isJoined || details?.joinedAt || isRecorded);
}

/** The category or the merchant that a cashback promo is for. */
function getCryptoCardPromoTypeName({
  behavior,
  cashback_category: category,
  merchants,
}: CryptoCardPromo): string | undefined {
  if (behavior === CryptoCardPromoBehavior.Merchant) return merchants[0]?.name;
  return behavior === CryptoCardPromoBehavior.CategoryCashback && category
    ? cryptoCardTransactionCategoryName(category.label)
    : undefined;
}

export function cryptoCardPromoTitle(promo: CryptoCardPromo): string {
  return cryptoCardPromoIsPartner(promo)
    ? t(`cryptoCard.promoActivities.${promo.label}.title`, { discount: promo.discount })
    : t(`cryptoCard.promoActivationModal.title.${promo.behavior}`, {
        cashback: promo.cashback,
        name: getCryptoCardPromoTypeName(promo),
      });
}

/** `count` different items by chance; all of them, in their order, when there are no more. */
export function getCryptoCardRandomPromoActivities<Item>(items: Item[], count: number): Item[] {
  const left = [...items];
  if (count >= items.length) return left;
  return Array.from({ length: Math.max(0, count) }).flatMap(() =>
    left.splice(Math.floor(Math.random() * left.length), 1),
  );
}
