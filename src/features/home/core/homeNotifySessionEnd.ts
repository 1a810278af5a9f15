import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { generalStoreActions } from '#/shared/other/store/generalStore';
import { homeShownForgetAccounts } from './homeStore';

/** Whoever signs in next gets an invitation to verify of their own. */
export function homeNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  generalStoreActions().setIsVerificationModalShown(false);
  if (!isSwitch) homeShownForgetAccounts();
}
