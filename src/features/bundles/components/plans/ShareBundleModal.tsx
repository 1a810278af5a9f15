import { useCallback } from 'react';
import { referralQuery } from '#/features/referral/core/api/referral';
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { dateToSeconds } from '#/shared/time/date';
import type { BundlePlan } from '../../core/api/bundlePlans';

/** Gives another function when the user's link or nickname changes. */
function useBundleImage(url: string | undefined) {
  const nickname = useUser().data?.nickname ?? undefined;
  return useCallback(
    async (orientation: ModalShareOrientation, plan: BundlePlan) => {
      if (!url) throw new Error('referralLink is not set');
      return canvasFetch('bundles', {
        endDate: String(plan.deactivatedAt ?? dateToSeconds(new Date())),
        name: plan.name,
        nickname,
        orientation,
        percent: plan.pnlPerc,
        pnl: plan.pnl,
        region: envRegion().id,
        startDate: String(plan.startDate),
        url,
      });
    },
    [nickname, url],
  );
}

export function ShareBundleModal({
  onResolve,
  payload: { plan },
}: ModalProps<{ plan: BundlePlan }>) {
  const { t } = useTranslation();
  const referral = useQuery(referralQuery());
  const url = referral.data?.link;
  const fetchBundleImage = useBundleImage(url);
  const fetchImage = useCallback(
    (orientation: ModalShareOrientation) => fetchBundleImage(orientation, plan),
    [fetchBundleImage, plan],
  );
  const picture = useModalShare(fetchImage);
  return (
    <SharePictureModal
      fileName="bundle.png"
      onClose={onResolve}
      picture={
        url ? picture : { ...picture, hasFailed: !referral.isPending, retry: referral.refetch }
      }
      testID="ShareBundleModal"
      title={t('bundles.share.title')}
    />
  );
}
