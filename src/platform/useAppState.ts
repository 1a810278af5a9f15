import { useSyncExternalStore } from 'react';
import { type AppStateStatus, appStateGet, appStateSubscribe } from './appState';

/** The app's foreground state; a change renders the caller again. */
export function useAppState(): { appState: AppStateStatus } {
  return { appState: useSyncExternalStore(appStateSubscribe, appStateGet) };
}
