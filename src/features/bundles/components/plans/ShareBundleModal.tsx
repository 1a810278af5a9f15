import { useCallback } from 'react';
import { InvestShareSheet } from '#/features/autoInvest/components/InvestShareSheet';
import { referralQuery } from '#/features/referral/core/api/referral';
import { networkFetch } from '#/platform/networkFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { dateToSeconds } from '#/shared/time/date';
import type { BundlePlan } from '../../core/api/bundlePlans';

/** Gives another function when the user's link or nickname changes. */
function useBundleImage() {
  const url = useQuery(referralQuery()).data?.link;
  const nickname = useUser().data?.nickname ?? undefined;
  return useCallback(
    async (orientation: ModalShareOrientation, plan: BundlePlan) => {
      if (!url) throw new Error('referralLink is not set');
      return networkFetch(`${envServer().bff}/v1/canvas/bundles`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({
          endDate: String(plan.deactivatedAt ?? dateToSeconds(new Date())),
          name: plan.name,
          nickname,
          orientation,
          percent: plan.pnlPerc,
          pnl: plan.pnl,
          region: envRegion().id,
          startDate: String(plan.startDate),
          url,
        }),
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
  const fetchBundleImage = useBundleImage();
  const fetchImage = useCallback(
    (orientation: ModalShareOrientation) => fetchBundleImage(orientation, plan),
    [fetchBundleImage, plan],
  );
  return (
    <InvestShareSheet
      fetchImage={fetchImage}
      fileName="bundle.png"
      onResolve={onResolve}
      testID="ShareBundleModal"
      title={t('bundles.share.title')}
    />
  );
}
