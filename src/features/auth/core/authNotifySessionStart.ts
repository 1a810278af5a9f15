import { authAttributionClear } from '#/features/auth/core/attribution/authAttributionClear';
import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { noop } from '#/shared/other/core/noop';
import { generalStoreActions } from '#/shared/other/store/generalStore';

/** An invitation counts once. A switch of accounts is no sign-in. */
export function authNotifySessionStart({ isSwitch }: ApiSessionNotice): void {
  authAttributionClear().catch(noop);
  if (!isSwitch) generalStoreActions().setDidJustLogin();
}
