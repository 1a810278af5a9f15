import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';

import { generalStoreActions } from '#/shared/other/store/generalStore';

/** A switch of accounts is no sign-in. */
export function authNotifySessionStart({ isSwitch }: ApiSessionNotice): void {
  if (!isSwitch) generalStoreActions().setDidJustLogin();
}
