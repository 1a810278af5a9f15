/*
 * Offers a plan's result as a picture to share. The modal draws nothing of the plan itself: it
 * builds a function that sends the plan's figures, the nickname and the region to canvasFetch, and
 * useReferralPicture turns that function into the picture for SharePictureModal.
 */
import { useCallback } from 'react';
import { useReferralPicture } from '#/features/referral/core/useReferralPicture';
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { BundlePlan } from '../../core/api/bundlePlans';

/** A picture of a plan's result with the user's referral link. */
export function ShareBundleModal({
  onResolve,
  payload: { plan },
}: ModalProps<{ plan: BundlePlan }>) {
  const nickname = useUser().data?.nickname ?? undefined;
  // Memoised, so the function stays the same until the nickname or the plan changes. The end date
  // is the time of deactivation or, for a plan without one, the current time in seconds, read when
  // the function is called and not at render.
  const pictureFetch = useCallback(
    (orientation: ModalShareOrientation, url: string) =>
      canvasFetch('bundles', {
        endDate: String(plan.deactivatedAt ?? dateToSeconds(dateNow())),
        name: plan.name,
        nickname,
        orientation,
        percent: plan.pnlPerc,
        pnl: plan.pnl,
        region: envRegion().id,
        startDate: String(plan.startDate),
        url,
      }),
    [nickname, plan],
  );
  return (
    <SharePictureModal
      fileName="bundle.png"
      onClose={onResolve}
      picture={useReferralPicture(pictureFetch)}
      testID="ShareBundleModal"
      title={t('bundles.share.title')}
    />
  );
}
