/*
 * Links the event bus and the app's state to navigation: events become moves of the root stack,
 * and a return from the background raises the foreground generation.
 */
import { useEffect } from 'react';
import { appStateSubscribe } from '#/platform/appState';
import { useEvent } from '#/shared/eventbus/useEvent';
import type { NavigationRef } from './NavigationRef';
import { navigationForegroundBump } from './navigationForegroundStore';

/** The user stays on this screen although the session has ended. */
const ROUTE_ACCOUNT_DELETED = 'AccountDeleted';

function foregroundFollow(): () => void {
  // Set by `background` and cleared by the next other status, so a run of several statuses after
  // one background bumps once.
  let wasInBackground = false;
  return appStateSubscribe((status) => {
    if (status === 'background') {
      wasInBackground = true;
    } else if (wasInBackground) {
      wasInBackground = false;
      navigationForegroundBump();
    }
  });
}

/** Carries out the navigation events of the event bus. */
export function useNavigationGlobalHook(navigation: NavigationRef): void {
  useEffect(foregroundFollow, []);

  useEvent('navigate', (target) => {
    if (typeof target === 'string') navigation.navigate(target);
    else navigation.navigate(target.name, target.params);
  });

  useEvent('navReplace', (name) => {
    // A reset needs a mounted container; an event that comes earlier is dropped, not kept for
    // later.
    if (!navigation.isReady()) return;
    if (navigation.getRootState()?.routes.at(-1)?.name === ROUTE_ACCOUNT_DELETED) return;
    // The whole stack gives way to one route, so nothing is left to go back to. `screen` picks the
    // page within the navigator nested there.
    navigation.reset({ index: 0, routes: [{ name, params: { screen: 'Home' } }] });
  });

  useEvent('navReset', (name) => {
    if (navigation.isReady()) navigation.reset({ index: 0, routes: [{ name }] });
  });
}
