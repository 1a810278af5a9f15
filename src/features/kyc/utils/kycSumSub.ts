import { identityCheck } from '#/platform/identityCheck';
import { actionErrorMarkShown, actionErrorReport } from '#/shared/action/actionErrorReport';
import { ModalClosedError, modalPresent } from '#/shared/designSystem';

import { envIdentityCheckUrl } from '#/shared/env/utils/envServices';
import { languageGet } from '#/shared/localization/t';
import { isRecord } from '#/shared/other/core/isRecord';
import { KycIdentityCheckModal } from '../components/KycIdentityCheckModal';
import { kycCaptureSumsubEvent } from './analytics/kycCapture';

let dismissals = 0;

/** Closes the identity check, and keeps one that still waits for its token from opening. */
export function kycSumSubDismiss(): void {
  dismissals += 1;
  identityCheck.reset();
}

/**
 * Runs the identity check and tells whether the user handed it in. `fetchToken` also renews the
 * token. A failure is shown here and thrown on.
 */
export async function kycSumSubPresent({
  fetchToken,
}: {
  fetchToken: () => Promise<string>;
}): Promise<{ submitted: boolean }> {
  kycSumSubDismiss();
  const launch = dismissals;
  let submitted = false;
  try {
    const token = await fetchToken();
    if (launch !== dismissals) return { submitted };
    const check = identityCheck
      .init(token, fetchToken)
      .withHandlers({
        onEvent: kycCaptureSumsubEvent,
        onStatusChanged: (change) => {
          if (!isRecord(change) || change.newStatus !== 'Pending') return;
          submitted = true;
          check.dismiss();
        },
      })
      .withLocale(languageGet())
      .withAnalyticsEnabled(false)
      .build();
    await check.launch({
      url: envIdentityCheckUrl(),
      show: (page) => modalPresent(KycIdentityCheckModal, page),
    });
  } catch (error) {
    // The app has closed all modals, as it does when the session ends.
    if (error instanceof ModalClosedError) return { submitted };
    actionErrorReport(error);
    actionErrorMarkShown(error);
    throw error;
  }
  return { submitted };
}
