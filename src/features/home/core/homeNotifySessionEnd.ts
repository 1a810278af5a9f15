import { generalStoreActions } from '#/shared/other/store/generalStore';

/** Whoever signs in next gets an invitation to verify of their own. */
export function homeNotifySessionEnd(): void {
  generalStoreActions().setIsVerificationModalShown(false);
}
