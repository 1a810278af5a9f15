/*
 * Gathers the user, the app features, both level ladders and the maximum earn percent, and passes
 * them through two steps that turn them into one list of the user's current benefits.
 */
import { useMaxPercent } from '#/features/earn/core/earnBonus';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { t } from '#/shared/localization/t';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { kxtBenefitsQuery } from './api/kxtToken';
import { type BenefitListItem, mapToFinishList, prepareBenefitBonuses } from './benefitBonuses';

export function useCurrentBenefitBonuses(): BenefitListItem[] {
  const user = useUser().data;
  const features = useAppFeatures();
  // Until the levels load, both ladders count as empty lists, so a list is built from the first
  // render on.
  const levels = useQuery(kxtBenefitsQuery()).data;
  const maxPercent = useMaxPercent(undefined, true) ?? '0';
  return mapToFinishList(
    prepareBenefitBonuses(
      user,
      features,
      levels?.owning ?? [],
      levels?.holding ?? [],
      t,
      maxPercent,
    ),
    t,
  );
}
