import { type AppStateStatus, appStateSubscribe } from './appState';

export type AppStateAddEventListener = (
  type: 'change',
  handler: (status: AppStateStatus | 'unknown') => void,
) => { remove: () => void };

/** Tells when the app's main screen is covered or hidden. A page has no other screens to cover it. */
export const ActivityAppState: { addEventListener: AppStateAddEventListener } = {
  addEventListener: (_type, handler) => ({ remove: appStateSubscribe(handler) }),
};
