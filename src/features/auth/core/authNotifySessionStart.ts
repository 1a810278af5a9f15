import { authAttributionClear } from '#/features/auth/core/attribution/authAttributionClear';
import type { ApiSessionNotice } from '#/shared/api/core/session/apiSessionTypes';
import { toastStoreClear } from '#/shared/designSystem/components/toast/toastStore';
import { noop } from '#/shared/other/core/noop';
import { generalStoreActions } from '#/shared/other/store/generalStore';

/** An invitation counts once. A switch of accounts is no sign-in. */
export function authNotifySessionStart({ isSwitch }: ApiSessionNotice): void {
  authAttributionClear().catch(noop);
  if (isSwitch) return;
  generalStoreActions().setDidJustLogin();
  // It may still say that an earlier attempt has failed.
  toastStoreClear();
}
