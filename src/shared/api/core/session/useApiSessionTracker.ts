import { useEffect, useRef } from 'react';
import { loadUntilThere } from '#/shared/other/core/loadUntilThere';
import { apiRuntime } from '../http/apiRuntime';
import { useQuery } from '../query/useQuery';
import { apiSession, apiSessionFromUser } from './apiSession';
import { apiSessionHandleChange } from './apiSessionChange';
import { apiSettingsQuery } from './apiSettingsQuery';
import { apiStore } from './apiStore';

/** An app that was reloaded under the cover of a switch starts under it. */
async function accountSwitchResume(): Promise<void> {
  if (!apiStore.getState().isSwitchOpen) return;
  const { accountSwitchHold } = await loadUntilThere(() => import('./accountSwitchHold'));
  await accountSwitchHold((sessionRead) => sessionRead());
}

/** Keeps the stored session in step with the settings, for as long as the router lives. */
export function useApiSessionTracker(): void {
  const user = useQuery(apiSettingsQuery()).data?.user;
  const isResumed = useRef(false);

  useEffect(() => {
    if (!isResumed.current) {
      isResumed.current = true;
      // Also when the settings already name someone else: that session then ends properly.
      const session = apiSession();
      if (session) apiRuntime().onSessionResume(session);
      void accountSwitchResume();
    }

    // Until the settings arrive the stored session holds.
    if (user !== undefined) apiSessionHandleChange(user && apiSessionFromUser(user));
  }, [user]);
}
