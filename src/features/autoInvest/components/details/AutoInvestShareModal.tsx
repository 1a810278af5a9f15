import { useCallback } from 'react';
import { referralQuery } from '#/features/referral/core/api/referral';
import { networkFetch } from '#/platform/networkFetch';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { httpSearchParamsIntoString } from '#/shared/api/core/http/httpSearchParamsIntoString';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import type { ModalProps } from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { SharePictureModal } from '#/shared/other/components/modal/SharePictureModal';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import type { AutoInvestPlan } from '../../core/api/autoInvestPlans';
import { autoInvestRunningTime } from '../../utils/autoInvestFormat';

export function autoInvestMakeShareImageUrl(params: HttpSearchParams): string {
  return `${envServer().bff}/v1/canvas/autoInvest/share.png?${httpSearchParamsIntoString(params)}`;
}

/** A picture of how a plan has done, in percent: it names no amount. */
export function AutoInvestShareModal({ onResolve, payload }: ModalProps<{ plan: AutoInvestPlan }>) {
  const { t } = useTranslation();
  const { plan } = payload;
  const nickname = useUser().data?.nickname;
  const url = useQuery(referralQuery()).data?.link;
  const fetchImage = useCallback(
    (orientation: ModalShareOrientation) =>
      networkFetch(
        autoInvestMakeShareImageUrl({
          details: `${t('autoInvest.planDetails.runningTime')}: ${autoInvestRunningTime(plan, t)}`,
          nickname,
          orientation,
          percent: plan.pnlPerc,
          ticker: plan.receiveCurrency,
          url,
        }),
      ),
    [nickname, plan, t, url],
  );
  return (
    <SharePictureModal
      fileName="auto-invest.png"
      onClose={onResolve}
      picture={useModalShare(fetchImage)}
      testID="AutoInvestShareModal"
      title={t('autoInvest.planDetails.share')}
    />
  );
}
