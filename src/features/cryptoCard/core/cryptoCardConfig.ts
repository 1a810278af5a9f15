import type { CryptoCardTransactionCategory } from '#/shared/api/core/enums/cryptoCardEnums';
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

export function cryptoCardGeorgiaAnnouncementCashbackCategories(entries: AnnouncedCategory[] = []) {
  return entries.map((entry) => ({
    ...entry,
    label: entry.label as CryptoCardTransactionCategory,
  }));
}

function percentOf({ cashbackCategoryId, percent }: Omit<AnnouncedCategory, 'label'>) {
  return { categoryId: cashbackCategoryId, percent };
}

/** The highest cashback on offer, or among the `selected` categories; nothing while that is unknown. */
export function useCryptoCardCashbackPercentMax(selected?: Omit<AnnouncedCategory, 'label'>[]): {
  data: number | undefined;
} {
  const isAnnounced = envRegion().isCryptoCardAnnouncementEnabled;
  const { provider } = useCryptoCardAccount();
  const announced = useFirebaseCryptoCardConfig()?.georgiaAnnouncementCashbackCategories ?? [];
  const { data: catalogue } = useQuery(
    isAnnounced ? queryConfigSkip() : cryptoCardCashbackCategoryListQuery({ provider }),
  );
  const categories = isAnnounced
    ? announced.map(percentOf)
    : catalogue?.map(({ id, percent }) => ({ categoryId: id, percent }));
  return { data: categories && cryptoCardCashbackPercentMax(categories, selected?.map(percentOf)) };
}
