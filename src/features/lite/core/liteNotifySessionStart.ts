import { subAccountIsSwitchedOrLoggedIn } from '#/features/account/core/subAccount/subAccountIsSwitched';
import type { ApiSession } from '#/shared/api/core/session/apiSessionTypes';
import {
  LiteAppMode,
  LiteFirstDepositStatus,
  liteStore,
  liteStoreActions,
} from '#/shared/appMode/liteStore';

/** Chooses the presentation mode that fits the new session, and looks at its account afresh. */
export function liteNotifySessionStart(session: ApiSession): void {
  const { resetHiddenSlides, setAppMode, setFirstDepositStatus } = liteStoreActions();
  if (subAccountIsSwitchedOrLoggedIn(session)) setAppMode(LiteAppMode.Pro);
  resetHiddenSlides();
  if (liteStore.getState().firstDepositStatus === LiteFirstDepositStatus.Waiting) {
    setFirstDepositStatus(LiteFirstDepositStatus.Unchecked);
  }
}
