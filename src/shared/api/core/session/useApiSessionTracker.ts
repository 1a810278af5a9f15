import { useEffect, useRef } from 'react';
import { apiRuntime } from '../http/apiRuntime';
import { useQuery } from '../query/useQuery';
import { accountSwitchResume } from './accountSwitchHold';
import { apiSession, apiSessionFromUser } from './apiSession';
import { apiSessionHandleChange } from './apiSessionChange';
import { apiSettingsQuery } from './apiSettingsQuery';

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
      accountSwitchResume();
    }

    // Until the settings arrive the stored session holds.
    if (user !== undefined) apiSessionHandleChange(user && apiSessionFromUser(user));
  }, [user]);
}
