import type {
  CryptoCardAccountProvider,
  CryptoCardTransactionCategory,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { envRegion } from '#/shared/env/utils/envRegion';
import { useFirebaseConfigByName } from '#/shared/other/remoteConfig/useFirebaseConfigByName';
import { cryptoCardCashbackCategoryListQuery } from './api/cryptoCardCashback';
import { cryptoCardCashbackPercentMax } from './cryptoCardTransactionRules';
import { useCryptoCardAccount } from './useCryptoCardAccount';

/** A cashback category of a region in which the card is only announced. */
type AnnouncedCategory = { cashbackCategoryId: string; label: string; percent: number | string };

type CryptoCardConfig = {
  georgiaAnnouncementCashbackCategories?: AnnouncedCategory[];
  /** Stands for an amount while balances are hidden. */
  hiddenBalanceInput?: string;
};

export function useFirebaseCryptoCardConfig(): CryptoCardConfig | undefined {
  return useFirebaseConfigByName<CryptoCardConfig>('cryptoCardConfig').data ?? undefined;
}

function cryptoCardGeorgiaAnnouncementCashbackCategories(entries: AnnouncedCategory[] = []) {
  return entries.map((entry) => ({
    ...entry,
    label: entry.label as CryptoCardTransactionCategory,
  }));
}

/** What earns cashback with a provider's card. Where the card is only announced, so is this. */
export function useCryptoCardCashbackCatalogue(provider: CryptoCardAccountProvider | undefined) {
  const isAnnounced = envRegion().isCryptoCardAnnouncementEnabled;
  const announced = useFirebaseCryptoCardConfig()?.georgiaAnnouncementCashbackCategories;
  const { data, isError, refetch } = useQuery(
    isAnnounced || !provider
      ? queryConfigSkip()
      : cryptoCardCashbackCategoryListQuery({ provider }),
  );
  const categories = isAnnounced
    ? cryptoCardGeorgiaAnnouncementCashbackCategories(announced).map((entry) => ({
        ...entry,
        id: entry.cashbackCategoryId,
      }))
    : data;
  return { data: categories, isError, refetch };
}

/** The highest cashback on offer, or among the `selected` categories; nothing while that is unknown. */
export function useCryptoCardCashbackPercentMax(selected?: Omit<AnnouncedCategory, 'label'>[]): {
  data: number | undefined;
} {
  const catalogue = useCryptoCardCashbackCatalogue(useCryptoCardAccount().provider).data;
  const categories = catalogue?.map(({ id, percent }) => ({ categoryId: id, percent }));
  const chosen = selected?.map((each) => ({
    categoryId: each.cashbackCategoryId,
    percent: each.percent,
  }));
  return { data: categories && cryptoCardCashbackPercentMax(categories, chosen) };
}
