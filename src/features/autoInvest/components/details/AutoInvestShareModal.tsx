/*
 * Offers a plan's result as a picture drawn by the server. What the picture is to show travels in
 * the query string of its address: `useReferralPicture` supplies the orientation and link to the
 * callback here, which adds the plan's figures and reads the image. The share modal then takes the
 * hook's result.
 */
import { useCallback } from 'react';
import { useReferralPicture } from '#/features/referral/core/useReferralPicture';
import { canvasRead } from '#/shared/api/core/http/canvasFetch';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { t } from '#/shared/localization/t';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import type { AutoInvestPlan } from '../../core/api/autoInvestPlans';
import { autoInvestRunningTime } from '../../utils/autoInvestFormat';

function autoInvestMakeShareImageUrl(params: HttpSearchParams): string {
  return `${envServer().bff}/v1/canvas/autoInvest/share.png?${httpSearchParamsIntoString(params)}`;
}

/** A picture of a plan's result with the user's referral link. It names no amount. */
export function AutoInvestShareModal({ onResolve, payload }: ModalProps<{ plan: AutoInvestPlan }>) {
  const { plan } = payload;
  // Undefined until the user has been read; its arrival makes a new `pictureFetch`.
  const nickname = useUser().data?.nickname;
  // The function stays the same while the nickname and plan do, so a mere render doesn't pass for
  // a request for another picture. The running time is worked out on each call, not when the modal
  // opens.
  const pictureFetch = useCallback(
    (orientation: ModalShareOrientation, url: string) =>
      canvasRead(
        autoInvestMakeShareImageUrl({
          details: `${t('autoInvest.planDetails.runningTime')}: ${autoInvestRunningTime(plan)}`,
          nickname,
          orientation,
          percent: plan.pnlPerc,
          ticker: plan.receiveCurrency,
          url,
        }),
      ),
    [nickname, plan],
  );
  return (
    <SharePictureModal
      fileName="auto-invest.png"
      onClose={onResolve}
      picture={useReferralPicture(pictureFetch)}
      testID="AutoInvestShareModal"
      title={t('autoInvest.planDetails.share')}
    />
  );
}
