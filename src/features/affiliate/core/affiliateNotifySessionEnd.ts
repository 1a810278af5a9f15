import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { affiliateStoreActions } from './affiliateStore';

/** Forgets that the affiliate form was sent, when the user signed out. */
export function affiliateNotifySessionEnd({ isSwitch }: ApiSessionNotice): void {
  if (!isSwitch) affiliateStoreActions().setSendForm(false);
}
